using Engine;

/// <summary>All live events, in the order in which they have their say. An event enters the game by its name in <see cref="Initialize"/>.</summary>
public static class LiveEvents
{
    static LiveEvents() => StaticState.OnReset(() => All = []);

    public static IReadOnlyList<ILiveEvent> All { get; internal set; } = [];

    /// <summary>What lies in every stage while its hunt runs; at other times nothing.</summary>
    public static PropType Ticket => All.Select(live => live.Ticket).FirstOrDefault(kind => kind != PropType.None);

    /// <summary>The calendar comes last: what it opens and closes at its first look, everybody hears.</summary>
    public static void Initialize()
    {
        All = [EventSeasonPassManager.Inst, CompetitionManager.Inst, EventMileStoneManager.Inst, EventRaceManager.Inst, EventJetpackManager.Inst];
        foreach (var manager in All.OfType<IManager>()) manager.Initialize();
        EventScheduleManager.Inst.Initialize();
    }

    /// <summary>One after the other shows what has come of the stage.</summary>
    public static async Task BeforeLeaving()
    {
        foreach (var live in All) await live.BeforeLeaving();
    }
}
