using Engine;

/// <summary>All live events, in the order in which they have their say.</summary>
public static class LiveEvents
{
    static LiveEvents() => StaticState.OnReset(() => All = []);

    public static IReadOnlyList<ILiveEvent> All { get; internal set; } = [];

    /// <summary>One after the other shows what has come of the stage.</summary>
    public static async Task BeforeLeaving()
    {
        foreach (var live in All) await live.BeforeLeaving();
    }
}
