using System.Numerics;
using Engine;

namespace Dunnick.InGame.Touch;

/// <summary>A tube along a finger's line of sight. It finds the prop beside which a finger has touched the ground, or through whose hollow.</summary>
public sealed class TouchCorrectionCylinder : Component
{
    const float Radius = .5f, Length = 70, Nearer = .001f;
    const int Steps = 4;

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
            float distance = Distance(ray, collider);
            if (distance < least) (best, least) = (listener, distance);
        }
        return best;
    }

    /// <summary>How far a line of sight passes by. Of two things through whose hollows it goes, the nearer one counts as closer.</summary>
    static float Distance(Ray ray, Collider collider)
    {
        var (min, max) = collider.Bounds;
        Vector3 onLine = Along((min + max) / 2), onThing = default;
        for (int i = 0; i < Steps; i++)
        {
            if (i > 0) onLine = Along(onThing);
            onThing = collider.ClosestPoint(onLine);
        }
        return Vector3.Distance(onLine, onThing) + Vector3.Distance(ray.Origin, onLine) * Nearer;

        Vector3 Along(Vector3 point) => ray.At(Vector3.Dot(point - ray.Origin, ray.Direction));
    }
}
