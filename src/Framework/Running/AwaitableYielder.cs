using Engine;

/// <summary>Lets a routine wait for awaited work. Failed work ends the wait like any other.</summary>
public class AwaitableYielder(Task awaitable) : CustomWait
{
    public override bool KeepWaiting => !awaitable.IsCompleted;
}

/// <inheritdoc/>
public sealed class AwaitableYielder<T>(Task<T> awaitable) : AwaitableYielder(awaitable)
{
    readonly Task<T> awaitable = awaitable;

    /// <summary>What the work came to, empty until then; throws what it failed with.</summary>
    public T? Result => awaitable.IsCompleted ? awaitable.GetAwaiter().GetResult() : default;
}
