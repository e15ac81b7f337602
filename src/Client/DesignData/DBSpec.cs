using LiteDB;

namespace Brasswick.gRPC;

/// <summary>A data set as it is kept on the device, scrambled.</summary>
[BsonCollection("dbs")]
public sealed class DBSpec
{
    [BsonId(false)]
    public DBSpecType SpecType { get; set; }

    [BsonField("v")]
    public uint Version { get; set; }

    [BsonField("d")]
    public byte[] CryptoData { get; set; } = [];
}
