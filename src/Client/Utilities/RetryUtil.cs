using Brasswick.gRPC;
using Engine;

/// <summary>Asks again, with growing pauses, until an answer is accepted. A request that throws is not repeated.</summary>
public static class RetryUtil
{
    sealed class BackoffStrategy(float initialDelay, float maxDelay, float multiplier)
    {
        /// <summary>Seconds to wait after so many refused answers.</summary>
        public float GetDelay(int retryCount) => (float)Math.Min(Math.Pow(multiplier, retryCount - 1) * initialDelay, maxDelay);
    }

    static readonly BackoffStrategy Backoff = new(1, 5, 1.5f);

    // ---- until the server reports no error --------------------------------------------------------------------------

    public static Task<TResponse> RetryRequest<TResponse>(Func<Task<TResponse>> requestFunc, Action? errorAction = null)
        where TResponse : IGrpcMessageResponse, new() => Repeat(requestFunc, answer => answer.IsError, errorAction);

    public static Task<TResponse> RetryRequest<T, TResponse>(Func<T, Task<TResponse>> requestFunc, T param1)
        where TResponse : IGrpcMessageResponse, new() => RetryRequest(() => requestFunc(param1));

    public static Task<TResponse> RetryRequest<T1, T2, TResponse>(Func<T1, T2, Task<TResponse>> requestFunc, T1 param1, T2 param2)
        where TResponse : IGrpcMessageResponse, new() => RetryRequest(() => requestFunc(param1, param2));

    public static Task<TResponse> RetryRequest<T1, T2, T3, TResponse>(Func<T1, T2, T3, Task<TResponse>> requestFunc, T1 param1, T2 param2, T3 param3)
        where TResponse : IGrpcMessageResponse, new() => RetryRequest(() => requestFunc(param1, param2, param3));

    // ---- until there is an answer -----------------------------------------------------------------------------------

    public static Task<TResponse> RetryRequestWithNull<TResponse>(Func<Task<TResponse?>> requestFunc) where TResponse : class =>
        Repeat(requestFunc, answer => answer is null, null)!;

    public static Task<TResponse> RetryRequestWithNull<T1, TResponse>(Func<T1, Task<TResponse?>> requestFunc, T1 param1, Action? errorAction)
        where TResponse : class => Repeat(() => requestFunc(param1), answer => answer is null, errorAction)!;

    public static Task<TResponse> RetryRequestWithNull<T1, T2, TResponse>(Func<T1, T2, Task<TResponse?>> requestFunc, T1 param1, T2 param2)
        where TResponse : class => RetryRequestWithNull(() => requestFunc(param1, param2));

    /// <summary>Until the text holds something.</summary>
    public static Task<string> RetryRequestWithEmptyString<T1, T2>(Func<T1, T2, Task<string?>> requestFunc, T1 param1, T2 param2, Action? errorAction) =>
        Repeat(() => requestFunc(param1, param2), string.IsNullOrEmpty, errorAction)!;

    static async Task<TAnswer> Repeat<TAnswer>(Func<Task<TAnswer>> request, Func<TAnswer, bool> isRefused, Action? errorAction)
    {
        for (var refused = 0; ;)
        {
            var answer = await request();
            if (!isRefused(answer)) return answer;
            errorAction?.Invoke();
            await Wait.Seconds(Backoff.GetDelay(++refused));
        }
    }
}
