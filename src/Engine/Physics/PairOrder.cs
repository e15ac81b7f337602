using System.Runtime.CompilerServices;
using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;

namespace Engine;

/// <summary>
/// Lets the world look for contacts pair by pair in the order in which the shapes were made. By itself it takes them as they lie in a hash table,
/// which differs each time the program is started, and with the order of contacts every heap falls differently.
/// </summary>
sealed class PairOrder
{
    static readonly Comparison<(RigidBodyShape First, RigidBodyShape Second)> byAge = static (a, b) =>
        a.First.ShapeId != b.First.ShapeId ? a.First.ShapeId.CompareTo(b.First.ShapeId) : a.Second.ShapeId.CompareTo(b.Second.ShapeId);

    readonly List<(RigidBodyShape First, RigidBodyShape Second)> pairs = [];

    public PairOrder(World world)
    {
        var look = LookForContact(world);
        Action<IDynamicTreeProxy, IDynamicTreeProxy> note = Note;
        world.PreStep += _ =>
        {
            pairs.Clear();
            world.DynamicTree.EnumerateOverlaps(note);
            pairs.Sort(byAge);
            foreach (var (first, second) in pairs) look(first, second);
            IsDone = true;
        };
        world.PostStep += _ => IsDone = false;
    }

    /// <summary>From here on the world's own search in this step finds nothing new.</summary>
    public bool IsDone { get; private set; }

    void Note(IDynamicTreeProxy one, IDynamicTreeProxy other)
    {
        if (one is RigidBodyShape a && other is RigidBodyShape b) pairs.Add(a.ShapeId < b.ShapeId ? (a, b) : (b, a));
    }

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "detect")]
    static extern ref Action<IDynamicTreeProxy, IDynamicTreeProxy> LookForContact(World world);
}
