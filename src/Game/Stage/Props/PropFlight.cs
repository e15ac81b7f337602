using System.Numerics;
using Engine;

namespace Dunnick.InGame.Prop;

/// <summary>The bow in which a prop flies off the field. It spins, comes near to the player half-way and lands in its own pose.</summary>
static class PropFlight
{
    /// <param name="goal">Asked every frame: goals may move.</param>
    /// <param name="size">How large it is when it lands.</param>
    /// <param name="pose">How it lies then, in degrees.</param>
    public static async Task Fly(
        Transform prop, PropMovementConfigSO movement, Func<Vector3> goal, Func<Vector3> size, Vector3 pose, CancellationToken life)
    {
        var (from, startSize, startTurn, first) = (prop.Position, prop.LocalScale, Positive(prop.LocalAngles), goal());
        var spin = movement.TotalRotationAmount;
        if (from.X > first.X) spin.Y = -spin.Y;
        spin += Shortest(startTurn, pose);

        float near = Dice.Float(movement.ControlPoint1Min, movement.ControlPoint1Max);
        float far = Dice.Float(movement.ControlPoint2Min, movement.ControlPoint2Max);
        float side = Dice.Float(0, 1) > .5f ? 1 : -1;
        Vector3 least = movement.CurveRangeMin, most = movement.CurveRangeMax;
        var bend = new Vector3(side * Dice.Float(least.X, most.X), Dice.Float(least.Y, most.Y), Dice.Float(least.Z, most.Z));
        var control1 = Vector3.Lerp(from, first, Math.Clamp(MathF.Min(near, far), 0, 1)) + bend;
        var control2 = Vector3.Lerp(from, first, Math.Clamp(MathF.Max(near, far), 0, 1)) + bend;

        for (float timer = 0; timer < movement.Duration;)
        {
            timer += Time.Delta;
            float share = MathF.Min(timer / movement.Duration, 1);
            prop.Position = Bezier(from, control1, control2, goal(), movement.PathCurve.At(share));
            prop.LocalAngles = startTurn + spin * Math.Clamp(share / movement.RotationFinishRatio, 0, 1);
            prop.LocalScale = Size(movement, startSize, size(), share);
            await Wait.NextFrame(life);
        }
    }

    static Vector3 Size(PropMovementConfigSO movement, Vector3 start, Vector3 end, float share)
    {
        var peak = movement.PeakScale * start;
        return share < .5f
            ? Vector3.Lerp(start * movement.StartScale, peak, movement.ScaleCurve.At(share * 2))
            : Vector3.Lerp(peak, end, movement.ScaleCurve.At(share * 2 - 1));
    }

    static Vector3 Bezier(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float t)
    {
        float u = 1 - t;
        return u * u * u * a + 3 * u * u * t * b + 3 * u * t * t * c + t * t * t * d;
    }

    static Vector3 Positive(Vector3 degrees) => degrees - new Vector3(360) * Floor(degrees / 360);

    /// <summary>The shortest turn from one rotation to another, on each axis.</summary>
    static Vector3 Shortest(Vector3 from, Vector3 to)
    {
        var way = Positive(to - from);
        return new(way.X > 180 ? way.X - 360 : way.X, way.Y > 180 ? way.Y - 360 : way.Y, way.Z > 180 ? way.Z - 360 : way.Z);
    }

    static Vector3 Floor(Vector3 v) => new(MathF.Floor(v.X), MathF.Floor(v.Y), MathF.Floor(v.Z));
}
