using System.Numerics;

namespace Engine;

/// <summary>Rotations as degrees about the three axes, applied in the order z, x, y.</summary>
public static class Angles
{
    const float Degree = MathF.PI / 180;

    public static Quaternion ToRotation(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * Degree, degrees.X * Degree, degrees.Z * Degree);

    public static Quaternion ToRotation(float x, float y, float z) => ToRotation(new Vector3(x, y, z));

    /// <summary>Forward along a direction, which needs no length of one.</summary>
    public static Quaternion LookAlong(Vector3 direction)
    {
        float yaw = MathF.Atan2(direction.X, direction.Z), pitch = -MathF.Atan2(direction.Y, new Vector2(direction.X, direction.Z).Length());
        return Quaternion.CreateFromYawPitchRoll(yaw, pitch, 0);
    }

    public static Vector3 From(Quaternion q)
    {
        float sinX = Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1);
        if (MathF.Abs(sinX) > .99999f) // looking straight up or down: z and y turn about one axis, y takes it all
            return new(MathF.CopySign(90, sinX), 2 * MathF.Atan2(q.Y, q.W) / Degree, 0);
        return new(
            MathF.Asin(sinX) / Degree,
            MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y)) / Degree,
            MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z)) / Degree);
    }
}
