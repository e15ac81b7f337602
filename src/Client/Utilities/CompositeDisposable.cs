namespace Brasswick.gRPC;

/// <summary>Handles that are released together when their owner shuts down.</summary>
public sealed class CompositeDisposable : IDisposable
{
    readonly List<IDisposable> _disposables = [];
    readonly Lock _lock = new();
    bool _isDisposed;

    /// <summary>Keeps a handle. After the release it is neither kept nor released.</summary>
    public void Add(IDisposable disposable)
    {
        lock (_lock)
            if (!_isDisposed)
                _disposables.Add(disposable);
    }

    public void Dispose()
    {
        lock (_lock)
        {
            if (_isDisposed) return;
            foreach (var disposable in _disposables) disposable.Dispose();
            _disposables.Clear();
            _isDisposed = true;
        }
    }
}
