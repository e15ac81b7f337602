/*
 * Keeps one inventory-changing call as a database row: its ids, the serialized request with its
 * headers and, when one was predicted, the local response. The constructor turns the messages into
 * bytes and checksums, and Deserialize turns the bytes back. Deserialize compares no checksums, so
 * IsValidate is a separate step. Rows are ordered by request id alone, while equality also takes
 * in the other identifiers and the checksums.
 */
using Google.Protobuf;
using LiteDB;

namespace Brasswick.gRPC;

/// <summary>A call that changes the inventory, as it is kept until the server has confirmed it.</summary>
[BsonCollection(TableName)]
public sealed class GrpcOfflineStorageItem : IComparable<GrpcOfflineStorageItem>, IEquatable<GrpcOfflineStorageItem>
{
    public const string TableName = "g_storage";

    public GrpcOfflineStorageItem()
    {
    }

    /// <summary>
    /// Uid stays 0 here; the storage system fills it in when it inserts the row.
    /// </summary>
    public GrpcOfflineStorageItem(
        string requestId, long serviceIdentifier, long rpcIdentifier, IGrpcMessageRequest request, IGrpcMessageResponse? localServerResponse)
    {
        RequestId = requestId;
        ServiceIdentifier = serviceIdentifier;
        RpcIdentifier = rpcIdentifier;
        RequestMessageIdentifier = request.GetIdentifier();
        RequestMessageData = request.ToByteArray();
        // Taken over the stored bytes, so IsValidate can check the row later without parsing it.
        RequestChecksum = Checksum.ComputeChecksum(RequestMessageData);
        // The headers are kept beside the message bytes, and Deserialize adds them to the parsed
        // request again.
        RequestBase64AdditionalMetadata = request.AdditionalMetadata.ToBase64String();
        if (localServerResponse != null) SetLocalServerResponse(localServerResponse);
    }

    /// <summary>Which of the two messages.</summary>
    public enum MessageType
    {
        Request = 0,
        Response = 1,
    }

    /// <summary>
    /// LiteDB generates no key: the request id is the key, so a second row with the same id
    /// replaces the first.
    /// </summary>
    [BsonId(false)]
    public string RequestId { get; set; } = "";

    /// <summary>
    /// The short names are the keys in the database file. Changing one leaves the values of rows
    /// already stored unread.
    /// </summary>
    [BsonField("si")]
    public long ServiceIdentifier { get; set; }

    [BsonField("ri")]
    public long RpcIdentifier { get; set; }

    [BsonField("rqi")]
    public long RequestMessageIdentifier { get; set; }

    [BsonField("rqd")]
    public byte[] RequestMessageData { get; set; } = [];

    /// <summary>0 when nothing was predicted.</summary>
    [BsonField("lqi")]
    public long LocalServerResponseMessageIdentifier { get; set; }

    [BsonField("lrd")]
    public byte[] LocalServerResponseMessageData { get; set; } = [];

    [BsonField("cs")]
    public int RequestChecksum { get; set; }

    [BsonField("lcs")]
    public int LocalServerResponseChecksum { get; set; }

    /// <summary>The request's headers: they tell when it was made.</summary>
    [BsonField("am")]
    public string RequestBase64AdditionalMetadata { get; set; } = "";

    /// <summary>The user who has made the call. 0 in files of older versions: whoever signs in.</summary>
    [BsonField("u")]
    public long Uid { get; set; }

    /// <summary>Whether the messages are as they were written.</summary>
    public bool IsValidate() =>
        !string.IsNullOrEmpty(RequestId)
        && Checksum.ComputeChecksum(RequestMessageData) == RequestChecksum
        && (LocalServerResponseMessageData.Length == 0 || Checksum.ComputeChecksum(LocalServerResponseMessageData) == LocalServerResponseChecksum);

    /// <summary>One of the stored messages; none when it is not there or cannot be read.</summary>
    public IGrpcMessage? Deserialize(IGrpcMessageParser parser, MessageType type)
    {
        // Only malformed protobuf data ends as null; other exceptions reach the caller.
        try
        {
            if (type == MessageType.Response)
                return parser.ParseFrom(LocalServerResponseMessageIdentifier, LocalServerResponseMessageData) as IGrpcMessage;
            var request = parser.ParseFrom(RequestMessageIdentifier, RequestMessageData) as IGrpcMessage;
            (request as IGrpcMessageRequest)?.AdditionalMetadata.AddOrReplace(
                GrpcAdditionalMetadata.FromBase64String(RequestBase64AdditionalMetadata));
            return request;
        }
        catch (InvalidProtocolBufferException)
        {
            return null;
        }
    }

    internal void SetLocalServerResponse(IGrpcMessageResponse response)
    {
        LocalServerResponseMessageIdentifier = response.GetIdentifier();
        LocalServerResponseMessageData = response.ToByteArray();
        // A response with only default fields serializes to zero bytes. Its identifier is then set
        // while the checksum is 0, and IsValidate skips the comparison for empty data.
        LocalServerResponseChecksum = LocalServerResponseMessageData.Length == 0 ? 0 : Checksum.ComputeChecksum(LocalServerResponseMessageData);
    }

    /// <summary>
    /// Ordinal, like the sorting in GetItemIds, so both give the same order. Null sorts first.
    /// </summary>
    public int CompareTo(GrpcOfflineStorageItem? other) => other is null ? 1 : string.CompareOrdinal(RequestId, other.RequestId);

    /// <summary>
    /// Compares checksums instead of the bytes, and leaves out Uid and the headers. Two rows with
    /// one request id but different requests compare as 0 in CompareTo, yet are normally unequal
    /// here.
    /// </summary>
    public bool Equals(GrpcOfflineStorageItem? other) => other is not null && Identity == other.Identity;

    public override bool Equals(object? other) => Equals(other as GrpcOfflineStorageItem);

    /// <summary>
    /// Built from settable properties, so a row must not change while it is a key in a hash table.
    /// </summary>
    public override int GetHashCode() => Identity.GetHashCode();

    (string, long, long, long, int, long, int) Identity => (
        RequestId, ServiceIdentifier, RpcIdentifier, RequestMessageIdentifier, RequestChecksum,
        LocalServerResponseMessageIdentifier, LocalServerResponseChecksum);
}
