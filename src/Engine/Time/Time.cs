namespace Engine;

/// <summary>The frame's clocks. Scaled time follows <see cref="Scale"/>; real time does not.</summary>
public static class Time
{
    /// <summary>One physics step, in scaled seconds.</summary>
    public const float Step = .02f;

    /// <summary>A longer frame counts as this long, so that clock, tweens and physics stay together after a hitch.</summary>
    public const float LongestFrame = .1f;

    static float nextScale = 1;

    public static Clock Clock { get; set; } = new SystemClock();

    /// <summary>Frames since the start, the running one included.</summary>
    public static long Frame { get; private set; }

    /// <summary>Scaled seconds since the last frame.</summary>
    public static float Delta { get; private set; }

    /// <summary>Real seconds since the last frame.</summary>
    public static float RealDelta { get; private set; }

    /// <summary>The sum of all scaled frame times.</summary>
    public static double Scaled { get; private set; }

    /// <summary>Real seconds since the program started, never cut; read at the frame's begin.</summary>
    public static double Real { get; private set; }

    /// <summary>How fast scaled time runs: 0 stands still. A new value counts from the next frame on.</summary>
    public static float Scale
    {
        get => nextScale;
        set => nextScale = MathF.Max(value, 0);
    }

    internal static void BeginFrame()
    {
        double now = Clock.Seconds;
        RealDelta = Math.Clamp((float)(now - Real), 0, LongestFrame);
        Delta = RealDelta * nextScale;
        Real = now;
        Scaled += Delta;
        Frame++;
    }

    internal static void Reset()
    {
        Frame = 0;
        Scaled = 0;
        Real = Clock.Seconds;
        Delta = RealDelta = 0;
        nextScale = 1;
    }
}
