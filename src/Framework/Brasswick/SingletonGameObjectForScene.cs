using Engine;

namespace Brasswick.Utility;

/// <summary>A component that a scene brings along. The newest one wins.</summary>
public abstract class SingletonGameObjectForScene<T> : Component where T : SingletonGameObjectForScene<T>
{
    static SingletonGameObjectForScene() => StaticState.OnReset(() => Instance = null, outlivesRestart: true);

    public static T? Instance { get; private set; }

    protected virtual void BrasswickAwake() { }
    protected virtual void BrasswickOnDestroy() { }

    protected sealed override void OnCreate()
    {
        if (Instance) Instance.Destroy();
        Instance = (T)this;
        BrasswickAwake();
    }

    protected sealed override void OnDestroy()
    {
        if (Instance != this) return;
        BrasswickOnDestroy();
        Instance = null;
    }
}
