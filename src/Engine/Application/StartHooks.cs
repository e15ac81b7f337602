namespace Engine;

/// <summary>When a start hook runs. A soft restart runs none of them again.</summary>
public enum StartMoment { BeforeEverything, BeforeFirstScene, AfterFirstScene }

/// <summary>Marks a static method that the engine calls once per process.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class StartHookAttribute(StartMoment moment) : Attribute
{
    public StartMoment Moment { get; } = moment;
}

/// <summary>The hooks of all parts of the program.</summary>
public static class StartHooks
{
    static readonly List<(StartMoment Moment, Action Call)> hooks = [];

    internal static void Add(StartMoment moment, Action call) => hooks.Add((moment, call));

    public static void Run(StartMoment moment)
    {
        foreach (var (when, call) in hooks)
            if (when == moment)
                try { call(); }
                catch (Exception error) { Log.Exception(error, call.Method.DeclaringType?.Name); }
    }
}
