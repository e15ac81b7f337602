namespace Engine;

/// <summary>A point of a <see cref="Curve"/> with its slopes before and after.</summary>
public readonly record struct Key(float Time, float Value, float In = 0, float Out = 0);

/// <summary>A smooth line through keys. Outside them it keeps its end values.</summary>
public sealed class Curve(params Key[] keys)
{
    public static Curve Linear { get; } = new(new(0, 0, 1, 1), new(1, 1, 1, 1));
    public static Curve EaseInOut { get; } = new(new Key(0, 0), new Key(1, 1));

    /// <summary>A line that comes to rest at each point: good for authored motion.</summary>
    public static Curve Through(params (float Time, float Value)[] points) =>
        new(Array.ConvertAll(points, point => new Key(point.Time, point.Value)));

    public float At(float time)
    {
        if (keys.Length == 0) return 0;
        if (time <= keys[0].Time) return keys[0].Value;
        for (int i = 1; i < keys.Length; i++)
        {
            var (from, to) = (keys[i - 1], keys[i]);
            if (time >= to.Time) continue;
            float span = to.Time - from.Time, t = (time - from.Time) / span, square = t * t, cube = square * t;
            return (2 * cube - 3 * square + 1) * from.Value + (cube - 2 * square + t) * span * from.Out
                + (3 * square - 2 * cube) * to.Value + (cube - square) * span * to.In;
        }
        return keys[^1].Value;
    }
}
