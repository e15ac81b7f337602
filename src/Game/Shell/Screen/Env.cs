using Engine;

namespace Dunnick.Common;

/// <summary>A place with its camera and its light, switched on and off as one. Lobby and stage are never both on.</summary>
public sealed class Env : Component
{
    public static Env? Current { get; set; }

    public required Camera MainCamera { get; init; }
    public Lighting MainLight => MainCamera.Lighting;

    public void Activate()
    {
        Object.Active = true;
        Current = this;
    }

    public void Deactivate()
    {
        Object.Active = false;
        if (Current == this) Current = null;
    }

    protected override void OnDestroy()
    {
        if (Current == this) Current = null;
    }
}
