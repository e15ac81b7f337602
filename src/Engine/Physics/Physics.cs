using System.Numerics;
using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.DataStructures;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>What a ray met.</summary>
public readonly record struct RayHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance);

/// <summary>The bodies of all scenes, moved in equal steps on the main thread, so that a run can be repeated.</summary>
public static class Physics
{
    /// <summary>Faster bodies are cut to this many units a second; at that speed none passes a wall one unit thick.</summary>
    public const float TopSpeed = 40;

    static readonly PairFilter filter = new();
    static readonly HashSet<(Collider, Collider)> ignored = [];
    static World? world;

    public static Vector3 Gravity
    {
        get => gravity;
        set
        {
            gravity = value;
            World.Gravity = value;
        }
    }
    static Vector3 gravity = new(0, -9.81f, 0);

    internal static List<Body> Bodies { get; } = [];
    internal static List<Collider> Pillars { get; } = [];
    internal static List<Collider> Triggers { get; } = [];
    internal static Dictionary<ulong, Collider> Colliders { get; } = [];

    internal static World World
    {
        get
        {
            if (world != null) return world;
            world = new() { Gravity = gravity, BroadPhaseFilter = filter, NarrowPhaseFilter = filter };
            PairOrder.Keep(world);
            return world;
        }
    }

    /// <summary>Lets two colliders pass through each other, or collide again.</summary>
    public static void Ignore(Collider one, Collider other, bool ignore = true)
    {
        if (ignore) ignored.Add((one, other));
        else
        {
            ignored.Remove((one, other));
            ignored.Remove((other, one));
        }
    }

    /// <summary>The nearest collider on the ray, triggers included.</summary>
    public static RayHit? Raycast(Vector3 from, Vector3 direction, float length, uint layers)
    {
        Sync();
        direction = Vector3.Normalize(direction);
        RayHit? best = null;
        if (World.DynamicTree.RayCast(from, direction, length, Counts, null, out var hit, out var normal, out float distance)
            && hit is RigidBodyShape met && distance <= (best?.Distance ?? length))
            best = new(Colliders[met.ShapeId], from + direction * distance, normal, distance);
        foreach (var trigger in Triggers)
        {
            if ((layers >> trigger.Object.Layer & 1) == 0) continue;
            var (place, turn) = trigger.Pose;
            if (NarrowPhase.RayCast(trigger.Form, (JQuaternion)turn, (JVector)place, (JVector)from, (JVector)direction, out float at, out normal)
                && at <= (best?.Distance ?? length))
                best = new(trigger, from + direction * at, normal, at);
        }
        return best;

        // What has a skin is looked at here, not by its simple shape.
        bool Counts(IDynamicTreeProxy proxy)
        {
            if (proxy is not RigidBodyShape shape || !Colliders.TryGetValue(shape.ShapeId, out var collider)
                || (layers >> collider.Object.Layer & 1) == 0) return false;
            if (collider.Skin is not { } skin) return true;
            if (Matrix4x4.Invert(collider.Transform.World, out var inside)
                && skin.Meet(Vector3.Transform(from, inside), Vector3.TransformNormal(direction, inside), best?.Distance ?? length) is { } at)
                best = new(collider, from + direction * at, -direction, at);
            return false;
        }
    }

    /// <summary>Fills the buffer with solid colliders that reach into a ball and answers how many there are.</summary>
    public static int OverlapSphere(Vector3 centre, float radius, uint layers, Span<Collider> into)
    {
        Sync();
        var size = new Vector3(radius);
        near.Clear();
        World.DynamicTree.Query(near, new JBoundingBox(centre - size, centre + size));
        int count = 0;
        foreach (var proxy in near)
            if (count < into.Length && proxy is RigidBodyShape shape && Colliders.TryGetValue(shape.ShapeId, out var collider)
                && (layers >> collider.Object.Layer & 1) != 0 && (collider.ClosestPoint(centre) - centre).LengthSquared() <= radius * radius)
                into[count++] = collider;
        return count;
    }

    static readonly List<IDynamicTreeProxy> near = [];

    internal static void Overlap(Collider trigger, List<Collider> into)
    {
        var (min, max) = trigger.Bounds;
        var (place, turn) = trigger.Pose;
        near.Clear();
        World.DynamicTree.Query(near, new JBoundingBox(min, max));
        foreach (var proxy in near)
        {
            if (proxy is not RigidBodyShape shape || !Colliders.TryGetValue(shape.ShapeId, out var other)) continue;
            if (other.Body != null && other.Body == trigger.Body || !Layers.Meet(trigger.Object.Layer, other.Object.Layer)) continue;
            var (otherPlace, otherTurn) = other.Pose;
            if (NarrowPhase.Overlap(trigger.Form, other.Form, Quaternion.Inverse(turn) * otherTurn,
                Vector3.Transform(otherPlace - place, Quaternion.Inverse(turn)))) into.Add(other);
        }
    }

    internal static void Step()
    {
        if (world == null) return;
        Sync();
        foreach (var body in Bodies) body.BeforeStep();
        world.Step(Time.Step, multiThread: false);
        foreach (var body in Bodies) body.AfterStep();
        Contacts.Report();
    }

    /// <summary>Places moving bodies for the picture.</summary>
    internal static void Show(float betweenSteps)
    {
        foreach (var body in Bodies) body.Show(betweenSteps);
    }

    internal static Vector3 Limit(Vector3 velocity)
    {
        float speed = velocity.Length();
        return speed > TopSpeed ? velocity * (TopSpeed / speed) : velocity;
    }

    static void Sync()
    {
        foreach (var body in Bodies) body.Sync();
        foreach (var pillar in Pillars) pillar.Sync();
    }

    internal static void Reset()
    {
        world?.Dispose();
        world = null;
        gravity = new(0, -9.81f, 0);
        Bodies.Clear();
        Pillars.Clear();
        Triggers.Clear();
        Colliders.Clear();
        ignored.Clear();
        Contacts.Reset();
    }

    /// <summary>Which pairs meet at all, and how hard those part that began inside one another.</summary>
    sealed class PairFilter : IBroadPhaseFilter, INarrowPhaseFilter
    {
        /// <summary>Depth from which on overlapping bodies would part faster than three units a second.</summary>
        const float Deepest = .3f;

        public bool Filter(IDynamicTreeProxy a, IDynamicTreeProxy b) =>
            a is not RigidBodyShape one || b is not RigidBodyShape other
            || !Colliders.TryGetValue(one.ShapeId, out var first) || !Colliders.TryGetValue(other.ShapeId, out var second)
            || Layers.Meet(first.Object.Layer, second.Object.Layer)
            && (ignored.Count == 0 || !ignored.Contains((first, second)) && !ignored.Contains((second, first)));

        public bool Filter(RigidBodyShape a, RigidBodyShape b, ref JVector pointA, ref JVector pointB, ref JVector normal, ref float penetration)
        {
            // Fixed things push as hard as they can: a heap that lands on one toy must not press it through the floor.
            if (penetration <= Deepest || IsFixed(a) || IsFixed(b)) return true;
            var shift = (pointA - pointB) * ((penetration - Deepest) / penetration / 2);
            pointA -= shift;
            pointB += shift;
            penetration = Deepest;
            return true;
        }

        static bool IsFixed(RigidBodyShape shape) => shape.RigidBody is { MotionType: MotionType.Static };
    }
}
