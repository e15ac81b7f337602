using System.Numerics;

namespace Engine;

/// <summary>Where an object is: its pose below its parent, and its place among its siblings. x is right, y up, z away from the viewer.</summary>
public class Transform : Component
{
    readonly List<Transform> children = [];
    Vector3 position, scale = Vector3.One;
    Quaternion rotation = Quaternion.Identity;
    Matrix4x4 world;
    bool stale = true;

    public Transform? Parent { get; private set; }

    /// <summary>In drawing order, the last on top.</summary>
    public IReadOnlyList<Transform> Children => children;

    // ---- pose below the parent ------------------------------------------------------------------------------------

    public Vector3 LocalPosition { get => position; set { position = value; Moved(); } }
    public Quaternion LocalRotation { get => rotation; set { rotation = value; Moved(); } }
    public Vector3 LocalScale { get => scale; set { scale = value; Moved(); } }

    /// <summary>Degrees, applied in the order z, x, y.</summary>
    public Vector3 LocalAngles { get => Angles.From(rotation); set => LocalRotation = Angles.ToRotation(value); }

    // ---- pose in the world ----------------------------------------------------------------------------------------

    public Matrix4x4 World
    {
        get
        {
            if (!stale) return world;
            world = Local * (Parent?.World ?? Matrix4x4.Identity);
            stale = false;
            return world;
        }
    }

    /// <summary>The pose as a matrix below the parent.</summary>
    public Matrix4x4 Local =>
        Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(rotation) * Matrix4x4.CreateTranslation(position + Offset);

    /// <summary>What a layout adds to the position.</summary>
    private protected virtual Vector3 Offset => default;

    public Vector3 Position
    {
        get => World.Translation;
        set => LocalPosition = (Parent?.ToLocal(value) ?? value) - Offset;
    }

    public Quaternion Rotation
    {
        get => Parent == null ? rotation : Parent.Rotation * rotation;
        set => LocalRotation = Parent == null ? value : Quaternion.Inverse(Parent.Rotation) * value;
    }

    /// <summary>The product of the scales on the way to the root; exact as long as no ancestor is both turned and stretched.</summary>
    public Vector3 Scale => Parent == null ? scale : Parent.Scale * scale;

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);
    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, World);

    public Vector3 ToLocal(Vector3 point) => Matrix4x4.Invert(World, out var back) ? Vector3.Transform(point, back) : default;

    public void SetPose(Vector3 newPosition, Quaternion newRotation)
    {
        Position = newPosition;
        Rotation = newRotation;
    }

    /// <summary>The pose as it is drawn: a falling body is shown between its last two physics steps.</summary>
    public Matrix4x4 Shown => ShownPose ?? (Parent == null ? World : Local * Parent.Shown);

    internal Matrix4x4? ShownPose { get; set; }

    // ---- hierarchy ------------------------------------------------------------------------------------------------

    public void SetParent(Transform? to, bool keepWorldPose = true)
    {
        if (to == Parent) return;
        for (var above = to; above != null; above = above.Parent)
            if (above == this) throw new InvalidOperationException($"{Object.Name} can't go below itself.");
        var (oldPosition, oldRotation, oldScale) = keepWorldPose ? (Position, Rotation, Scale) : default;
        var scene = to == null ? Object.Scene : to.Object.Scene;

        if (Parent != null) Leave();
        else Object.Scene?.Forget(Object);
        Parent = to;
        to?.children.Add(this);
        Moved();
        if (keepWorldPose)
        {
            Position = oldPosition;
            Rotation = oldRotation;
            LocalScale = to == null ? oldScale : oldScale / NotZero(to.Scale);
        }
        if (to == null) scene?.Add(Object);
        else Object.Enter(scene);
        to?.ChildrenChanged();
    }

    internal void Leave()
    {
        var old = Parent;
        old?.children.Remove(this);
        Parent = null;
        old?.ChildrenChanged();
    }

    public int SiblingIndex
    {
        get => Parent?.children.IndexOf(this) ?? Object.Scene?.IndexOf(Object) ?? 0;
        set
        {
            if (Parent == null)
            {
                Object.Scene?.Move(Object, value);
                return;
            }
            Parent.children.Remove(this);
            Parent.children.Insert(Math.Clamp(value, 0, Parent.children.Count), this);
            Parent.ChildrenChanged();
        }
    }

    public void MoveToFront() => SiblingIndex = int.MaxValue;
    public void MoveToBack() => SiblingIndex = 0;

    /// <summary>The descendant at a path of names separated by "/".</summary>
    public Transform? Find(string path)
    {
        var at = this;
        foreach (string name in path.Split('/'))
        {
            at = at.children.Find(child => child.Object.Name == name);
            if (at == null) return null;
        }
        return at;
    }

    private protected virtual void ChildrenChanged() { }

    /// <summary>Everything below a stale pose is stale already, so a thing that moves often costs little.</summary>
    private protected void Moved()
    {
        if (stale) return;
        stale = true;
        for (int i = 0; i < children.Count; i++) children[i].Moved();
    }

    static Vector3 NotZero(Vector3 v) => new(v.X == 0 ? 1 : v.X, v.Y == 0 ? 1 : v.Y, v.Z == 0 ? 1 : v.Z);
}
