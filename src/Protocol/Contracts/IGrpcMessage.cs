using Google.Protobuf;

namespace Brasswick.gRPC;

/// <summary>Any message of the protocol.</summary>
public interface IGrpcMessage : IMessage
{
    /// <summary>Names the message's type in the offline store.</summary>
    long GetIdentifier();

    /// <summary>Whether both say the same to the game, whatever else they hold. Only inventory flows know an answer.</summary>
    bool IsEssentiallyEqual(IMessage? other) => false;
}
