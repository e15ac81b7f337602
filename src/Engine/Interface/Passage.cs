using System.Numerics;

namespace Engine;

/// <summary>Lets touches on its widget through to one other widget alone. Whatever else lies behind it, the scene too, gets none of them.</summary>
public sealed class Passage(UIRect target) : Component
{
    internal bool IsOver(Vector2 pixel) => target && ((UIRect)Transform).Contains(pixel);

    internal bool Leads(SceneObject? hit)
    {
        for (; hit != null; hit = hit.Parent)
            if (hit == target.Object) return true;
        return false;
    }
}
