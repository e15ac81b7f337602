using Google.Protobuf;

namespace Brasswick.gRPC;

/// <summary>Turns stored bytes back into messages.</summary>
public interface IGrpcMessageParser
{
    /// <summary>A new message of the identified type, or none for an unknown identifier. Damaged bytes throw.</summary>
    IMessage? ParseFrom(long identifier, ReadOnlySpan<byte> data);
}
