using System.Reflection;
using Engine;
using Xunit.v3;

// The engine is one per process, so its tests take turns.
[assembly: Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]
[assembly: Tests.NoStrayExceptions]

namespace Tests;

/// <summary>A fresh engine with a clock that the test moves.</summary>
public abstract class EngineTest
{
    protected ManualClock Clock { get; } = new(1_700_000_000_000);
    protected List<LogEntry> Errors { get; } = [];

    /// <summary>The errors of the test that runs now.</summary>
    internal static List<LogEntry> Latest { get; private set; } = [];

    /// <summary>Tests leave the player's own files alone.</summary>
    static readonly string folder = Directory.CreateTempSubdirectory("tidyheap-tests-").FullName;

    static Action<LogEntry>? listening;

    static EngineTest() => AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, recursive: true);

    protected EngineTest()
    {
        AppPaths.Data = AppPaths.User = folder;
        Time.Clock = Clock;
        Loop.Reset();
        Application.IsDevelopment = true; // in a release build, too
        Latest = Errors;
        Log.Written -= listening;
        Log.Written += listening = Keep;
    }

    void Keep(LogEntry entry)
    {
        if (entry.Level == LogLevel.Info) return;
        lock (Errors) Errors.Add(entry);
    }

    /// <summary>Takes out exceptions that the test has provoked, by what they say: those that are left at its end fail it.</summary>
    protected void TakeOut(string message, int times = 1) =>
        Assert.Equal(times, Errors.RemoveAll(entry => entry.Level == LogLevel.Exception && entry.Message.Contains(message)));

    protected virtual void Frame(double seconds = 1 / 60.0)
    {
        Clock.Advance(seconds);
        Loop.RunFrame();
    }

    /// <summary>Taps a control by what scripts call it.</summary>
    protected void Tap(string control)
    {
        var target = Targets.Find(control);
        Assert.True(target is { IsReachable: true }, $"{control} can't be tapped");
        Tap(target!.Value.Pixel);
    }

    protected void Tap(System.Numerics.Vector2 pixel)
    {
        Touches.Press(0, pixel);
        Touches.Release(0, pixel);
        Frames(3);
    }

    protected void Frames(int count)
    {
        for (int i = 0; i < count; i++) Frame();
    }
}

/// <summary>Fails each test that leaves an exception in the log: a screen that throws in every frame may still look right to it.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
sealed class NoStrayExceptionsAttribute : BeforeAfterTestAttribute
{
    public override void After(MethodInfo methodUnderTest, IXunitTest test)
    {
        Exception? stray;
        lock (EngineTest.Latest) // without lost work, which may be that of an earlier test
            stray = EngineTest.Latest.Find(entry => entry is { Level: LogLevel.Exception, Context: not Host.LostWork }).Error;
        if (stray != null) Assert.Fail($"An exception in the log: {stray}");
    }
}
