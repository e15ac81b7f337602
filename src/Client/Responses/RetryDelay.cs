namespace Brasswick.gRPC;

/// <summary>The growing pause between attempts: 8, 16, 32 … 32768 milliseconds.</summary>
public sealed class RetryDelay
{
    public int Milliseconds { get; private set; }

    public int Next() => Milliseconds = Milliseconds == 0 ? 8 : Milliseconds < 30000 ? Milliseconds * 2 : Milliseconds;

    public Engine.WaitAwaitable Wait(CancellationToken token) => Engine.Wait.RealSeconds(Next() / 1000f, token);

    public void Reset() => Milliseconds = 0;
}
