using Google.Protobuf;

namespace Chat;

/// <summary>One line of the group chat, read from its history or just pushed. Lines sort by id.</summary>
public interface IChatMessage : IComparable<IChatMessage>
{
    string Id { get; }
    string Message { get; }
    ByteString Metadata { get; }
    int Timestamp { get; }
    string SenderPlayerId { get; }

    int IComparable<IChatMessage>.CompareTo(IChatMessage? other) => other is null ? 1 : string.CompareOrdinal(Id, other.Id);
}
