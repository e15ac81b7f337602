using System.Numerics;

namespace Engine;

/// <summary>An upright box in space that just holds something.</summary>
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    public Vector3 Centre => (Min + Max) / 2;
    public Vector3 Size => Max - Min;

    public static Bounds Around(ReadOnlySpan<Vector3> points)
    {
        if (points.IsEmpty) return default;
        Vector3 min = points[0], max = min;
        foreach (var point in points) (min, max) = (Vector3.Min(min, point), Vector3.Max(max, point));
        return new(min, max);
    }

    public bool Contains(Vector3 point) => Vector3.Clamp(point, Min, Max) == point;

    public Bounds Join(Bounds other) => new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    /// <summary>The upright box around this one after it has been moved, turned and scaled.</summary>
    public Bounds Moved(in Matrix4x4 pose)
    {
        var half = Size / 2;
        var centre = Vector3.Transform(Centre, pose);
        var reach = Vector3.Abs(new(pose.M11, pose.M12, pose.M13)) * half.X + Vector3.Abs(new(pose.M21, pose.M22, pose.M23)) * half.Y
            + Vector3.Abs(new(pose.M31, pose.M32, pose.M33)) * half.Z;
        return new(centre - reach, centre + reach);
    }

    /// <summary>The radius around its centre, in a pose.</summary>
    internal float Reach(in Matrix4x4 pose)
    {
        float x = new Vector3(pose.M11, pose.M12, pose.M13).LengthSquared(), y = new Vector3(pose.M21, pose.M22, pose.M23).LengthSquared(),
            z = new Vector3(pose.M31, pose.M32, pose.M33).LengthSquared();
        return Size.Length() / 2 * MathF.Sqrt(MathF.Max(x, MathF.Max(y, z)));
    }
}
