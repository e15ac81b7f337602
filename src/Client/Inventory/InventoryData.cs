namespace Brasswick.gRPC;

/// <summary>One row of the player's inventory as the game reads it.</summary>
public sealed class InventoryData(DBInventory row)
{
    public string InventoryId { get; } = row.InventoryId;
    public uint ItemId { get; } = row.ItemId;
    public uint Count { get; internal set; } = row.Count;
    public string Metadata { get; internal set; } = row.Metadata;

    internal DBInventory ToRow() => new() { InventoryId = InventoryId, ItemId = ItemId, Count = Count, Metadata = Metadata };
}
