using Engine;

/// <summary>Carries the routines of <see cref="Run"/>. It belongs on the persistent root.</summary>
public sealed class CoroutineHelper : Component
{
    static CoroutineHelper? instance;
    readonly List<Run> runs = [];

    /// <summary>The newest host that lives; never creates one.</summary>
    public static CoroutineHelper? Instance => instance.OrNull();

    public int RunCount => runs.Count;

    /// <summary>Keeps a run in view until it is done.</summary>
    public Run? Add(Run? run)
    {
        if (run != null) runs.Add(run);
        return run;
    }

    protected override void OnCreate() => instance = this;
    protected override void OnUpdate() => runs.RemoveAll(run => run.IsDone);
}
