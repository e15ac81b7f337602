namespace Engine;

/// <summary>The running program: its pauses, its focus and its end. Plain code listens to the events, components override the callbacks.</summary>
public static class Application
{
    /// <summary>True when the window was minimised or hidden. Losing the focus alone is no pause.</summary>
    public static event Action<bool>? PauseChanged;
    public static event Action<bool>? FocusChanged;

    /// <summary>The last moment to close files; no frame follows.</summary>
    public static event Action? Quitting;

    /// <summary>Whether the developers' own settings count. So they do in debug builds; tests may switch.</summary>
    public static bool IsDevelopment { get; set; } = IsDebugBuild;

#if DEBUG
    const bool IsDebugBuild = true;
#else
    const bool IsDebugBuild = false;
#endif

    /// <summary>What the machine and the servers know the program by.</summary>
    public static string Identifier => Host.Options.Identifier;

    /// <summary>Three numbers with dots between them.</summary>
    public static string Version => Host.Options.Version;

    /// <summary>Keeps the screen on while nobody touches anything, as long as the window is in front: minimised it would do so all night.</summary>
    public static bool StaysAwake
    {
        get => staysAwake;
        set
        {
            staysAwake = value;
            KeepAwake();
        }
    }
    static bool staysAwake;

    static void KeepAwake()
    {
        if (Host.HasWindow) Window.StayAwake(staysAwake && IsFocused && !IsPaused);
    }

    public static bool IsPaused { get; private set; }

    /// <summary>False once the player has turned to another window, until he comes back.</summary>
    public static bool IsFocused { get; private set; } = true;
    public static bool IsQuitting { get; private set; }

    /// <summary>Frames a second to aim at; the window never waits for the screen's own beat.</summary>
    public static int TargetFrameRate { get; set => field = Math.Max(value, 1); } = 60;

    /// <summary>The exit code the program will end with.</summary>
    public static int ExitCode { get; private set; }

    /// <summary>Ends the program after this frame.</summary>
    public static void Quit(int exitCode = 0)
    {
        IsQuitting = true;
        ExitCode = exitCode;
    }

    internal static void SetPaused(bool paused)
    {
        if (IsPaused == paused) return;
        IsPaused = Audio.Mixer.IsPaused = paused;
        KeepAwake();
        PauseChanged.Raise(paused);
        foreach (var component in Scenes.FindAll<Component>()) Guard(component, static c => c.Pause(IsPaused));
        Preferences.Save(); // no frame may follow that would
    }

    internal static void SetFocused(bool focused)
    {
        if (IsFocused == focused) return;
        IsFocused = focused;
        KeepAwake();
        FocusChanged.Raise(focused);
        foreach (var component in Scenes.FindAll<Component>()) Guard(component, static c => c.Focus(IsFocused));
    }

    /// <summary>The orderly end: what is still on its way gets up to a second, then everything closes.</summary>
    internal static void Shutdown()
    {
        SetPaused(true);
        const int patience = 1000, quiet = 100;
        long now = Environment.TickCount64, end = now + patience, lastSign = now;
        for (; now < end && (now < lastSign + quiet || LastWork.Exists(work => !work.IsCompleted)); now = Environment.TickCount64)
        {
            if (MainThread.RunPosted()) lastSign = now;
            Thread.Sleep(5);
        }
        Quitting.Raise();
        foreach (var component in Scenes.FindAll<Component>()) Guard(component, c => c.Quit());
        Scenes.Reset();
        Preferences.Save();
    }

    /// <summary>Work that the end of the program waits for, a second at most: a last save, a last report.</summary>
    public static void FinishBeforeQuit(Task work)
    {
        LastWork.RemoveAll(done => done.IsCompleted);
        LastWork.Add(work);
    }

    static List<Task> LastWork { get; } = [];

    internal static void Reset()
    {
        PauseChanged = null;
        FocusChanged = null;
        Quitting = null;
        IsPaused = IsQuitting = false;
        IsFocused = true;
        IsDevelopment = IsDebugBuild;
        ExitCode = 0;
        staysAwake = false;
        LastWork.Clear();
    }

    static void Guard(Component component, Action<Component> callback)
    {
        if (component.IsGone) return;
        try { callback(component); }
        catch (Exception error) { Log.Exception(error, component); }
    }
}
