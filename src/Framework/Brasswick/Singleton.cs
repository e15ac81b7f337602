using Engine;

namespace Brasswick.Utility;

/// <summary>One instance of T for code that runs on the main thread alone.</summary>
public abstract class Singleton<T> where T : class, new()
{
    static T? _instance;

    static Singleton() => StaticState.OnReset(ReloadDomain, outlivesRestart: true);

    public static T Instance => _instance ??= new();

    /// <summary>Forgets the instance; the next use makes another.</summary>
    protected static void ReloadDomain() => _instance = null;
}
