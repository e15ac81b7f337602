using Engine;

namespace Zanth.Module;

/// <summary>Switches its object on when it is taken and off when it comes back.</summary>
public class GOPoolItem : Component, IGOPoolItem
{
    public string Name => this ? Object.Name : "";
    public SceneObject GO => Object;
    public GOPoolData? PoolData { get; set; }

    public virtual void OnGetItem() => Object.Active = true;
    public virtual void OnReleaseItem() => Object.Active = false;
    public virtual void OnDestroyItem() { }
}
