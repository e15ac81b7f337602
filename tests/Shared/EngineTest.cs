using Engine;

// The engine is one per process, so its tests take turns.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

namespace Tests;

/// <summary>A fresh engine with a clock that the test moves.</summary>
public abstract class EngineTest
{
    protected ManualClock Clock { get; } = new(1_700_000_000_000);
    protected List<LogEntry> Errors { get; } = [];

    protected EngineTest()
    {
        Time.Clock = Clock;
        Loop.Reset();
        Log.Written += Keep;
    }

    void Keep(LogEntry entry)
    {
        if (entry.Level != LogLevel.Info) Errors.Add(entry);
    }

    protected void Frame(double seconds = 1 / 60.0)
    {
        Clock.Advance(seconds);
        Loop.RunFrame();
    }

    protected void Frames(int count)
    {
        for (int i = 0; i < count; i++) Frame();
    }
}
