namespace DataBuild.Rules;

/// <summary>What the items, the bundles and everything that pays items must keep.</summary>
public static class ItemRules
{
    static readonly eItemMainType[] withInventoryRow =
        [eItemMainType.CURRENCY, eItemMainType.POINT, eItemMainType.INFO, eItemMainType.BENEFIT, eItemMainType.USER_DATA];

    static readonly int[][] boostFamilies =
        [[.. Enumerable.Range(300101, 10)], [.. Enumerable.Range(300201, 10)], [.. Enumerable.Range(300301, 10)], [.. Enumerable.Range(310001, 3)]];

    public static IEnumerable<string> Check(DesignTables tables)
    {
        foreach (var item in tables.ServerItem.All)
        {
            // The server makes an inventory row for each of these when a player is new; the game asks for them at the start.
            if (item.IsUnique != (withInventoryRow.Contains(item.MainType) ? "Currency" : ""))
                yield return $"ServerItem {item.ItemId}: IsUnique does not fit {item.MainType}";
            if (item.target_id != 0 && tables.ServerItem[item.target_id] is null)
                yield return $"ServerItem {item.ItemId}: there is no target {item.target_id}";
            if (item.MainType == eItemMainType.BUNDLE && item.ItemId is < 400000 or > 499999)
                yield return $"ServerItem {item.ItemId}: bundles have ids from 400000 to 499999";
            if (item.MainType == eItemMainType.BUNDLE && !tables.ItemBundle.GetByBundleId(item.ItemId).Any())
                yield return $"ServerItem {item.ItemId}: the bundle is empty";
        }
        if (tables.ServerItem.Get(eItem.HEART)?.InitCount.FirstOrDefault() != tables.Option(eOption.HEART_MAX_COUNT))
            yield return "ServerItem 100002: a new player has HEART_MAX_COUNT hearts";
        // At its unlock stage a booster is free, but one must be there.
        foreach (var item in tables.ServerItem.All.Where(item => item.ItemId is >= 110001 and <= 120002 && item.InitCount.FirstOrDefault() < 1))
            yield return $"ServerItem {item.ItemId}: a new player needs at least one";
        foreach (var family in boostFamilies.Select(ids => ids.Select(id => tables.ServerItem[id]).OfType<ServerItem>().ToArray()).Where(items => items.Length > 0))
        {
            var unit = Math.Max(1, family.Min(item => item.arg_a));
            foreach (var item in family.Where(item => item.arg_a <= 0 || item.arg_a % unit != 0))
                yield return $"ServerItem {item.ItemId}: arg_a is no multiple of {unit}";
        }

        foreach (var (source, itemId, count) in Lines(tables))
        {
            if (tables.ServerItem[itemId] is not { } item) yield return $"{source}: there is no item {itemId}";
            else if (count < 1) yield return $"{source}: the count {count} is not at least 1";
            else if (PaysOnce(item) && count != 1) yield return $"{source}: {itemId} pays once, whatever its count";
        }
        foreach (var row in tables.ItemBundle.All.Where(row => row.ItemIdToData?.MainType == eItemMainType.BUNDLE))
            yield return $"ItemBundle {row.Id}: a bundle holds no bundle";

        foreach (var bundle in tables.ItemBundle.All.GroupBy(row => row.BundleId))
            foreach (var fault in Together(tables, $"ItemBundle of {bundle.Key}", bundle.Select(row => row.ItemId))) yield return fault;
        foreach (var shop in tables.ServerShop.All)
            foreach (var fault in Together(tables, $"ServerShop {shop.Id}", shop.RewardsToData.Select(row => row?.ItemId ?? 0))) yield return fault;
        foreach (var tier in tables.EventRaceReward.All.GroupBy(row => row.Stage))
            foreach (var fault in Together(tables, $"EventRaceReward of stage {tier.Key}", tier.Select(row => row.ItemId))) yield return fault;
    }

    /// <summary>Boosts, the raised heart maximum and boxes pay once, whatever count stands beside them.</summary>
    public static bool PaysOnce(ServerItem item) =>
        item.MainType is eItemMainType.BUFF_INF or eItemMainType.BUFF_MULT or eItemMainType.BUFF_HEART_MAX or eItemMainType.BUNDLE;

    static IEnumerable<(string Source, int ItemId, int Count)> Lines(DesignTables tables) =>
    [
        .. tables.ItemBundle.All.Select(row => ($"ItemBundle {row.Id}", row.ItemId, row.ItemCount)),
        .. tables.ServerShopConsume.All.Select(row => ($"ServerShopConsume {row.Id}", row.ItemId, row.ItemCount)),
        .. tables.ServerShopReward.All.Select(row => ($"ServerShopReward {row.Id}", row.ItemId, row.ItemCount)),
        .. tables.EventMilestoneReward.All.Select(row => ($"EventMilestoneReward {row.Id}", row.ItemId, row.ItemCount)),
        .. tables.EventRaceReward.All.Select(row => ($"EventRaceReward {row.Id}", row.ItemId, row.ItemCount)),
        .. tables.AttendanceReward.All.Select(row => ($"AttendanceReward {row.Id}", row.ItemId, row.ItemCount)),
    ];

    // Rewards of one payment change the same inventory rows: what the one writes, the other would replace.
    static IEnumerable<string> Together(DesignTables tables, string source, IEnumerable<int> itemIds)
    {
        var items = itemIds.Select(id => tables.ServerItem[id]).OfType<ServerItem>().ToArray();
        if (items.DistinctBy(item => item.ItemId).Count() < items.Length) yield return $"{source}: an item stands twice";
        var targets = items.Where(item => item.MainType is eItemMainType.BUFF_INF or eItemMainType.BUFF_MULT).Select(item => item.target_id).ToArray();
        if (targets.Distinct().Count() < targets.Length) yield return $"{source}: two boosts act on one item";
        if (items.Any(item => item.Type == eItem.HEART) && targets.Contains((int)eItem.HEART)) yield return $"{source}: hearts and infinite hearts together";
    }
}
