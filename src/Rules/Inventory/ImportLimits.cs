namespace Design.Rules;

/// <summary>What an older save may bring along at most. The game cuts its amounts to it, the server refuses more.</summary>
public static class ImportLimits
{
    public const uint Gold = 100_000;
    public const uint Booster = 99;

    /// <summary>The most of an item that can be imported; 0 for everything but gold and boosters.</summary>
    public static uint Of(int itemId) => (eItem)itemId switch
    {
        eItem.GOLD => Gold,
        eItem.ITEM_SMALLIZE or eItem.ITEM_NAVIGATION or eItem.ITEM_STOPWATCH or eItem.ITEM_SPEEDUP => Booster,
        eItem.BOOST_TIMEUP or eItem.BOOST_SIZEUP => Booster,
        _ => 0,
    };
}
