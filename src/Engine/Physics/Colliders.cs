using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>A ball. With uneven scale the largest side counts.</summary>
public sealed class SphereCollider(float radius) : Collider
{
    public float Radius { get; } = radius;
    private protected override RigidBodyShape MakeForm(Vector3 scale) => new SphereShape(Radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)));
}

/// <summary>A box given by its full side lengths.</summary>
public sealed class BoxCollider(Vector3 size) : Collider
{
    public Vector3 Size { get; } = size;
    private protected override RigidBodyShape MakeForm(Vector3 scale) => new BoxShape(Size * scale);
}

/// <summary>A standing capsule; the length is that of its straight part.</summary>
public sealed class CapsuleCollider(float radius, float length) : Collider
{
    public float Radius { get; } = radius;
    public float Length { get; } = length;
    private protected override RigidBodyShape MakeForm(Vector3 scale) => new CapsuleShape(Radius * MathF.Max(scale.X, scale.Z), Length * scale.Y);
}

/// <summary>A standing cylinder.</summary>
public sealed class CylinderCollider(float radius, float height) : Collider
{
    public float Radius { get; } = radius;
    public float Height { get; } = height;
    private protected override RigidBodyShape MakeForm(Vector3 scale) => new CylinderShape(Height * scale.Y, Radius * MathF.Max(scale.X, scale.Z));
}

/// <summary>The tight skin around a few points.</summary>
public sealed class HullCollider(Vector3[] points) : Collider
{
    public Vector3[] Points { get; } = points;
    private protected override RigidBodyShape MakeForm(Vector3 scale) => new PointCloudShape(Points.Select(point => (JVector)(point * scale)));
}
