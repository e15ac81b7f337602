using System.Numerics;

namespace Dunnick.HoleBattle;

/// <summary>Groups of toys to furnish towns with, each around its middle. Several names, with blanks between them, take turns.</summary>
static class Groups
{
    public static IEnumerable<Spot> One(string toy, float yaw = 0) => [new(toy, default, yaw)];

    /// <summary>The group a little aside.</summary>
    public static IEnumerable<Spot> At(this IEnumerable<Spot> group, float x, float z) =>
        group.Select(spot => spot with { Place = spot.Place + new Vector3(x, 0, z) });

    /// <summary>All looking outwards.</summary>
    public static IEnumerable<Spot> Ring(string toys, float radius, int count)
    {
        string[] kinds = toys.Split(' ');
        return from i in Enumerable.Range(0, count)
               let way = i * MathF.Tau / count
               select new Spot(kinds[i % kinds.Length], radius * new Vector3(MathF.Sin(way), 0, MathF.Cos(way)), way * 180 / MathF.PI);
    }

    public static IEnumerable<Spot> Rows(string toys, int columns, int rows, float step, float yaw = 0)
    {
        string[] kinds = toys.Split(' ');
        return from row in Enumerable.Range(0, rows)
               from column in Enumerable.Range(0, columns)
               select new Spot(kinds[(row + column) % kinds.Length],
                   new Vector3(column - (columns - 1) / 2f, 0, row - (rows - 1) / 2f) * step, yaw);
    }

    /// <summary>Layers of bricks, each a row narrower than the one below.</summary>
    public static IEnumerable<Spot> Pyramid(string toys, int width, float step = 1.04f)
    {
        string[] kinds = toys.Split(' ');
        return from layer in Enumerable.Range(0, width)
               from row in Enumerable.Range(0, width - layer)
               from column in Enumerable.Range(0, width - layer)
               let first = (layer + 1 - width) / 2f
               select new Spot(kinds[(layer + row + column) % kinds.Length],
                   new((first + column) * step, layer * step, (first + row) * step), 0);
    }

    /// <summary>Set up like pins.</summary>
    public static IEnumerable<Spot> Triangle(string toy, int rows, float step) =>
        from row in Enumerable.Range(0, rows)
        from i in Enumerable.Range(0, row + 1)
        select new Spot(toy, new Vector3(i - row / 2f, 0, (row - (rows - 1) / 2f) * .87f) * step, 0);

    /// <summary>Winds outwards from its middle.</summary>
    public static IEnumerable<Spot> Spiral(string toys, int count, float step)
    {
        string[] kinds = toys.Split(' ');
        float way = MathF.Tau / 2;
        for (int i = 0; i < count; i++)
        {
            float radius = step * 1.1f * way / MathF.Tau;
            yield return new(kinds[i % kinds.Length], radius * new Vector3(MathF.Sin(way), 0, MathF.Cos(way)), way * 180 / MathF.PI);
            way += step / radius;
        }
    }

    /// <summary>A picture laid out in toys, the far row first; each kind is drawn with the first letter of its name.</summary>
    public static IEnumerable<Spot> Picture(string toys, float step, params string[] lines) =>
        from row in Enumerable.Range(0, lines.Length)
        from column in Enumerable.Range(0, lines[row].Length)
        where lines[row][column] is not (' ' or '.')
        select new Spot(toys.Split(' ').First(toy => char.ToLowerInvariant(toy[0]) == lines[row][column]),
            new Vector3(column - (lines[row].Length - 1) / 2f, 0, (lines.Length - 1) / 2f - row) * step, 0);

    // ---- figures that move --------------------------------------------------------------------------------------------

    /// <summary>A ring that turns, its toys nose to tail.</summary>
    public static PropPatternData Carousel(
        string toy, float across, float gap, eRotSpeedType speed = eRotSpeedType.NORMAL, bool isClockwise = true) =>
        Moved(toy, speed, isClockwise) with
        {
            type = (int)ePatternType.CIRCLE,
            sz = new(across, 0, 0),
            sp = new(gap, 0, 0),
            lc = 1,
            rot = new(0, isClockwise ? 90 : -90, 0),
            mvType = (int)eMoveType.ROTATE,
        };

    /// <summary>Toys that walk around a block, one behind the other.</summary>
    public static PropPatternData Parade(string toy, float width, float depth, float gap, eRotSpeedType speed = eRotSpeedType.NORMAL) =>
        Moved(toy, speed, isClockwise: true) with
        {
            type = (int)ePatternType.RECT,
            sz = new(width, 0, depth),
            sp = new(gap, 0, gap),
            mvType = (int)eMoveType.RAIL,
        };

    static PropPatternData Moved(string toy, eRotSpeedType speed, bool isClockwise) =>
        new() { pId = toy, mv = 1, mvspdType = (int)speed, mvdir = isClockwise ? 1 : 0 };
}
