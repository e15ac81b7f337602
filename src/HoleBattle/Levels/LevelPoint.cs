using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>A place, or a box that stands on it, where special toys may appear.</summary>
sealed class LevelPoint(LevelPointData data, Vector3 place)
{
    const float LeastHeight = 1;

    /// <summary>Medium, large or very large, drawn once for each point.</summary>
    static readonly float[] sizes = [1.5f, 2, 2.5f];

    readonly float size = sizes[Dice.Int(0, sizes.Length)];

    public Vector3 Place => place;
    public eLevelPointType Type => data.t;
    public bool IsFirstPriority => data.fp;
    public bool IsDynamic => data.dy;

    public float GetPropScale() => size;

    public Vector3 GetSpawnPoint()
    {
        if (!data.rd) return place;
        Vector3 half = data.s / 2, middle = place + half.Y * Vector3.UnitY;
        float x = Dice.Float(middle.X - half.X, middle.X + half.X), y = MathF.Max(Dice.Float(middle.Y - half.Y, middle.Y + half.Y), LeastHeight);
        return new(x, y, Dice.Float(middle.Z - half.Z, middle.Z + half.Z));
    }

    /// <summary>Degrees; what falls out of a box is turned anyhow.</summary>
    public Vector3 GetSpawnAngles() => data.rd ? new(Dice.Float(0, 360), Dice.Float(0, 360), Dice.Float(0, 360)) : default;
}
