using System.Numerics;
using Engine;

namespace Dunnick.InGame.Touch;

/// <summary>A tube along a finger's line of sight. It finds the prop beside which a finger has touched the ground, or through whose hollow.</summary>
public sealed class TouchCorrectionCylinder : Component
{
    const float Radius = .8f, Length = 70;

    readonly CylinderCollider tube = new(Radius, Length) { IsTrigger = true, Centre = new(0, 0, Length / 2), Turn = Angles.ToRotation(90, 0, 0) };
    readonly List<Collider> found = [];

    /// <summary>The cylinder is asked only, so the world doesn't need to know of it.</summary>
    public static TouchCorrectionCylinder Create(Component manager)
    {
        var cylinder = new TouchCorrectionCylinder();
        var made = new SceneObject("TouchCorrectionCylinder") { cylinder, cylinder.tube };
        made.Active = false;
        made.Layer = Layers.Number("Touch");
        made.Place(manager.Object);
        return cylinder;
    }

    /// <summary>The listener whose surface comes nearest to a line of sight.</summary>
    public ITouchListener? Nearest(Ray ray, uint layers)
    {
        Transform.SetPose(ray.Origin, Angles.LookAlong(ray.Direction));
        found.Clear();
        Physics.Overlap(tube, found);
        ITouchListener? best = null;
        float least = float.MaxValue;
        foreach (var collider in found)
        {
            if ((layers >> collider.Object.Layer & 1) == 0 || collider.Object.GetAbove<ITouchListener>() is not { } listener) continue;
            var way = collider.ClosestPoint(ray.Origin) - ray.Origin;
            float distance = (way - ray.Direction * Vector3.Dot(way, ray.Direction)).Length();
            if (distance < least) (best, least) = (listener, distance);
        }
        return best;
    }
}
