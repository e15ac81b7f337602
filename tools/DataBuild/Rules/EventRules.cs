using Design.Rules;
using ZazuzOzud;

namespace DataBuild.Rules;

/// <summary>What the live events must keep.</summary>
public static class EventRules
{
    /// <summary>The seasons of the first players. Records know a season by its number, so the count has to stay.</summary>
    static readonly Dictionary<eGameEventType, int> played = new()
    {
        [eGameEventType.SEASON_PASS] = 24, [eGameEventType.MILESTONE] = 207, [eGameEventType.RACE] = 104, [eGameEventType.JETPACK] = 103,
    };

    static readonly DateTime playedOn = new(2026, 12, 29, 0, 0, 0, DateTimeKind.Utc);

    public static IEnumerable<string> Check(DesignTables tables) =>
        [.. Calendar(tables), .. Seasons(tables), .. Ladders(tables), .. Pass(tables), .. Contests(tables)];

    static IEnumerable<string> Calendar(DesignTables tables)
    {
        foreach (var kind in Enum.GetValues<eGameEventType>().Where(kind => kind != eGameEventType.NONE))
        {
            // An event without a row would lose the player's stored progress.
            if (tables.EventSchedule.All.Count(row => row.EventType == kind) != 1) yield return $"EventSchedule: {kind} needs one row";
            if (tables.EventSchedule.GetByEventType(kind) is not { } schedule) continue;

            var seasons = schedule.ScheduleInfos.Values.OrderBy(season => season.season).ToArray();
            if (seasons.Length == 0) yield return $"EventSchedule {schedule.Id}: has no season";
            int number = seasons.Count(season => season.realStartDateTime <= playedOn);
            if (played.TryGetValue(kind, out int known) && number != known)
                yield return $"EventSchedule {schedule.Id}: players know the season of {playedOn:yyyy-MM-dd} as {known}, now it is {number}: "
                    + "the calendar up to that day has to stay";
            foreach (var (season, next) in seasons.Zip(seasons.Skip(1)))
            {
                if (next.realStartDateTime <= season.realEndDateTime)
                    yield return $"EventSchedule {schedule.Id}: season {next.season} begins before the one before it has ended";
                if (kind == eGameEventType.SEASON_PASS && next.realStartDateTime - season.realEndDateTime > TimeSpan.FromMinutes(1))
                    yield return $"EventSchedule {schedule.Id}: no pass is open before season {next.season}";
            }
        }
    }

    static IEnumerable<string> Seasons(DesignTables tables)
    {
        var groups = tables.EventMilestoneReward.All.Select(row => row.GroupId).ToHashSet();
        foreach (var season in tables.EventSeason.All)
        {
            if (season.ArgA is < 0 or > 3 && tables.EventSchedule[season.EventId]?.EventType == eGameEventType.MILESTONE)
                yield return $"EventSeason {season.Id}: there is no ticket {season.ArgA}";
            if (tables.EventSchedule[season.EventId] is null) yield return $"EventSeason {season.Id}: there is no event {season.EventId}";
            foreach (var group in season.MilestoneRewards.Where(group => !groups.Contains(group)))
                yield return $"EventSeason {season.Id}: there is no reward group {group}";
        }
        // The last row serves all later seasons: the change of weekday and weekend would end with it.
        if (tables.EventSchedule.GetByEventType(eGameEventType.MILESTONE) is { } milestone)
        {
            var described = tables.EventSeason.All.Where(row => row.EventId == milestone.Id).Select(row => row.SeasonIdx);
            foreach (var season in milestone.ScheduleInfos.Keys.Except(described))
                yield return $"EventSeason: milestone season {season} has no row";
        }
    }

