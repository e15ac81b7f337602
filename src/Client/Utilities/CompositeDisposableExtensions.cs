namespace Brasswick.gRPC;

/// <summary>Hands a subscription to whoever will end it.</summary>
public static class CompositeDisposableExtensions
{
    public static void AddTo(this IDisposable disposable, CompositeDisposable manager)
    {
        ArgumentNullException.ThrowIfNull(disposable);
        ArgumentNullException.ThrowIfNull(manager);
        manager.Add(disposable);
    }
}
