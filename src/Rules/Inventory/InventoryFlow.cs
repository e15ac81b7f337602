namespace Design.Rules;

/// <summary>What one call did to an inventory: at most one reward or consume, and at most one new text, for each item.</summary>
public sealed record InventoryFlow(
    IReadOnlyList<InventoryFlow.Line> Rewards,
    IReadOnlyList<InventoryFlow.Line> Consumes,
    IReadOnlyList<InventoryFlow.Text> Changes)
{
    /// <summary>How much an item's count changed, and what it is afterwards.</summary>
    public readonly record struct Line(int ItemId, uint Change, uint After);

    /// <summary>An item's new metadata.</summary>
    public readonly record struct Text(int ItemId, string Metadata);
}
