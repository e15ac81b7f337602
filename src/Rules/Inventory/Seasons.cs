namespace Design.Rules;

/// <summary>Which season of an event is open, and what it pays.</summary>
public static class Seasons
{
    /// <summary>The season open at a time. The tolerance widens it at both ends, for questions of permission.</summary>
    public static Season? Open(DesignTables tables, eGameEventType kind, uint now, int tolerance = 0)
    {
        if (tables.EventSchedule.GetByEventType(kind) is not { } schedule) return null;
        var from = DateTime.UnixEpoch.AddSeconds((long)now - tolerance);
        var to = DateTime.UnixEpoch.AddSeconds((long)now + tolerance);
        var season = schedule.ScheduleInfos.Values.FirstOrDefault(info => info.delayedStartDateTime <= to && from <= info.delayedEndDateTime);
        return season is null ? null : Describe(kind, season);
    }

    /// <summary>A season by its number, open or not.</summary>
    public static Season? Get(DesignTables tables, eGameEventType kind, int number) =>
        tables.EventSchedule.GetByEventType(kind)?.GetScheduleInfo(number) is { } season ? Describe(kind, season) : null;

    /// <summary>The reward ladders of a season; the season pass has a free and a premium one, in this order.</summary>
    public static IReadOnlyList<IReadOnlyList<EventMilestoneReward>> Ladders(DesignTables tables, eGameEventType kind, int number)
    {
        if (tables.EventSchedule.GetByEventType(kind) is not { } schedule) return [];
        var season = tables.EventSeason.GetByEventTypeAndSeason(schedule.Id, number);
        return [.. (season?.MilestoneRewards ?? []).Select(group => season!.SpecRewards.Where(row => row.GroupId == group).ToArray())];
    }

    static Season Describe(eGameEventType kind, EventSchedule.ScheduleInfo season) => new(
        kind, season.season, GameTime.Unix(season.delayedStartDateTime), GameTime.Unix(season.delayedEndDateTime));
}
