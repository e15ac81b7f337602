namespace Brasswick.Utility;

/// <summary>Makes awaitable work out of what is there already.</summary>
public static class AwaitableUtility
{
    public static Task<TResult> FromResult<TResult>(TResult result) => Task.FromResult(result);
}
