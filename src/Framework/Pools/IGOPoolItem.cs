using Engine;

namespace Zanth.Module;

/// <summary>The component of a pooled object that is told how it fares.</summary>
public interface IGOPoolItem
{
    string Name { get; }
    SceneObject GO { get; }

    /// <summary>The pool that handed it out last.</summary>
    GOPoolData? PoolData { get; set; }

    void OnGetItem();
    void OnReleaseItem();
    void OnDestroyItem();
}
