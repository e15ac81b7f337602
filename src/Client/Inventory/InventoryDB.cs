namespace Brasswick.gRPC;

/// <summary>The player's inventory as the server has told it last: the game can start without the server.</summary>
public sealed class InventoryDB() : InternalLiteDB<InventoryDB>("[InventoryDB]", "inventory");
