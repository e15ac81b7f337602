using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>Where one toy of a figure stands, seen from the figure's middle.</summary>
/// <param name="IsMoving">Goes along when the figure moves.</param>
readonly record struct PatternPlace(Vector3 Position, Quaternion Rotation, bool IsMoving);

/// <summary>The figure of a pattern: rows, rings or a triangle, in layers, full or its outline only.</summary>
/// <param name="half">Half the sides of the toy's box.</param>
sealed class PatternLayout(PropPatternData pattern, Vector3 half)
{
    /// <summary>How far a triangle's layers lean towards its middle. Levels were drawn with this value.</summary>
    const float TriangleMiddle = -.3333f;

    /// <summary>So much of a step may be missing.</summary>
    const float Hair = 1e-4f;

    readonly List<PatternPlace> places = [];
    readonly Vector3 pitch = 2 * half + pattern.sp;
    readonly Quaternion turn = Angles.ToRotation(pattern.rot);

    bool IsPyramid => pattern.py == 1;
    bool IsFull => pattern.fill == 1 || IsPyramid;
    bool LooksAtMiddle => pattern.lc is 1 or 2;

    /// <summary>The number of the top layer, counted from 0.</summary>
    int Top => Count(pattern.sz.Y, pitch.Y);

    public static IReadOnlyList<PatternPlace> Of(PropPatternData pattern, Vector3 half)
    {
        var layout = new PatternLayout(pattern, half);
        switch ((ePatternType)pattern.type)
        {
            case ePatternType.RECT: layout.Rectangle(); break;
            case ePatternType.CIRCLE: layout.Rings(); break;
            case ePatternType.TRIANGLE: layout.Triangle(); break;
            case ePatternType.SINGLE: layout.places.Add(new(default, Quaternion.Identity, false)); break;
        }
        return layout.places;
    }

    /// <summary>How many steps fit into a length, however it was rounded. Where a step has no size, nothing fits.</summary>
    static int Count(float length, float step) => step == 0 ? -1 : (int)MathF.Floor(length / step + Hair);

    /// <summary>The share of the way from the first to the last of a row.</summary>
    static float Share(int number, int last) => last > 0 ? (float)number / last : 0;

    /// <summary>The size of a layer: pyramids end in a single toy.</summary>
    float Narrowed(int layer) => !IsPyramid ? 1 : layer == Top ? 0 : 1 - Share(layer, Top);

    // ---- rows and triangles -------------------------------------------------------------------------------------------

    void Rectangle()
    {
        for (int layer = 0; layer <= Top; layer++)
        {
            var (width, depth) = (pattern.sz.X * Narrowed(layer), pattern.sz.Z * Narrowed(layer));
            int columns = Count(width, pitch.X), rows = Count(depth, pitch.Z);
            for (int column = 0; column <= columns; column++)
                for (int row = 0; row <= rows; row++)
                    if (IsFull || column == 0 || column == columns || row == 0 || row == rows)
                        Add(width * (Share(column, columns) - .5f), layer, depth * (Share(row, rows) - .5f));
        }
        Face();
    }

    /// <summary>The triangle's tip points away from the viewer.</summary>
    void Triangle()
    {
        for (int layer = 0; layer <= Top; layer++)
        {
            var (width, depth) = (pattern.sz.X * Narrowed(layer), pattern.sz.Z * Narrowed(layer));
            float lean = IsPyramid ? -pattern.sz.Z * (.5f + TriangleMiddle) * Share(layer, Top) : 0;
            int rows = Count(depth, pitch.Z);
            for (int row = 0; row <= rows; row++)
            {
                float length = rows > 0 ? width * (1 - Share(row, rows)) : 0, start = width * Share(row, rows) / 2;
                int columns = Count(length, pitch.X);
                for (int column = 0; column <= columns; column++)
                    if (IsFull || row == 0 || row == rows || column == 0 || column == columns)
                        Add(start + length * Share(column, columns) - width / 2, layer, lean + depth * (Share(row, rows) - .5f));
            }
        }
        Face();
    }

    void Add(float x, int layer, float z) => places.Add(new(new(x, pitch.Y * layer, z), turn, true));

    /// <summary>Turns all to the middle of what stands there, or away from it.</summary>
    void Face()
    {
        if (!LooksAtMiddle || places.Count == 0) return;
        var middle = places.Aggregate(Vector3.Zero, (sum, place) => sum + place.Position) / places.Count;
        for (int i = 0; i < places.Count; i++)
            places[i] = places[i] with { Rotation = Towards(pattern.lc == 2 ? places[i].Position - middle : middle - places[i].Position) * turn };
    }

    static Quaternion Towards(Vector3 way) => Angles.ToRotation(0, MathF.Atan2(way.X, way.Z) * 180 / MathF.PI, 0);

    // ---- rings --------------------------------------------------------------------------------------------------------

    void Rings()
    {
        float radius = pattern.sz.X / 2;
        for (int layer = 0; layer <= Top; layer++)
        {
            float outer = radius * Narrowed(layer);
            if (Ring(outer, layer) <= 1 || !IsFull) continue;
            float step = pitch.X - pattern.sp.X + pattern.sp.Z, inner = outer;
            if (step <= 0) continue;
            while (Ring(inner -= step, layer) > 0) { }
        }
    }

    /// <summary>Answers how many stand on it; where there is room for none, one stands in the middle.</summary>
    int Ring(float radius, int layer)
    {
        float height = pitch.Y * layer;
        int count = Count(MathF.Tau * radius, pitch.X);
        if (count == 0) places.Add(new(new(0, height, 0), Quaternion.Identity, false));
        for (int i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / count);
            Vector3 outwards = new(cos, 0, sin);
            // On a ring the plain facing looks outwards, unlike in a row.
            var rotation = LooksAtMiddle ? turn * Towards(pattern.lc == 2 ? -outwards : outwards) : turn;
            places.Add(new(outwards * radius + Vector3.UnitY * height, rotation, true));
        }
        return count;
    }
}

enum ePatternType
{
    RECT = 1,
    CIRCLE = 2,
    TRIANGLE = 3,
    SINGLE = 4,
}
