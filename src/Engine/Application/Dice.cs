using System.Numerics;

namespace Engine;

/// <summary>The shared random numbers, for everything that need not repeat. A start option seeds them to make a whole run repeatable.</summary>
public static class Dice
{
    static Random random = new();

    /// <summary>Makes the numbers that follow the same in every run.</summary>
    public static void Seed(int seed) => random = new(seed);

    /// <summary>A seed for a generator of one's own, so that a seeded run repeats that one too.</summary>
    public static int NextSeed() => random.Next();

    /// <summary>From <paramref name="from"/> to just below <paramref name="below"/>.</summary>
    public static int Int(int from, int below) => random.Next(from, below);

    /// <summary>Both ends included.</summary>
    public static float Float(float from, float to) => from + (to - from) * (random.Next(1 << 24) / (float)((1 << 24) - 1));

    public static Vector2 InDisc()
    {
        var (sin, cos) = MathF.SinCos(Float(0, MathF.Tau));
        return new Vector2(cos, sin) * MathF.Sqrt(Float(0, 1));
    }

    public static Vector3 Direction()
    {
        float height = Float(-1, 1), radius = MathF.Sqrt(1 - height * height);
        var (sin, cos) = MathF.SinCos(Float(0, MathF.Tau));
        return new(cos * radius, height, sin * radius);
    }

    /// <summary>Every orientation is equally likely.</summary>
    public static Quaternion Rotation()
    {
        float share = Float(0, 1);
        var (sinA, cosA) = MathF.SinCos(Float(0, MathF.Tau));
        var (sinB, cosB) = MathF.SinCos(Float(0, MathF.Tau));
        float a = MathF.Sqrt(1 - share), b = MathF.Sqrt(share);
        return new(a * sinA, a * cosA, b * sinB, b * cosB);
    }
}
