using Engine;
using Zanth.Module;

/// <summary>No popup of the start outlives its scene.</summary>
sealed class SplashSceneHandler : Component, ISceneHandler
{
    public void OnEnterStart() { }
    public void OnEnterDone() { }
    public void OnExit() => PopupManager.DestroyAll();
}
