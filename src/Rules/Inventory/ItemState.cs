namespace Design.Rules;

/// <summary>What an inventory row holds before a call.</summary>
public readonly record struct ItemState(uint Count, string Metadata);
