using System.Numerics;
using System.Runtime.CompilerServices;

namespace Content.Modelling;

/// <summary>
/// The distance to a flat figure with straight edges. Several loops make holes, as in the letter B.
/// Exact distances go into a table of 96 × 96 places when they are first asked for; afterwards a look-up costs the same for any figure.
/// </summary>
public sealed class Outline
{
    const int Cells = 96;
    const float Margin = .12f;

    readonly Vector2[] starts, ends;
    readonly float[] table = new float[(Cells + 1) * (Cells + 1)];
    readonly Vector2 origin, perCell;

    public Vector2 Low { get; }
    public Vector2 High { get; }
    public Vector2 Centre => (Low + High) / 2;
    public float Reach { get; }

    public Outline(params Vector2[][] loops) : this(loops, closed: true) { }

    /// <summary>A half profile for turning: open towards the axis x = 0.</summary>
    public static Outline OfProfile(Vector2[] profile) => new([profile], closed: false);

    Outline(Vector2[][] loops, bool closed)
    {
        var sides = loops
            .SelectMany(loop => loop.SkipLast(closed ? 0 : 1).Select((from, i) => (From: from, To: loop[(i + 1) % loop.Length])))
            .Where(side => (side.To - side.From).LengthSquared() > 1e-9f)
            .ToArray();
        starts = Array.ConvertAll(sides, side => side.From);
        ends = Array.ConvertAll(sides, side => side.To);
        Low = loops.SelectMany(q => q).Aggregate(Vector2.Min);
        High = loops.SelectMany(q => q).Aggregate(Vector2.Max);
        Reach = loops.SelectMany(q => q).Max(q => (q - Centre).Length());

        var margin = (High - Low) * Margin;
        origin = Low - margin;
        if (!closed) origin.X = 0;
        perCell = (High + margin - origin) / Cells;
        Array.Fill(table, float.NaN);
    }

    [MethodImpl(Speed.Hot)]
    public float Distance(Vector2 p)
    {
        var place = (p - origin) / perCell;
        var near = Vector2.Clamp(place, Vector2.Zero, new(Cells - .001f));
        int x = (int)near.X, y = (int)near.Y, i = y * (Cells + 1) + x;
        float u = near.X - x, v = near.Y - y;
        float lower = float.Lerp(Known(i), Known(i + 1), u), upper = float.Lerp(Known(i + Cells + 1), Known(i + Cells + 2), u);
        float distance = float.Lerp(lower, upper, v);
        if (near == place) return distance;
        var beyond = (place - near) * perCell;
        return MathF.Sqrt(distance * distance + beyond.LengthSquared());
    }

    [MethodImpl(Speed.Hot)]
    float Known(int i)
    {
        float distance = table[i];
        return float.IsNaN(distance) ? table[i] = Exact(origin + new Vector2(i % (Cells + 1), i / (Cells + 1)) * perCell) : distance;
    }

    [MethodImpl(Speed.Hot)]
    float Exact(Vector2 p)
    {
        float nearest = float.MaxValue;
        bool inside = false;
        for (int i = 0; i < starts.Length; i++)
        {
            Vector2 edge = ends[i] - starts[i], q = p - starts[i];
            float along = Math.Clamp(Vector2.Dot(q, edge) / edge.LengthSquared(), 0, 1);
            nearest = MathF.Min(nearest, (q - edge * along).LengthSquared());
            // Compared with the corners themselves: a difference would be rounded, and a row through a corner would flip.
            if (p.Y >= starts[i].Y != p.Y >= ends[i].Y && q.X < edge.X * q.Y / edge.Y) inside = !inside;
        }
        return inside ? -MathF.Sqrt(nearest) : MathF.Sqrt(nearest);
    }
}
