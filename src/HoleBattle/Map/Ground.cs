using System.Numerics;
using Content.Scenery;

namespace Dunnick.HoleBattle;

/// <summary>The floor of a level, tile by tile. It may have any shape.</summary>
sealed class Ground
{
    public const float Tile = 2;

    /// <summary>Where a neighbour lies, and how something is turned that stands on that edge and looks at the tile.</summary>
    static readonly (int X, int Z, float Yaw)[] sides = [(0, 1, 180), (1, 0, -90), (0, -1, 0), (-1, 0, 90)];

    static readonly (int X, int Z)[] corners = [(-1, -1), (-1, 1), (1, -1), (1, 1)];

    readonly HashSet<(int X, int Z)> cells;
    readonly (int X, int Z) least, most;

    public Ground(Level level) : this(level.themeId, level.mapData.tiles.SelectMany(tile => tile.p)) { }

    public Ground(eLevelTheme theme, IEnumerable<Vector3> tiles)
    {
        Theme = TileDatabase.Inst.GetThemeInfo(theme)!.look;
        cells = [.. tiles.Select(CellOf)];
        least = (cells.Min(cell => cell.X), cells.Min(cell => cell.Z));
        most = (cells.Max(cell => cell.X), cells.Max(cell => cell.Z));
    }

    public TownTheme Theme { get; }

    /// <summary>The corners of everything, x and z.</summary>
    public Vector2 Low => new Vector2(least.X - .5f, least.Z - .5f) * Tile;
    public Vector2 High => new Vector2(most.X + .5f, most.Z + .5f) * Tile;

    /// <summary>The middles of all tiles.</summary>
    public IEnumerable<Vector3> Places => cells.Select(PlaceOf);

    /// <summary>The middle of each edge where the floor ends.</summary>
    public IEnumerable<(Vector3 Place, float Yaw)> Edges =>
        from cell in cells
        from side in sides
        where !cells.Contains((cell.X + side.X, cell.Z + side.Z))
        select (PlaceOf(cell) + new Vector3(side.X, 0, side.Z) * (Tile / 2), side.Yaw);

    /// <summary>The corners that stick out, and which way.</summary>
    public IEnumerable<(Vector3 Place, Vector3 Out)> Corners =>
        from cell in cells
        from corner in corners
        where !cells.Contains((cell.X + corner.X, cell.Z)) && !cells.Contains((cell.X, cell.Z + corner.Z))
        let way = new Vector3(corner.X, 0, corner.Z)
        select (PlaceOf(cell) + way * (Tile / 2), way);

    /// <summary>The tiles that are missing right beside the floor: nothing gets there.</summary>
    public IEnumerable<Vector3> Beyond =>
        (from cell in cells
         from x in (int[])[-1, 0, 1]
         from z in (int[])[-1, 0, 1]
         let beside = (cell.X + x, cell.Z + z)
         where !cells.Contains(beside)
         select PlaceOf(beside)).Distinct();

    /// <summary>Every place around the town, as far as one can see.</summary>
    public IEnumerable<Vector3> Land
    {
        get
        {
            const int far = 20;
            for (int x = least.X - far; x <= most.X + far; x++)
                for (int z = least.Z - far; z <= most.Z + far; z++)
                    if (!cells.Contains((x, z))) yield return PlaceOf((x, z));
        }
    }

    /// <summary>How far away from the player the floor goes in a strip around this x.</summary>
    public float FarEdge(float x, float half) =>
        cells.Where(cell => MathF.Abs(cell.X * Tile - x) < half + Tile / 2).Select(cell => (cell.Z + .5f) * Tile).DefaultIfEmpty(High.Y).Max();

    /// <summary>How far towards the player.</summary>
    public float NearEdge(float x, float half) =>
        cells.Where(cell => MathF.Abs(cell.X * Tile - x) < half + Tile / 2).Select(cell => (cell.Z - .5f) * Tile).DefaultIfEmpty(Low.Y).Min();

    /// <summary>How far to the left (-1) or right (1) the floor goes in a strip around this z.</summary>
    public float SideEdge(float z, float half, int side) =>
        side * cells.Where(cell => MathF.Abs(cell.Z * Tile - z) < half + Tile / 2).Select(cell => (cell.X * side + .5f) * Tile)
            .DefaultIfEmpty(side < 0 ? -Low.X : High.X).Max();

    /// <summary>Where a circle that lies over an edge must go to have floor below it. Between two edges it goes to the middle, as wide as it may be.</summary>
    /// <param name="across">Edges to the one and the other side of this way are two.</param>
    public Vector3 WayOff(Vector3 middle, float radius, Vector3 across)
    {
        Vector3 one = default, other = default, half = new(Tile / 2, 0, Tile / 2);
        int reach = 1 + (int)(radius / Tile);
        var (column, row) = CellOf(middle);
        for (int x = column - reach; x <= column + reach; x++)
            for (int z = row - reach; z <= row + reach; z++)
            {
                if (cells.Contains((x, z))) continue;
                var gap = middle - Vector3.Clamp(middle, PlaceOf((x, z)) - half, PlaceOf((x, z)) + half);
                float far = gap.Length();
                if (far == 0 || far >= radius) continue;
                ref var push = ref Vector3.Dot(gap, across) > 0 ? ref one : ref other;
                if (radius - far > push.Length()) push = gap * (radius / far - 1);
            }
        return one == default || other == default ? one + other : across * (Vector3.Dot(one + other, across) / 2);
    }

    public bool Contains(Vector3 place) => cells.Contains(CellOf(place));

    static (int X, int Z) CellOf(Vector3 place) => ((int)MathF.Round(place.X / Tile), (int)MathF.Round(place.Z / Tile));

    static Vector3 PlaceOf((int X, int Z) cell) => new(cell.X * Tile, 0, cell.Z * Tile);
}
