using System.Runtime.CompilerServices;

namespace Brasswick.Coroutine;

/// <summary><c>await BrasswickTask.Yield()</c>: goes on in the next frame.</summary>
public static class BrasswickTask
{
    public static YieldAwaitable Yield() => default;

    /// <summary>Never complete at once.</summary>
    public readonly struct YieldAwaitable
    {
        public Awaiter GetAwaiter() => default;

        /// <summary>Resumes the waiting code with the callbacks of the next frame.</summary>
        public readonly struct Awaiter : ICriticalNotifyCompletion
        {
            public bool IsCompleted => false;
            public void GetResult() { }
            public void OnCompleted(Action continuation) => CoroutineUtils.CallNextFrame(continuation);
            public void UnsafeOnCompleted(Action continuation) => CoroutineUtils.CallNextFrame(continuation);
        }
    }
}
