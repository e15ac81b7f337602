namespace Brasswick.gRPC;

/// <summary>A row's new metadata, the whole text.</summary>
public sealed record ChangeActionData(string InventoryId, uint ItemId, string Metadata);
