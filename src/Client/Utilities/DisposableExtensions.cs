namespace Brasswick.gRPC;

/// <summary>Ties a handle to a cancellation.</summary>
public static class DisposableExtensions
{
    public static void AddTo(this IDisposable disposable, CancellationToken token) => token.Register(disposable.Dispose);
}
