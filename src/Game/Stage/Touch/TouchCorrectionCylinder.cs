using System.Numerics;
using Engine;

namespace Dunnick.InGame.Touch;

/// <summary>A tube along a finger's line of sight. It finds the prop beside which a finger has touched the ground.</summary>
public sealed class TouchCorrectionCylinder : Component, IContactListener
{
    const float Radius = .8f, Length = 70;

    readonly List<Collider> colliders = [];

    public static TouchCorrectionCylinder Create(Component manager)
    {
        var tube = new CylinderCollider(Radius, Length) { IsTrigger = true, Centre = new(0, 0, Length / 2), Turn = Angles.ToRotation(90, 0, 0) };
        var cylinder = new TouchCorrectionCylinder();
        var made = new SceneObject("TouchCorrectionCylinder") { cylinder, tube };
        made.Active = false;
        made.Layer = Layers.Number("Touch");
        made.Place(manager.Object);
        return cylinder;
    }

    public void PlaceOn(Ray ray) => Transform.SetPose(ray.Origin, Angles.LookAlong(ray.Direction));

    public void Clear() => colliders.Clear();

    public void OnContactBegin(Contact contact)
    {
        if (ListenerOf(contact.Other) != null) colliders.Add(contact.Other);
    }

    public void OnContactEnd(Contact contact) => colliders.Remove(contact.Other);

    /// <summary>The listener whose surface comes nearest to the line of sight.</summary>
    public ITouchListener? Nearest()
    {
        colliders.RemoveAll(collider => !collider || !collider.IsRunning);
        var (origin, axis) = (Transform.Position, Transform.Forward);
        Collider? best = null;
        float least = float.MaxValue;
        foreach (var collider in colliders)
        {
            var way = collider.ClosestPoint(origin) - origin;
            float distance = (way - axis * Vector3.Dot(way, axis)).Length();
            if (distance < least) (best, least) = (collider, distance);
        }
        return best == null ? null : ListenerOf(best);
    }

    static ITouchListener? ListenerOf(Collider collider) => collider.Object.GetAbove<ITouchListener>();
}
