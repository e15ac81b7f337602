namespace Brasswick.gRPC;

/// <summary>Names one inventory row.</summary>
public record GrpcInventoryItemMetadata(string InventoryId, uint ItemId)
{
    public string InventoryId { get; set; } = InventoryId;
    public uint ItemId { get; set; } = ItemId;
}
