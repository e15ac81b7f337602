using LiteDB;
using Radu.Velmo.V1;

namespace Brasswick.gRPC;

/// <summary>What the last version check has said about updates. There is one row.</summary>
[BsonCollection("dbus")]
public sealed class DBUpdateStatus
{
    [BsonId(false)]
    public int Id { get; set; } = 1;

    [BsonField("us")]
    public CheckVersionUpdateStatus UpdateStatus { get; set; }
}
