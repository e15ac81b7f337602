namespace Brasswick.gRPC;

/// <summary>An amount to be added to a row.</summary>
public sealed record RewardActionData(string InventoryId, uint ItemId, uint ChangeCount);
