namespace Zanth.Module;

/// <summary>Plays when a scene comes or goes.</summary>
public interface ISceneTransition
{
    /// <param name="sceneName">The scene at the other end of the change; null for the program's first scene.</param>
    Task TransitionIn(string? sceneName);
    Task TransitionOut(string? sceneName);
}
