using System.Runtime.CompilerServices;
using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;

namespace Engine;

/// <summary>
/// Lets the world look for contacts pair by pair in the order in which the shapes were made. By itself it takes them as they lie in a hash table,
/// which differs each time the program is started, and with the order of contacts every heap falls differently.
/// </summary>
static class PairOrder
{
    static readonly Comparison<(RigidBodyShape First, RigidBodyShape Second)> byAge = static (a, b) =>
        a.First.ShapeId != b.First.ShapeId ? a.First.ShapeId.CompareTo(b.First.ShapeId) : a.Second.ShapeId.CompareTo(b.Second.ShapeId);

    public static void Keep(World world)
    {
        ref var search = ref LookForContact(world);
        var look = search;
        search = static (_, _) => { }; // the world goes through its table again and finds nothing

        List<(RigidBodyShape First, RigidBodyShape Second)> pairs = [];
        Action<IDynamicTreeProxy, IDynamicTreeProxy> note = (one, other) =>
        {
            if (one is RigidBodyShape a && other is RigidBodyShape b) pairs.Add(a.ShapeId < b.ShapeId ? (a, b) : (b, a));
        };
        world.PreStep += _ =>
        {
            pairs.Clear();
            world.DynamicTree.EnumerateOverlaps(note);
            pairs.Sort(byAge);
            foreach (var (first, second) in pairs) look(first, second);
        };
    }

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "detect")]
    static extern ref Action<IDynamicTreeProxy, IDynamicTreeProxy> LookForContact(World world);
}
