using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// The thread the game runs on. Work posted here, also what an <c>await</c> brings back from elsewhere, runs in the frame's order, once a frame.
/// </summary>
public sealed class MainThread : SynchronizationContext
{
    static readonly Lock gate = new();
    static MainThread context = new();
    static int id;
    static List<(SendOrPostCallback Work, object? State)> posted = [], running = [];

    MainThread() { }

    public static bool IsCurrent => Environment.CurrentManagedThreadId == id;

    /// <summary>Makes the calling thread the main thread.</summary>
    internal static void Claim()
    {
        id = Environment.CurrentManagedThreadId;
        SetSynchronizationContext(context);
    }

    /// <summary>Runs the work in the next frame's turn, from whatever thread.</summary>
    public static void Post(Action work) => context.Post(static state => ((Action)state!)(), work);

    public override void Post(SendOrPostCallback work, object? state)
    {
        lock (gate)
            if (this == context) posted.Add((work, state));
    }

    public override void Send(SendOrPostCallback work, object? state)
    {
        if (IsCurrent)
        {
            work(state);
            return;
        }
        using var done = new ManualResetEventSlim();
        Exception? failure = null;
        Post(_ =>
        {
            try { work(state); }
            catch (Exception error) { failure = error; }
            done.Set();
        }, null);
        done.Wait();
        if (failure != null) System.Runtime.ExceptionServices.ExceptionDispatchInfo.Throw(failure);
    }

    public override SynchronizationContext CreateCopy() => this;

    /// <summary>Runs what was posted until now, and answers whether that was anything; what is posted meanwhile waits for the next frame.</summary>
    internal static bool RunPosted()
    {
        lock (gate) (posted, running) = (running, posted);
        foreach (var (work, state) in running)
            try { work(state); }
            catch (Exception error) { Log.Exception(error); }
        bool any = running.Count > 0;
        running.Clear();
        return any;
    }

    /// <summary>What was begun before now never comes back: an answer that is late for one test is no other's business.</summary>
    internal static void Reset()
    {
        lock (gate)
        {
            posted.Clear();
            context = new();
        }
        Claim();
    }

    /// <summary><c>await MainThread.Switch()</c>: what follows runs on the main thread, at once when it already does.</summary>
    public static SwitchAwaitable Switch() => default;

    /// <summary>The way to the main thread; awaited at once, never kept.</summary>
    public readonly struct SwitchAwaitable : ICriticalNotifyCompletion
    {
        public SwitchAwaitable GetAwaiter() => this;
        public bool IsCompleted => IsCurrent;
        public void GetResult() { }
        public void OnCompleted(Action next) => MainThread.Post(next);
        public void UnsafeOnCompleted(Action next) => MainThread.Post(next);
    }
}
