namespace Engine;

/// <summary>
/// A list of listeners. An equal listener is held once; one that was added for a single time goes after its call. Listeners may add and remove
/// during a dispatch: it runs over those that were there when it began. One that was added with a life leaves by itself when that ends.
/// </summary>
public abstract class RelayBase<TListener> : IRelay where TListener : Delegate
{
    readonly List<(TListener Listener, bool Once, CancellationTokenRegistration Leaving)> listeners = [];

    public int Count => listeners.Count;

    IEnumerable<Delegate> IRelay.Listeners => listeners.Select(entry => entry.Listener);

    /// <summary>False when it was there already.</summary>
    public bool Add(TListener listener) => Add(listener, once: false);

    /// <summary>Listens until <paramref name="life"/> ends: <c>relay.Add(Redraw, Life)</c>.</summary>
    public bool Add(TListener listener, CancellationToken life) => Add(listener, once: false, life);

    public bool AddOnce(TListener listener, CancellationToken life = default) => Add(listener, once: true, life);

    public bool Remove(TListener listener)
    {
        int at = Find(listener);
        if (at < 0) return false;
        listeners[at].Leaving.Dispose();
        listeners.RemoveAt(at);
        return true;
    }

    public void RemoveAll()
    {
        foreach (var (_, _, leaving) in listeners) leaving.Dispose();
        listeners.Clear();
    }

    private protected void ForEach<TState>(TState state, Action<TListener, TState> call)
    {
        int count = listeners.Count;
        if (count == 0) return;
        var now = System.Buffers.ArrayPool<(TListener Listener, bool Once, CancellationTokenRegistration Leaving)>.Shared.Rent(count);
        listeners.CopyTo(now);
        for (int i = 0; i < count; i++)
        {
            var (listener, once, _) = now[i];
            if (once) Remove(listener);
            try { call(listener, state); }
            catch (Exception error) { Log.Exception(error, listener.Target); }
        }
        System.Buffers.ArrayPool<(TListener, bool, CancellationTokenRegistration)>.Shared.Return(now, clearArray: true);
    }

    bool Add(TListener listener, bool once, CancellationToken life = default)
    {
        if (life.IsCancellationRequested || Find(listener) >= 0) return false;
        listeners.Add((listener, once, life.Register(() => Remove(listener))));
        return true;
    }

    int Find(TListener listener)
    {
        for (int i = 0; i < listeners.Count; i++)
            if (listeners[i].Listener.Equals(listener)) return i;
        return -1;
    }
}

/// <summary>Any relay, for tools that ask who listens.</summary>
interface IRelay
{
    IEnumerable<Delegate> Listeners { get; }
}

/// <inheritdoc/>
public sealed class Relay : RelayBase<Action>
{
    public void Dispatch() => ForEach(0, static (listener, _) => listener());
}

/// <inheritdoc/>
public sealed class Relay<T> : RelayBase<Action<T>>
{
    public void Dispatch(T value) => ForEach(value, static (listener, given) => listener(given));
}
