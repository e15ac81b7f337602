using System.Numerics;
using Content.Scenery;

namespace Dunnick.HoleBattle;

/// <summary>The floor of a level, tile by tile.</summary>
sealed class Ground
{
    public const float Tile = 2;

    readonly HashSet<(int X, int Z)> cells, ways;

    public Ground(Level level)
    {
        Theme = level.themeId switch
        {
            eLevelTheme.Fruits or eLevelTheme.Vegetables or eLevelTheme.AnimalFreinds => TownTheme.Garden,
            eLevelTheme.Gold or eLevelTheme.Drinks => TownTheme.Beach,
            eLevelTheme.SweetHome or eLevelTheme.Foods_Dessert => TownTheme.Winter,
            _ => TownTheme.Street,
        };
        cells = [.. level.mapData.tiles.SelectMany(tile => tile.p).Select(CellOf)];
        ways = [.. level.mapData.decos.SelectMany(tile => tile.p).Select(CellOf)];
        Low = new Vector2(cells.Min(cell => cell.X) - .5f, cells.Min(cell => cell.Z) - .5f) * Tile;
        High = new Vector2(cells.Max(cell => cell.X) + .5f, cells.Max(cell => cell.Z) + .5f) * Tile;
    }

    public TownTheme Theme { get; }

    /// <summary>The corners, x and z.</summary>
    public Vector2 Low { get; }
    public Vector2 High { get; }

    /// <summary>The places of all tiles that look alike, by the name of their print.</summary>
    public IEnumerable<IGrouping<string, Vector3>> Prints =>
        cells.GroupBy(cell => ways.Contains(cell) ? TownTiles.Way(Theme, SidesOf(cell)) : TownTiles.Ground(Theme), cell => PlaceOf(cell));

    static (int, int) CellOf(Vector3 place) => ((int)MathF.Round(place.X / Tile), (int)MathF.Round(place.Z / Tile));

    static Vector3 PlaceOf((int X, int Z) cell) => new(cell.X * Tile, 0, cell.Z * Tile);

    /// <summary>On which sides a way goes on.</summary>
    TileSides SidesOf((int X, int Z) cell)
    {
        return To(0, 1, TileSides.Far) | To(1, 0, TileSides.Right) | To(0, -1, TileSides.Near) | To(-1, 0, TileSides.Left);

        TileSides To(int x, int z, TileSides side) => ways.Contains((cell.X + x, cell.Z + z)) ? side : TileSides.None;
    }
}
