/*
 * Builds ready-made tweens that move, scale, turn or bounce a transform. Each method gives a Tween
 * its target, a way to read the starting value and a way to write the mixed one; the Tween
 * constructor registers it, so it runs without another call. The start is read when movement
 * begins, after any delay.
 */
using System.Numerics;

namespace Engine;

/// <summary>The usual movements of objects.</summary>
public static class TransformTweens
{
    public static Tween MoveTo(this Transform self, Vector3 to, float seconds) =>
        Tween.Value(self, () => self.Position, at => self.Position = at, to, seconds);

    public static Tween MoveLocalTo(this Transform self, Vector3 to, float seconds) =>
        Tween.Value(self, () => self.LocalPosition, at => self.LocalPosition = at, to, seconds);

    /// <summary>
    /// Each write takes the current position and replaces X alone, so a tween of Y can run
    /// alongside.
    /// </summary>
    public static Tween MoveLocalXTo(this Transform self, float to, float seconds) =>
        Tween.Value(self, () => self.LocalPosition.X, x => self.LocalPosition = self.LocalPosition with { X = x }, to, seconds);

    public static Tween MoveLocalYTo(this Transform self, float to, float seconds) =>
        Tween.Value(self, () => self.LocalPosition.Y, y => self.LocalPosition = self.LocalPosition with { Y = y }, to, seconds);

    public static Tween ScaleTo(this Transform self, float to, float seconds) => self.ScaleTo(new Vector3(to), seconds);

    public static Tween ScaleTo(this Transform self, Vector3 to, float seconds) =>
        Tween.Value(self, () => self.LocalScale, size => self.LocalScale = size, to, seconds);

    /// <summary>Turns the shortest way.</summary>
    public static Tween TurnTo(this Transform self, Quaternion to, float seconds)
    {
        Quaternion from = default;
        return new(self, seconds, () => from = self.LocalRotation, t => self.LocalRotation = Extend(from, to, t));
    }

    /// <summary>Turns by these degrees about each axis, also past 360.</summary>
    public static Tween TurnBy(this Transform self, Vector3 degrees, float seconds)
    {
        Vector3 from = default;
        // Works on angles because a quaternion would lose whole turns: with 720 degrees, t = 0.5
        // stands 360 past the start.
        return new(self, seconds, () => from = self.LocalAngles, t => self.LocalAngles = from + degrees * t);
    }

    /// <summary>Jumps in arcs of the given height and lands exactly on the goal.</summary>
    public static Tween JumpTo(this Transform self, Vector3 to, float height, int jumps, float seconds)
    {
        Vector3 from = default;
        return new(self, seconds, () => from = self.Position, t =>
        {
            // With 2 jumps, t = 0.25 gives hop 0.5 and the full height, t = 0.5 gives hop 0. From
            // 1 on there is no arc, so an overshooting ease doesn't lift the object.
            float hop = t >= 1 ? 0 : t * jumps % 1;
            self.Position = Vector3.Lerp(from, to, t) + Vector3.UnitY * (4 * height * hop * (1 - hop));
        });
    }

    /// <summary>A spherical mixture that an overshooting ease may carry past its end.</summary>
    static Quaternion Extend(Quaternion from, Quaternion to, float share)
    {
        var way = Quaternion.Normalize(to * Quaternion.Inverse(from));
        // A quaternion and its negative are the same rotation; W >= 0 picks the turn of at most
        // 180 degrees.
        if (way.W < 0) way = -way;
        float half = MathF.Acos(Math.Clamp(way.W, -1, 1)), sin = MathF.Sin(half);
        // Start and goal nearly coincide, so dividing by sin would give no usable axis.
        if (sin < 1e-4f) return share < 1 ? from : to;
        var axis = new Vector3(way.X, way.Y, way.Z) / sin;
        return Quaternion.Normalize(Quaternion.CreateFromAxisAngle(axis, 2 * half * share) * from);
    }
}
