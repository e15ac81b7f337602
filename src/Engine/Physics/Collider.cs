using System.Numerics;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>
/// A solid or a trigger of some shape. It belongs to the nearest <see cref="Engine.Body"/> on its object or above; without one it stands fixed.
/// </summary>
public abstract class Collider : Component
{
    RigidBodyShape? shape;
    RigidBody? pillar;
    Vector3 shapeScale;
    Matrix4x4 written;
    PhysicsMaterial material = PhysicsMaterial.Default;

    /// <summary>Middle of the shape on its object.</summary>
    public Vector3 Centre { get; init; }

    /// <summary>How the shape is turned on its object.</summary>
    public Quaternion Turn { get; init; } = Quaternion.Identity;

    /// <summary>A trigger reports what it overlaps and pushes nothing.</summary>
    public bool IsTrigger { get; init; }

    /// <summary>What rays meet instead of the simple shape that pushes and is pushed; in the object's own axes.</summary>
    public Skin? Skin { get; init; }

    public PhysicsMaterial Material
    {
        get => material;
        set
        {
            material = value;
            ApplyMaterial();
        }
    }

    /// <summary>The body that moves this collider.</summary>
    public Body? Body => Object.GetAbove<Body>();

    /// <summary>The upright box around the shape as it stands now.</summary>
    public (Vector3 Min, Vector3 Max) Bounds
    {
        get
        {
            var (place, turn) = Pose;
            Form.CalculateBoundingBox(turn, place, out var box);
            return (box.Min, box.Max);
        }
    }

    /// <summary>The point of the shape nearest to a given one; that one itself when it lies inside.</summary>
    public Vector3 ClosestPoint(Vector3 to)
    {
        var (place, turn) = Pose;
        JVector target = to;
        JQuaternion upright = JQuaternion.Identity, own = turn;
        JVector ownPlace = place;
        return NarrowPhase.Distance(SupportPrimitives.CreatePoint(), Form, upright, own, target, ownPlace, out _, out var nearest, out _, out float gap)
            && gap > 0 ? nearest : to;
    }

    /// <summary>The bare form around its own middle, in world size.</summary>
    private protected abstract RigidBodyShape MakeForm(Vector3 scale);

    /// <summary>Contacts that have begun and not ended.</summary>
    internal List<Collider> Touching { get; } = [];

    internal List<IContactListener> Listeners { get; } = [];

    internal RigidBodyShape? Shape => shape;

    internal (Vector3 Place, Quaternion Turn) Pose => (Transform.ToWorld(Centre), Transform.Rotation * Turn);

    internal RigidBodyShape Form
    {
        get
        {
            var scale = Vector3.Abs(Transform.Scale);
            if (form != null && formScale == scale) return form;
            formScale = scale;
            return form = MakeForm(scale);
        }
    }

    RigidBodyShape? form;
    Vector3 formScale;

    protected sealed override void OnEnable() => Join();

    protected sealed override void OnDisable()
    {
        Contacts.EndAll(this);
        Leave();
    }

    /// <summary>Enters the world: as a trigger, as a part of its body, or as a pillar of its own.</summary>
    internal void Join()
    {
        if (shape != null || Physics.Triggers.Contains(this)) return;
        if (IsTrigger)
        {
            Physics.Triggers.Add(this);
            return;
        }
        var body = Body;
        if (body is { Rigid: null }) return; // it fetches its colliders when it is switched on
        shapeScale = Transform.Scale;
        written = Transform.World;
        if (body != null)
        {
            Matrix4x4.Invert(Matrix4x4.CreateFromQuaternion(body.Transform.Rotation) * Matrix4x4.CreateTranslation(body.Transform.Position), out var toBody);
            var (place, turn) = Pose;
            shape = Placed(Vector3.Transform(place, toBody), Quaternion.Inverse(body.Transform.Rotation) * turn);
            Physics.Colliders[shape.ShapeId] = this;
            body.Rigid!.AddShape(shape, MassInertiaUpdateMode.Preserve);
            body.ShapesChanged();
        }
        else
        {
            shape = Placed(default, Quaternion.Identity);
            Physics.Colliders[shape.ShapeId] = this;
            pillar = Physics.World.CreateRigidBody();
            pillar.MotionType = MotionType.Static;
            pillar.AddShape(shape, MassInertiaUpdateMode.Preserve);
            PlacePillar();
            Physics.Pillars.Add(this);
        }
        ApplyMaterial();
    }

    internal void Leave()
    {
        Physics.Triggers.Remove(this);
        if (shape == null) return;
        Physics.Colliders.Remove(shape.ShapeId);
        if (pillar != null)
        {
            Physics.Pillars.Remove(this);
            Physics.World.Remove(pillar);
            pillar = null;
        }
        else if (shape.RigidBody is { } owner)
        {
            owner.SetActivationState(true);
            owner.RemoveShape(shape, MassInertiaUpdateMode.Preserve);
        }
        shape = null;
        form = null;
    }

    /// <summary>Follows what code did to the object since the last step.</summary>
    internal void Sync()
    {
        if (pillar != null && Transform.World != written)
        {
            written = Transform.World;
            PlacePillar();
        }
        if (shape == null || Transform.Scale == shapeScale) return;
        Leave();
        Join();
        Contacts.Check(this);
    }

    void PlacePillar()
    {
        var (place, turn) = Pose;
        pillar!.Position = place;
        pillar.Orientation = turn;
        shape!.UpdateWorldBoundingBox();
    }

    RigidBodyShape Placed(Vector3 at, Quaternion turn)
    {
        var bare = Form;
        return at == default && turn.IsIdentity ? bare : new TransformedShape(bare, at, JMatrix.CreateFromQuaternion(turn));
    }

    void ApplyMaterial()
    {
        if (shape?.RigidBody is not { } owner) return;
        owner.Friction = material.Friction;
        owner.Restitution = material.Bounce;
    }

    /// <summary>Who wants to hear of contacts: components here and beside the body. Looked up at each begin, so late comers hear too.</summary>
    internal void FindListeners()
    {
        Listeners.Clear();
        Collect(Object);
        if (Body is { } body && body.Object != Object) Collect(body.Object);

        void Collect(SceneObject from)
        {
            for (int i = 0; i < from.Components.Count; i++)
                if (from.Components[i] is IContactListener listener) Listeners.Add(listener);
        }
    }
}
