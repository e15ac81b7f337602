namespace Brasswick.gRPC;

/// <summary>The database of what belongs to no player: design data and the last version check.</summary>
public sealed class CommonDB() : InternalLiteDB<CommonDB>("[CommonDB]", "common");
