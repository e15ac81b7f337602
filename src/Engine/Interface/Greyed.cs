namespace Engine;

/// <summary>Takes the colours out of its widget and all that is on it, while it is enabled.</summary>
public sealed class Greyed : Component;
