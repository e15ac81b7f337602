using Engine;

/// <summary>How often each booster has been used in the running stage.</summary>
public static class UIBattleItem
{
    static UIBattleItem() => StaticState.OnReset(() =>
        ItemUseCountSmallize = ItemUseCountNavigation = ItemUseCountStopWatch = ItemUseCountSpeedUp = 0);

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
