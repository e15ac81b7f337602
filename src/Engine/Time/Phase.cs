namespace Engine;

/// <summary>
/// Something that happens again and again, one after another: a visit, a flight, a countdown. Whatever belongs to one waits with its token.
/// </summary>
public sealed class Phase
{
    CancellationTokenSource running = new();

    public Phase() => Token = running.Token;

    /// <summary>Ends with the phase that runs.</summary>
    public CancellationToken Token { get; private set; }

    /// <summary>Ends what runs, and begins the next.</summary>
    /// <param name="within">What it can't outlive.</param>
    public CancellationToken Begin(CancellationToken within = default)
    {
        End();
        running = CancellationTokenSource.CreateLinkedTokenSource(within);
        return Token = running.Token;
    }

    public void End()
    {
        if (Token.IsCancellationRequested) return;
        var ending = running; // who hears of the end may begin the next
        ending.Cancel();
        ending.Dispose();
    }
}
