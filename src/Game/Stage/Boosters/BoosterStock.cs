using Engine;

/// <summary>What the player has of the stage's boosters.</summary>
static class BoosterStock
{
    const uint AtFirst = 3;

    static readonly Dictionary<eItem, uint> amounts = [];

    static BoosterStock() => StaticState.OnReset(amounts.Clear);

    public static Relay Changed { get; } = new();

    public static uint GetAmount(eItem item) => amounts.GetValueOrDefault(item, AtFirst);

    public static Task<bool> Use(eItem item)
    {
        amounts[item] = GetAmount(item) - 1;
        Changed.Dispatch();
        return Task.FromResult(true);
    }
}
