using Engine;

namespace Brasswick.Utility;

/// <summary>A component that is made on first use and survives scene changes. The first one stays.</summary>
public abstract class SingletonForGameObject<T> : Component where T : SingletonForGameObject<T>, new()
{
    public static T? singletonInstance;

    static SingletonForGameObject() => StaticState.OnReset(ReloadDomain, outlivesRestart: true);

    public static T Instance => singletonInstance ??= SceneObject.Create("Object").Add<T>();

    /// <summary>Destroys the object of the registered component at the end of the frame.</summary>
    public void Release()
    {
        if (singletonInstance) singletonInstance.Object.Destroy();
    }

    protected static void ReloadDomain() => singletonInstance = null;

    protected virtual void BrasswickAwake() { }
    protected virtual void BrasswickOnDestroy() { }

    protected sealed override void OnCreate()
    {
        singletonInstance ??= (T)this;
        singletonInstance.BrasswickAwake();
        singletonInstance.Object.KeepAcrossScenes();
    }

    protected sealed override void OnDestroy()
    {
        ReloadDomain();
        BrasswickOnDestroy();
    }
}
