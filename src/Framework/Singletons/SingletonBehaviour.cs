using Engine;

namespace Zanth.Pattern;

/// <summary>What all component managers share. They override the <c>OnFire…</c> hooks and leave the engine's callbacks alone.</summary>
public abstract class SingletonBehaviour : Component
{
    static SingletonBehaviour() => StaticState.OnReset(() => IsLock = false, outlivesRestart: true);

    /// <summary>While true no component manager is created by being asked for: the soft restart is taking the old ones down.</summary>
    public static bool IsLock { get; set; }

    protected override void OnCreate() => OnFireAwake();
    protected override void OnPause(bool paused) => OnFireApplicationPause(paused);
    protected override void OnDestroy() => OnFireDestroy();
    protected override void OnQuit() => OnFireApplicationQuit();

    protected virtual void OnFireAwake() { }
    protected virtual void OnFireApplicationPause(bool pauseStatus) { }
    protected virtual void OnFireDestroy() { }
    protected virtual void OnFireApplicationQuit() { }
}
