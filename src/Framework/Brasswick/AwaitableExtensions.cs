namespace Brasswick.Utility;

/// <summary>The maker's helpers around awaited work.</summary>
public static class AwaitableExtensions
{
    public static void Forget(this Task awaitable) => global::AwaitableExtensions.Forget(awaitable);

    /// <summary>Hands the result over once it is there. Failed work gives the empty value, without a log entry.</summary>
    /// <remarks>
    /// Write the type of a lambda's argument. A lambda that would take a task as well goes to the task's own method of this name, which calls it
    /// on another thread.
    /// </remarks>
    public static void ContinueWith<T>(this Task<T> awaitable, Action<T?>? callback) =>
        ContinueWith(awaitable, static (result, call) => call?.Invoke(result), callback);

    /// <inheritdoc cref="ContinueWith{T}"/>
    public static async void ContinueWith<T, TState>(this Task<T> awaitable, Action<T?, TState>? callback, TState state)
    {
        T? result = default;
        try { result = await awaitable; }
        catch (Exception) { }
        callback?.Invoke(result, state);
    }
}
