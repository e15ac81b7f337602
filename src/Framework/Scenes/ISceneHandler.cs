namespace Zanth.Module;

/// <summary>Told when its scene is entered and left. It sits on a root object, like the other parts a scene plays in a change.</summary>
public interface ISceneHandler
{
    /// <summary>How far the scene is with its own preparations; at 1 the loading screen goes.</summary>
    float Progress => 1;

    void OnEnterStart() { }
    void OnEnterDone() { }
    void OnExit() { }
}
