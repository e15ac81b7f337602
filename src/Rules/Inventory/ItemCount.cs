namespace Design.Rules;

/// <summary>An item and how many of it.</summary>
public readonly record struct ItemCount(int ItemId, uint Count);
