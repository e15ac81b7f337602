using Engine;

/// <summary>All live events, in the order in which they have their say.</summary>
public static class LiveEvents
{
    static LiveEvents() => StaticState.OnReset(() => All = []);

    public static IReadOnlyList<ILiveEvent> All { get; internal set; } = [];
}
