using Engine;

/// <summary>What all boosters of the running stage share: how often each has been used, and whether they answer at all.</summary>
public static class UIBattleItem
{
    static UIBattleItem() => StaticState.OnReset(() =>
    {
        IsLock = false;
        ItemUseCountSmallize = ItemUseCountNavigation = ItemUseCountStopWatch = ItemUseCountSpeedUp = 0;
    });

    /// <summary>No press on a booster is heard.</summary>
    public static bool IsLock { get; set; }

    public static int ItemUseCountSmallize { get; set; }
    public static int ItemUseCountNavigation { get; set; }
    public static int ItemUseCountStopWatch { get; set; }
    public static int ItemUseCountSpeedUp { get; set; }

    public static int Total => ItemUseCountSmallize + ItemUseCountNavigation + ItemUseCountStopWatch + ItemUseCountSpeedUp;

    /// <summary>Changes the count of a booster.</summary>
    public static void Count(eItem item, Func<int, int> change)
    {
        switch (item)
        {
            case eItem.ITEM_SMALLIZE: ItemUseCountSmallize = change(ItemUseCountSmallize); break;
            case eItem.ITEM_NAVIGATION: ItemUseCountNavigation = change(ItemUseCountNavigation); break;
            case eItem.ITEM_STOPWATCH: ItemUseCountStopWatch = change(ItemUseCountStopWatch); break;
            case eItem.ITEM_SPEEDUP: ItemUseCountSpeedUp = change(ItemUseCountSpeedUp); break;
        }
    }
}
