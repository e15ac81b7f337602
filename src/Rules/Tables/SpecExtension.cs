using Brasswick.SpecData.Velmo;

/// <summary>Finds rows by something other than their key.</summary>
public static class SpecExtension
{
    public static ServerItem? Get(this ISpecData<int, ServerItem> table, eItem type) => table.Get((int)type);

    /// <summary>The contents of a bundle item.</summary>
    public static IEnumerable<ItemBundle> GetByBundleId(this ISpecData<int, ItemBundle> table, int bundleId) =>
        table.All.Where(row => row.BundleId == bundleId);

    /// <summary>The pack that a stage belongs to.</summary>
    public static TStageTheme? GetByStage(this ISpecData<int, TStageTheme> table, int stage) =>
        table.All.FirstOrDefault(row => row.stage_start <= stage && stage <= row.stage_end);

    public static TShopInfo? GetByShopId(this ISpecData<int, TShopInfo> table, string shopId) =>
        table.All.FirstOrDefault(row => row.shop_id == shopId);

    public static THoleLevel? GetByLevel(this ISpecData<int, THoleLevel> table, int level) =>
        table.All.FirstOrDefault(row => row.level == level);

    public static IEnumerable<TWinningStreak> GetByWinningStreak(this ISpecData<int, TWinningStreak> table, int winningStreak) =>
        table.All.Where(row => row.count == winningStreak);

    public static EventSchedule? GetByEventType(this ISpecData<int, EventSchedule> table, eGameEventType eventType) =>
        table.All.FirstOrDefault(row => row.EventType == eventType);

    /// <summary>The row of a season. The event's last row serves all seasons that have none.</summary>
    /// <param name="table">The season rows.</param>
    /// <param name="eventId">The id of the event's schedule row.</param>
    /// <param name="seasonIdx">The number of the season.</param>
    public static EventSeason? GetByEventTypeAndSeason(this ISpecData<int, EventSeason> table, int eventId, int seasonIdx) =>
        table.All.FirstOrDefault(row => row.EventId == eventId && row.SeasonIdx == seasonIdx)
        ?? table.All.LastOrDefault(row => row.EventId == eventId);

    public static IEnumerable<EventMilestoneReward> GetByGroupId(this ISpecData<string, EventMilestoneReward> table, string groupId) =>
        table.All.Where(row => row.GroupId == groupId);

    /// <summary>The rewards of a race tier, counted from 0.</summary>
    public static IEnumerable<EventRaceReward> GetByStage(this ISpecData<int, EventRaceReward> table, int stage) =>
        table.All.Where(row => row.Stage == stage);

    /// <summary>The relief that holds after so many failures: of the rows that apply, the one that asks for most of them.</summary>
    public static TDynamicBalance? GetByTypeAndFailCount(
        this ISpecData<int, TDynamicBalance> table, eDynamicBalanceType type, int failCount, int curStage) => table.All
        .Where(row => row.type == type && row.fail_count <= failCount && (row.apply_stage_max == 0 || row.apply_stage_max >= curStage))
        .MaxBy(row => row.fail_count);

    /// <summary>The name of an item in analytics events.</summary>
    public static string ToDunnickString(this eItem itemType) => itemType switch
    {
        eItem.GOLD => "Coin",
        eItem.HEART => "Heart",
        eItem.ITEM_SMALLIZE => "InGameItem3",
        eItem.ITEM_NAVIGATION => "InGameItem2",
        eItem.ITEM_STOPWATCH => "InGameItem4",
        eItem.ITEM_SPEEDUP => "InGameItem1",
        eItem.BOOST_TIMEUP => "PreBooster2",
        eItem.BOOST_SIZEUP => "PreBooster1",
        _ => itemType.ToString(),
    };
}
