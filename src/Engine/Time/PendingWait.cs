namespace Engine;

enum WaitKind : byte { Frame, Scaled, Real, Condition, EndOfFrame, PhysicsStep, Input }

/// <summary>
/// One wait that has not ended. Waits stand in line in the order in which they were begun and end in that order. The objects are used again,
/// so that waiting makes no garbage; <see cref="Turn"/> tells an old handle from a new one.
/// </summary>
sealed class PendingWait
{
    static readonly Stack<PendingWait> idle = [];
    static readonly Lock idleGate = new();
    static readonly List<(PendingWait Wait, int Turn)> frames = [], frameEnds = [], physicsSteps = [], inputs = [];

    readonly Lock gate = new();
    WaitKind kind;
    double until;
    long begun;
    Func<bool>? condition;
    Action? next;
    CancellationToken token;
    CancellationTokenRegistration registration;
    Exception? failure;
    bool over;

    /// <summary>Changes with each use of this object.</summary>
    public int Turn { get; private set; }

    public static int Count => frames.Count + frameEnds.Count + physicsSteps.Count + inputs.Count;

    public static PendingWait Begin(WaitKind kind, double until, Func<bool>? condition, CancellationToken token)
    {
        PendingWait? wait;
        lock (idleGate)
            if (!idle.TryPop(out wait)) wait = new();
        wait.kind = kind;
        wait.until = until;
        wait.condition = condition;
        wait.token = token;
        wait.begun = Time.Frame;
        if (token.IsCancellationRequested)
        {
            wait.over = true;
            return wait;
        }
        if (token.CanBeCanceled)
            wait.registration = token.UnsafeRegister(static state => ((PendingWait)state!).Cancel(), wait);
        if (MainThread.IsCurrent) wait.Join();
        else MainThread.Post(wait.Join);
        return wait;
    }

    public bool IsOver(int turn) => turn != Turn || over;

    /// <summary>Keeps what follows until the wait is over. That may have happened meanwhile when the waiting code runs on a worker thread.</summary>
    public void Then(Action continuation, int turn)
    {
        Check(turn);
        lock (gate)
            if (!over)
            {
                next = continuation;
                return;
            }
        MainThread.Post(continuation);
    }

    public void Collect(int turn)
    {
        Check(turn);
        var (error, cancelled) = (failure, token);
        Release();
        if (error != null) System.Runtime.ExceptionServices.ExceptionDispatchInfo.Throw(error);
        cancelled.ThrowIfCancellationRequested();
    }

    /// <summary>Takes the wait out of the line. The object is not used again: its condition may be the one that asks for this.</summary>
    public void Abandon(int turn)
    {
        if (turn != Turn) return;
        next = null;
        registration.Dispose();
        Turn++;
    }

    /// <summary>Ends the waits whose turn has come in this frame.</summary>
    public static void RunFrame() => Run(frames);
    public static void RunEndOfFrame() => Run(frameEnds);
    public static void RunPhysicsStep() => Run(physicsSteps);
    public static void RunInput() => Run(inputs);

    public static void Reset()
    {
        frames.Clear();
        frameEnds.Clear();
        physicsSteps.Clear();
        inputs.Clear();
    }

    static void Run(List<(PendingWait, int)> line)
    {
        int count = line.Count, kept = 0;
        for (int i = 0; i < count; i++)
        {
            var (wait, turn) = line[i];
            if (wait.Turn != turn) continue; // cancelled, and perhaps in use again
            if (wait.IsDue()) wait.End();
            else line[kept++] = (wait, turn);
        }
        line.RemoveRange(kept, count - kept);
    }

    bool IsDue()
    {
        if (over || kind is WaitKind.EndOfFrame or WaitKind.PhysicsStep or WaitKind.Input) return true;
        if (begun == Time.Frame) return false;
        const double rounding = 1e-6;
        switch (kind)
        {
            case WaitKind.Scaled: return Time.Scaled >= until - rounding;
            case WaitKind.Real: return Time.Real >= until - rounding;
            case WaitKind.Condition:
                try { return condition!(); }
                catch (Exception error)
                {
                    failure = error;
                    return true;
                }
            default: return true;
        }
    }

    void Join() => (kind switch
    {
        WaitKind.EndOfFrame => frameEnds,
        WaitKind.PhysicsStep => physicsSteps,
        WaitKind.Input => inputs,
        _ => frames,
    }).Add((this, Turn));

    /// <summary>The waiting code goes on inside the call that cancels; when that comes from another thread, with the next frame.</summary>
    void Cancel()
    {
        int turn = Turn;
        if (MainThread.IsCurrent) End();
        else MainThread.Post(() => { if (turn == Turn) End(); });
    }

    void End()
    {
        Action? go;
        lock (gate)
        {
            over = true;
            go = next;
            next = null;
        }
        if (go == null) return;
        try { go(); }
        catch (Exception error) { Log.Exception(error); }
    }

    void Check(int turn)
    {
        if (turn != Turn) throw new InvalidOperationException("A wait can be awaited only once; AsTask() makes one to keep.");
    }

    void Release()
    {
        registration.Dispose();
        registration = default;
        condition = null;
        failure = null;
        token = default;
        over = false;
        Turn++;
        lock (idleGate) idle.Push(this);
    }
}
