using System.Numerics;

namespace Content.Props.Glyphs;

/// <summary>A fat line with round ends through the given points, as a brush would draw it.</summary>
readonly record struct Stroke(Vector2[] Path, float Half)
{
    public float Distance(Vector2 p)
    {
        float nearest = float.MaxValue;
        for (int i = 0; i + 1 < Path.Length; i++)
        {
            Vector2 edge = Path[i + 1] - Path[i], q = p - Path[i];
            float along = Math.Clamp(Vector2.Dot(q, edge) / edge.LengthSquared(), 0, 1);
            nearest = MathF.Min(nearest, (q - edge * along).LengthSquared());
        }
        return MathF.Sqrt(nearest) - Half;
    }
}
