using System.Collections;
using Engine;

/// <summary>
/// A callback for later, and the handle to abort it: <c>Run.After(3, Hide)</c>. Aborting keeps back the calls that have not been made; the run
/// still ends in its own time.
/// </summary>
public sealed class Run
{
    readonly string? calleeName;
    bool isDone, abort;

    public Run() { }

    /// <param name="name">A label to recognise it by.</param>
    public Run(string? name) => calleeName = name;

    public bool IsDone => isDone;

    public void Abort() => abort = true;

    /// <summary>Aborts the run that a variable holds, if any, and empties the variable.</summary>
    public static void ClearRun(ref Run? run)
    {
        var held = run;
        run = null;
        held?.Abort();
    }

    // ---- once -------------------------------------------------------------------------------------------------------

    /// <summary>After seconds of game time.</summary>
    public static Run After(float aDelay, Action? callback) => Begin(run => run.Once(() => Engine.Wait.Seconds(aDelay), callback));

    public static Run AfterRealtime(float aDelay, Action? callback, string? calleeName = null) =>
        Begin(run => run.Once(() => Engine.Wait.RealSeconds(aDelay), callback), calleeName);

    /// <summary>Starts the routine and calls back when it has ended.</summary>
    public static Run AfterCoroutine(IEnumerator routine, Action? callback) => Begin(run => run.Once(() => routine, callback));

    /// <summary>When this frame has been drawn.</summary>
    public static Run NextFrame(Action? callback) => Begin(run => run.Once(() => Engine.Wait.EndOfFrame(), callback));

    public static Run NextUpdate(Action? callback) => Begin(run => run.Once(() => null, callback));

    public static Run NextFixedUpdate(Action? callback) => Begin(run => run.Once(() => Engine.Wait.PhysicsStep(), callback));

    /// <summary>In the first frame in which the condition holds.</summary>
    public static Run Wait(Func<bool> predict, Action? callback) => Begin(run => run.Once(() => Poll(predict), callback));

    /// <summary>Starts the routine and is done with it.</summary>
    public static Run Coroutine(IEnumerator routine) => AfterCoroutine(routine, null);

    /// <summary>Calls back when this run is done; aborting either of the two does not keep the call back.</summary>
    public Run ExecuteWhenDone(Action? callback) => Begin(run => run.Follow(this, callback));

    /// <summary>For a routine that wants to wait for this run: <c>yield return run.WaitFor</c>.</summary>
    public Routine WaitFor => Host.StartRoutine(new Run().Follow(this, null));

    // ---- again and again --------------------------------------------------------------------------------------------

    /// <summary>In every frame, this one included.</summary>
    public static Run EachFrame(Action? callback) => Begin(run => run.Repeat(0, 0, 0, callback));

    /// <inheritdoc cref="Every(float, float, int, Action)"/>
    public static Run Every(float aInitialDelay, float aDelay, Action? callback) => Every(aInitialDelay, aDelay, 0, callback);

    /// <summary>Calls back at intervals: positive ones are seconds of game time, others count frames (−3: every third).</summary>
    /// <param name="count">How many calls; 0: without end.</param>
    public static Run Every(float aInitialDelay, float aDelay, int count, Action? callback) =>
        Begin(run => run.Repeat(aInitialDelay, aDelay, count, callback));

    /// <summary>Calls back in every frame with the share of the duration that has passed; the last call gets exactly 1.</summary>
    public static Run Lerp(float duration, Action<float>? callback) => Begin(run => run.Progress(duration, callback));

    // ---- the routines -----------------------------------------------------------------------------------------------

    static CoroutineHelper Host =>
        CoroutineHelper.Instance ?? throw new InvalidOperationException("Nothing can be run for later before the persistent root is there.");

    static Run Begin(Func<Run, IEnumerator> routine, string? name = null)
    {
        var run = new Run(name);
        Host.StartRoutine(routine(run));
        return run;
    }

    IEnumerator Once(Func<object?> wait, Action? callback)
    {
        yield return wait();
        if (!abort) callback?.Invoke();
        isDone = true;
    }

    IEnumerator Repeat(float initialDelay, float delay, int count, Action? callback)
    {
        if (initialDelay > 0) yield return Engine.Wait.Seconds(initialDelay);
        else for (var frames = Frames(initialDelay); frames > 0; frames--) yield return null;

        for (var left = count == 0 ? int.MaxValue : count; left > 0 && !abort && callback != null; left--)
        {
            callback();
            if (delay > 0) yield return Engine.Wait.Seconds(delay);
            else for (var frames = Math.Max(1, Frames(delay)); frames > 0; frames--) yield return null;
        }
        isDone = true;
    }

    IEnumerator Progress(float duration, Action<float>? callback)
    {
        for (float t = 0; t < 1;)
        {
            t = duration > 0 ? Math.Clamp(t + Time.Delta / duration, 0, 1) : 1;
            if (!abort) callback?.Invoke(t);
            yield return null;
        }
        isDone = true;
    }

    static IEnumerator Poll(Func<bool> condition)
    {
        do yield return null;
        while (!condition());
    }

    IEnumerator Follow(Run other, Action? callback)
    {
        while (!other.isDone) yield return null;
        callback?.Invoke();
        isDone = true;
    }

    static int Frames(float delay) => (int)MathF.Round(MathF.Abs(delay), MidpointRounding.ToEven);

    public override string ToString() => calleeName ?? nameof(Run);
}
