using Engine;

/// <summary>Small helpers around awaited work.</summary>
public static class AwaitableExtensions
{
    /// <summary>Goes on in the first frame in which the condition holds; at once when it does already.</summary>
    public static async Task WaitUntil(Func<bool> predicate, CancellationToken token = default)
    {
        while (!predicate()) await Engine.Wait.NextFrame(token);
    }

    /// <summary>The loaded asset, or null when there is none.</summary>
    public static Task<TObject?> Wait<TObject>(this AssetHandle<TObject> handle) where TObject : class => handle.AsTask();

    public static async Task Wait(this SceneLoad load) => await load;

    /// <summary>For a routine that has to wait for the work.</summary>
    public static AwaitableYielder AsYieldInstruction(this Task awaitable) => new(awaitable);

    /// <inheritdoc cref="AsYieldInstruction"/>
    public static AwaitableYielder<T> AsYieldInstruction<T>(this Task<T> awaitable) => new(awaitable);

    /// <summary>Lets the work run on by itself. Whatever ends it early, a cancellation too, goes to the log.</summary>
    public static async void Forget(this Task awaitable)
    {
        try { await awaitable; }
        catch (Exception error) { Log.Exception(error); }
    }
}
