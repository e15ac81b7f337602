using Engine;

namespace Zanth.Pattern;

/// <summary>Base of the plain managers: one instance of T, created on first use from any thread. It lives on through a soft restart.</summary>
public abstract class Singleton<T> where T : Singleton<T>, new()
{
    static readonly Lock Lock = new();
    protected static volatile T? _inst;

    static Singleton() => StaticState.OnReset(() => _inst = null, outlivesRestart: true);

    public static T Inst
    {
        get
        {
            if (_inst is { } instance) return instance;
            lock (Lock) return _inst ??= new T();
        }
    }

    /// <summary>Whether the instance exists; never creates it.</summary>
    public static bool IsCreated() => _inst is not null;
}
