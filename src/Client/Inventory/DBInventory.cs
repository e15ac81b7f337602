using LiteDB;

namespace Brasswick.gRPC;

/// <summary>One row of the player's inventory as it is kept on the device.</summary>
[BsonCollection("dbiv")]
public sealed class DBInventory
{
    /// <summary>The metadata of a row that has none.</summary>
    public const string NoMetadata = "{}";

    [BsonId(false)]
    public string InventoryId { get; set; } = "";

    [BsonField("iti")]
    public uint ItemId { get; set; }

    [BsonField("c")]
    public uint Count { get; set; }

    [BsonField("m")]
    public string Metadata { get; set; } = NoMetadata;

    public DBInventory Clone(uint updatedCount) => new() { InventoryId = InventoryId, ItemId = ItemId, Count = updatedCount, Metadata = Metadata };

    public DBInventory Clone(string metadata) => new() { InventoryId = InventoryId, ItemId = ItemId, Count = Count, Metadata = metadata };
}
