using Engine;
using Zanth.Module;

/// <summary>No popup outlives its scene, also when the director changes it.</summary>
abstract class ShellSceneHandler : Component, ISceneHandler
{
    public void OnExit() => PopupManager.DestroyAll();
}

sealed class SplashSceneHandler : ShellSceneHandler;

sealed class LobbySceneHandler : ShellSceneHandler;

sealed class InGameSceneHandler : ShellSceneHandler;
