namespace Brasswick.gRPC;

/// <summary>An amount to be taken from a row.</summary>
public sealed record ConsumeActionData(string InventoryId, uint ItemId, uint ChangeCount);
