namespace Engine;

/// <summary>Takes the colours out of what its own widget shows, while it is enabled; widgets below keep theirs.</summary>
public sealed class Greyed : Component;
