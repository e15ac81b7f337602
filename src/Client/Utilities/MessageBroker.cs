using Engine;

namespace Brasswick.gRPC;

/// <summary>Carries messages between parts that do not know each other, by the type they are published as.</summary>
public sealed class MessageBroker
{
    readonly Dictionary<Type, List<Delegate>> _subscribers = [];

    // Held during delivery. A handler may publish or subscribe again: the lock lets its own thread in.
    readonly Lock _lock = new();

    static MessageBroker() => StaticState.OnReset(ReloadDomain, outlivesRestart: true);

    public static MessageBroker Default { get; } = new();

    /// <summary>Calls the subscribers in the order in which they came. One that fails ends the delivery.</summary>
    public void Publish<T>(T message)
    {
        ArgumentNullException.ThrowIfNull(message);
        lock (_lock)
        {
            if (!_subscribers.TryGetValue(typeof(T), out var handlers)) return;
            foreach (var handler in handlers.ToArray()) ((Action<T>)handler)(message);
        }
    }

    public IDisposable Subscribe<T>(Action<T> action)
    {
        ArgumentNullException.ThrowIfNull(action);
        lock (_lock)
        {
            if (!_subscribers.TryGetValue(typeof(T), out var handlers)) _subscribers[typeof(T)] = handlers = [];
            handlers.Add(action);
        }
        return new UnSubscriber<T>(this, action);
    }

    static void ReloadDomain()
    {
        lock (Default._lock) Default._subscribers.Clear();
    }

    void Unsubscribe(Type type, Delegate action)
    {
        lock (_lock)
            if (_subscribers.TryGetValue(type, out var handlers) && handlers.Remove(action) && handlers.Count == 0)
                _subscribers.Remove(type);
    }

    sealed class UnSubscriber<T>(MessageBroker broker, Action<T> action) : IDisposable
    {
        public void Dispose() => broker.Unsubscribe(typeof(T), action);
    }
}
