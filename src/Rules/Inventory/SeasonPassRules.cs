namespace Design.Rules;

/// <summary>What the season pass still owes when its season ends.</summary>
public static class SeasonPassRules
{
    /// <summary>Gold for the points past the last level.</summary>
    public static uint ChestGold(DesignTables tables, int season, int points) => ChestGold(
        points,
        lastLevel: LastLevel(tables, season),
        unit: tables.Whole(eOption.SEASONPASS_CHEST_UNIT_POINT),
        exchange: tables.Whole(eOption.SEASONPASS_CHEST_EXCHANGE),
        maximum: tables.Whole(eOption.SEASONPASS_CHEST_GOLD_MAX));

    public static uint ChestGold(int points, int lastLevel, int unit, int exchange, int maximum) =>
        points <= lastLevel || unit <= 0 ? 0 : (uint)Math.Min(maximum, (long)((points - lastLevel) / unit) * exchange);

    /// <summary>The points of the last level. What is earned beyond them fills the chest.</summary>
    public static int LastLevel(DesignTables tables, int season) =>
        Seasons.Ladders(tables, eGameEventType.SEASON_PASS, season) is [{ Count: > 0 } free, ..] ? free.Max(row => row.RequiredPoint) : 0;

    /// <summary>Every level reached and not claimed.</summary>
    public static IEnumerable<EventMilestoneReward> Owed(DesignTables tables, int season, int points, bool premium, IReadOnlySet<string> claimed) =>
        Seasons.Ladders(tables, eGameEventType.SEASON_PASS, season)
            .Take(premium ? 2 : 1)
            .SelectMany(ladder => ladder)
            .Where(row => row.RequiredPoint <= points && !claimed.Contains(row.Id));

    /// <summary>
    /// Every level owed, then the chest. Rewards of one item stay apart: two boxes or boosts pay twice,
    /// as they would have if they had been claimed one after the other.
    /// </summary>
    public static IReadOnlyList<ItemCount> FinalBonus(DesignTables tables, int season, int points, bool premium, IReadOnlySet<string> claimed)
    {
        var bonus = Owed(tables, season, points, premium, claimed).Select(row => new ItemCount(row.ItemId, (uint)row.ItemCount)).ToList();
        if (premium && ChestGold(tables, season, points) is > 0 and var gold) bonus.Add(new ItemCount((int)eItem.GOLD, gold));
        return bonus;
    }

    /// <summary>Whether the premium pass of an open season was bought. With it come more hearts, and they have a date.</summary>
    public static bool IsBought(HeartRecord heart, Season season) => heart.CountMaxBuffList.Any(hearts => hearts.StartedAt >= season.Start);

    /// <summary>Pays the final bonus. With the premium pass, hearts above the normal maximum go with the season.</summary>
    public static void Settle(InventoryChanges changes, DesignTables tables, IReadOnlyList<ItemCount> bonus, bool premium)
    {
        foreach (var (itemId, count) in bonus) changes.Grant(itemId, count);
        var held = changes.Held((int)eItem.HEART);
        var maximum = (uint)tables.Whole(eOption.HEART_MAX_COUNT);
        if (premium && held > maximum) changes.Take((int)eItem.HEART, held - maximum);
    }
}
