namespace Engine;

/// <summary>
/// How the static state of the program becomes new again. Whoever keeps some says so here once, in its static constructor; every test and every
/// soft restart begin with it.
/// </summary>
public static class StaticState
{
    static readonly Lock gate = new();
    static readonly List<(Action Reset, bool OutlivesRestart)> resets = [];

    /// <param name="outlivesRestart">Only a new process, or a test, starts without it.</param>
    public static void OnReset(Action reset, bool outlivesRestart = false)
    {
        lock (gate) resets.Add((reset, outlivesRestart));
    }

    /// <summary>For the soft restart: the game starts again in the same process.</summary>
    public static void Restart() => Run(restart: true);

    internal static void Reset() => Run(restart: false);

    static void Run(bool restart)
    {
        (Action, bool)[] now;
        lock (gate) now = [.. resets];
        foreach (var (reset, outlivesRestart) in now)
            if (!restart || !outlivesRestart) reset();
    }
}
