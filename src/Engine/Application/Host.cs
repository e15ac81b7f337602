using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>How the program runs.</summary>
public sealed record HostOptions
{
    /// <summary>The window's title.</summary>
    public string Title { get; init; } = "";

    /// <summary>The program's name for the machine: its data folder is called so, and servers know it by it.</summary>
    public string Identifier { get; init; } = "engine";

    /// <summary>Three numbers with dots between them.</summary>
    public string Version { get; init; } = "0.0.0";

    /// <summary>The picture that stands for the program in the system's lists.</summary>
    public Art? Icon { get; init; }

    /// <summary>No window, graphics or sound; frames of 1/60 s as fast as they go.</summary>
    public bool Windowless { get; init; }

    /// <summary>
    /// Without a window too a frame lasts as long as it counts, because something outside lives by real time: a back end elsewhere.
    /// </summary>
    public bool InRealTime { get; init; }

    /// <summary>Nobody sits before the window, so nothing may wait for a click there.</summary>
    public bool Unattended { get; init; }

    /// <summary>Window size in pixels; by default 9:16 and most of the monitor's height.</summary>
    public (int Width, int Height)? Size { get; init; }

    public bool FullScreen { get; init; }

    /// <summary>
    /// Fewer triangles, smaller shadows, no smoothing: for machines without a graphics card. Left open, the machine decides; pictures made in steady
    /// frames have all the time they need.
    /// </summary>
    public bool? LowQuality { get; init; }

    /// <summary>Another place for everything that is saved than the user's own.</summary>
    public string? DataFolder { get; init; }

    /// <summary>Makes the run repeatable.</summary>
    public int? Seed { get; init; }

    /// <summary>Every frame counts as 1/60 s, however long it takes to draw: for pictures of things that move. Without a window it is always so.</summary>
    public bool Steady { get; init; }
}

/// <summary>Keeps the frames coming, with a window or without.</summary>
public static class Host
{
    const double SteadyFrame = 1 / 60.0;

    /// <summary>Seconds. Whoever closes the game and starts it again at once finds the last one still closing its files.</summary>
    internal static double Patience { get; set; } = 3;

    /// <summary>What the log says about exceptions of work that nobody waited for. They come to light at any later time.</summary>
    public const string LostWork = "nobody waited for this work";

    static ManualClock? steady;

    public static HostOptions Options { get; private set; } = new() { Windowless = true };

    /// <summary>Whether there is a window to draw in.</summary>
    public static bool HasWindow => !Options.Windowless;

    internal static bool IsLowQuality { get; private set; }

    /// <summary>The exit codes when another process is playing on the same data folder, and when the program cannot run here at all.</summary>
    public const int FolderInUse = 3, CannotStart = 4;

    /// <summary>Runs the program until it quits and answers its exit code.</summary>
    /// <param name="start">Called once, on the main thread, before the first frame.</param>
    public static int Run(HostOptions options, Action start)
    {
        StartException? refusal = null;
        try { return RunToEnd(options, start); }
        catch (StartException error)
        {
            Log.Error(error.Message);
            refusal = error;
        }
        finally
        {
            Log.KeepIn(null);
            // Whoever tries again beside the open message reads the same one. But a game that has begun keeps its folder: its files are still open.
            if (refusal == null || Time.Frame == 0) AppPaths.ReleaseData();
        }
        // Whoever has started it from a desktop sees no console.
        if (HasWindow && !options.Unattended) Window.Tell(options.Title, refusal.Message);
        return refusal.ExitCode;
    }

    static int RunToEnd(HostOptions options, Action start)
    {
        Options = options;
        if (options.Seed is { } seed) Dice.Seed(seed);
        if (options.DataFolder is { } folder) AppPaths.Data = folder;
        if (!SpinWait.SpinUntil(AppPaths.ClaimData, TimeSpan.FromSeconds(Patience)))
            throw new StartException($"The game is running already,\nor another program uses its folder {AppPaths.Data}", FolderInUse);
        Log.KeepIn(AppPaths.Log);
        Log.Info($"{options.Title} {options.Version} on {Device.System}");
        using var termination = PosixSignalRegistration.Create(PosixSignal.SIGTERM, QuitOrderly);
        using var interruption = PosixSignalRegistration.Create(PosixSignal.SIGINT, QuitOrderly);
        AppDomain.CurrentDomain.UnhandledException += (_, end) => Log.Exception((Exception)end.ExceptionObject, "the end");
        TaskScheduler.UnobservedTaskException += (_, lost) => Log.Exception(lost.Exception.GetBaseException(), LostWork);
        MainThread.Claim();
        StartHooks.Run(StartMoment.BeforeEverything);
        if (HasWindow)
        {
            Window.Open(options);
            IsLowQuality = options.LowQuality ?? (!options.Steady && Window.IsDrawnBySoftware);
            Speaker.Open();
            Log.Info($"Drawn by {Device.Graphics.Name}");
        }
        else
        {
            var (width, height) = options.Size ?? (1080, 1920);
            Screen.SetWindow(width, height);
        }
        if (options.Steady || options.Windowless)
            Time.Clock = steady = Time.Clock as ManualClock ?? new ManualClock(DateTimeOffset.UtcNow.ToUnixTimeMilliseconds());
        StartHooks.Run(StartMoment.BeforeFirstScene);
        start();

        if (HasWindow) RunInWindow();
        else RunWithoutWindow();

        Application.Shutdown();
        if (HasWindow)
        {
            Speaker.Close();
            Window.Close();
        }
        return Application.ExitCode;
    }

    static void QuitOrderly(PosixSignalContext signal)
    {
        signal.Cancel = true;
        Application.Quit();
    }

    static void RunInWindow()
    {
        Window.RunWhileHeld(RunFrame);
        while (!Application.IsQuitting)
        {
            Window.ReadEvents();
            if (Window.ShouldClose) Application.Quit();
            Application.SetPaused(Window.IsHidden);
            Notifications.ShowDue();
            if (Application.IsPaused)
            {
                Thread.Sleep(50);
                continue;
            }
            RunFrame();
            Window.Present();
        }
    }

    static void RunWithoutWindow()
    {
        long start = Stopwatch.GetTimestamp();
        double begun = Time.Clock.Seconds;
        while (!Application.IsQuitting)
        {
            while (!Application.IsQuitting && Background.AwaitAnswer()) ;
            RunFrame();
            if (Options.InRealTime && Time.Clock.Seconds - begun - Stopwatch.GetElapsedTime(start).TotalSeconds is var ahead and > 0)
                Thread.Sleep(TimeSpan.FromSeconds(ahead));
        }
    }

    static void RunFrame()
    {
        steady?.Advance(SteadyFrame);
        Loop.RunFrame();
        if (Time.Frame == 1) StartHooks.Run(StartMoment.AfterFirstScene);
    }
}