    static IEnumerable<string> Ladders(DesignTables tables)
    {
        var pass = Groups(tables, eGameEventType.SEASON_PASS);
        foreach (var group in tables.EventMilestoneReward.All.GroupBy(row => row.GroupId))
        {
            var name = $"EventMilestoneReward of {group.Key}";
            var rows = group.OrderBy(row => row.Order).ToArray();
            var first = pass.Contains(group.Key) ? 0 : 1;
            if (!rows.Select(row => row.Order).SequenceEqual(Enumerable.Range(first, rows.Length))) yield return $"{name}: Order does not count from {first}";
            if (!rows.Select(row => row.Id).Order(StringComparer.Ordinal).SequenceEqual(rows.Select(row => row.Id)))
                yield return $"{name}: the ids do not sort like Order";
            if (rows.Zip(rows.Skip(1)).Any(pair => pair.Second.RequiredPoint <= pair.First.RequiredPoint))
                yield return $"{name}: RequiredPoint does not rise";
            if (rows[0].RequiredPoint != 0 == pass.Contains(group.Key)) yield return $"{name}: only the pass begins with 0 points";
        }
        foreach (var group in Groups(tables, eGameEventType.JETPACK))
            if (Repeated(Rewards(tables, group).Where(item => item.MainType == eItemMainType.BUFF_INF).Select(item => item.target_id)))
                yield return $"EventMilestoneReward of {group}: two boosts act on one item, and all rewards can be claimed at once";
    }

    static IEnumerable<string> Pass(DesignTables tables)
    {
        if (Groups(tables, eGameEventType.SEASON_PASS) is not [var free, var premium])
        {
            yield return "EventSeason: the season pass has a free and a premium group";
            yield break;
        }
        if (!Steps(free).SequenceEqual(Steps(premium))) yield return $"EventMilestoneReward: {free} and {premium} differ in their steps";
        // What is left at the season's end is shown summed up by item, but these pay once whatever the count.
        if (Repeated(Rewards(tables, free).Concat(Rewards(tables, premium)).Where(ItemRules.PaysOnce).Select(item => item.ItemId)))
            yield return $"EventMilestoneReward: a boost or a box stands twice in {free} and {premium}";

        IEnumerable<(int, int)> Steps(string group) => tables.EventMilestoneReward.GetByGroupId(group).Select(row => (row.Order, row.RequiredPoint));
    }

    static IEnumerable<string> Contests(DesignTables tables)
    {
        var steps = tables.EventCompetitionStep.All;
        if (steps.Any(step => step.Min < 1 || step.Max > 99 || step.Min > step.Max) || steps.Zip(steps.Skip(1)).Any(pair => pair.Second.Max >= pair.First.Min))
            yield return "EventCompetitionStep: the ranges must lie within 1 to 99, fall, and not touch";
        for (var tier = 0; tier < 3; tier++)
            if (tables.EventRaceReward.GetByStage(tier).Count() is < 1 or > 3) yield return $"EventRaceReward: stage {tier} needs 1 to 3 rewards";

        // The simulation reckons with the options in force.
        if (SpecDataManager.Inst.Load(tables.ToJson())) SpecDataManager.Inst.InitSpecData();
        foreach (var persona in tables.EventZazuzOzudPersona.All)
            for (var tier = 1; tier <= 3; tier++)
            {
                var alone = CalculationInput.Create(persona.ConvertToPersonaData(tier, seed: 0), 0, playerLevelRecords: [], tier, startLevel: 1);
                if (FastestTimeFinder.FindTimeToReachLevel(alone, Amounts.RaceLevels(tier)) is null)
                    yield return $"EventZazuzOzudPersona {persona.id}: does not finish a race of tier {tier} within an hour";
            }

        var weights = tables.EventZazuzOzudPersonaMatching.All;
        if (weights.Count(row => row.prop_stage1 > 0) < 4 || weights.Count(row => row.prop_stage2 > 0) < 3 || weights.Count(row => row.prop_stage3 > 0) < 2)
            yield return "EventZazuzOzudPersonaMatching: a tier has too few personas to draw";
        foreach (var row in weights.Where(row => tables.EventZazuzOzudPersona.All.All(persona => persona.persona_type != row.persona_type)))
            yield return $"EventZazuzOzudPersonaMatching {row.id}: there is no persona {row.persona_type}";
    }

    static string[] Groups(DesignTables tables, eGameEventType kind) =>
        tables.EventSchedule.GetByEventType(kind) is { } schedule && tables.EventSeason.GetByEventTypeAndSeason(schedule.Id, 1) is { } season
            ? season.MilestoneRewards
            : [];

    static IEnumerable<ServerItem> Rewards(DesignTables tables, string group) =>
        tables.EventMilestoneReward.GetByGroupId(group).Select(row => row.ItemIdToData).OfType<ServerItem>();

    static bool Repeated(IEnumerable<int> numbers) => numbers.GroupBy(number => number).Any(group => group.Count() > 1);
}
