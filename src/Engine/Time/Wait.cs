using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// Waits that end on the main thread: <c>await Wait.Seconds(0.5f, token)</c>. A wait begun in one frame ends in the next at the earliest,
/// also one of no seconds; the end of the frame and the physics step end at their next moment. A condition that already holds costs no frame.
/// </summary>
public static class Wait
{
    public static WaitAwaitable NextFrame(CancellationToken token = default) => Begin(WaitKind.Frame, token);
    public static WaitAwaitable EndOfFrame(CancellationToken token = default) => Begin(WaitKind.EndOfFrame, token);
    public static WaitAwaitable PhysicsStep(CancellationToken token = default) => Begin(WaitKind.PhysicsStep, token);

    /// <summary>The moment before touches and keys are delivered, when everything lies where the window's present size has put it.</summary>
    internal static WaitAwaitable Input() => Begin(WaitKind.Input, default);

    /// <summary>Seconds of game time, which pauses and slows with <see cref="Time.Scale"/>.</summary>
    public static WaitAwaitable Seconds(float seconds, CancellationToken token = default) =>
        Begin(WaitKind.Scaled, token, Time.Scaled + seconds);

    public static WaitAwaitable RealSeconds(float seconds, CancellationToken token = default) =>
        Begin(WaitKind.Real, token, Time.Real + seconds);

    public static WaitAwaitable Until(Func<bool> condition, CancellationToken token = default) =>
        !token.IsCancellationRequested && condition() ? default : Begin(WaitKind.Condition, token, condition: condition);

    public static WaitAwaitable While(Func<bool> condition, CancellationToken token = default) => Until(() => !condition(), token);

    static WaitAwaitable Begin(WaitKind kind, CancellationToken token, double until = 0, Func<bool>? condition = null) =>
        new(PendingWait.Begin(kind, until, condition, token));
}

/// <summary>What <see cref="Wait"/> returns: awaited once, at once. Use <see cref="AsTask"/> to keep it or to combine several.</summary>
public readonly struct WaitAwaitable : ICriticalNotifyCompletion
{
    readonly PendingWait? wait;
    readonly int turn;

    internal WaitAwaitable(PendingWait wait)
    {
        this.wait = wait;
        turn = wait.Turn;
    }

    public WaitAwaitable GetAwaiter() => this;
    public bool IsCompleted => wait == null || wait.IsOver(turn);
    public void GetResult() => wait?.Collect(turn);
    public void OnCompleted(Action next) => wait!.Then(next, turn);
    public void UnsafeOnCompleted(Action next) => wait!.Then(next, turn);

    /// <summary>Nobody waits any more: conditions are not asked again.</summary>
    internal void Abandon() => wait?.Abandon(turn);

    public async Task AsTask() => await this;
}
