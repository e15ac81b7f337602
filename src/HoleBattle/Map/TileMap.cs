using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>Lays the floor of a level and what lies around it.</summary>
static class TileMap
{
    /// <summary>Loads the tiles of a level, and lets go of those of the one before.</summary>
    public static Task Preload(Level level)
    {
        var tiles = TileDatabase.Inst;
        tiles.UnloadAllTiles();
        return Task.WhenAll(tiles.PreloadTiles(level.mapData.tiles.Concat(level.mapData.decos).Select(tile => tile.tId)), tiles.PreloadThemeTiles(level.themeId));
    }

    /// <summary>Places all tiles on a new grid. They show nothing until they have looked at their neighbours.</summary>
    public static RuleTileList3D Place(Level level, SceneObject? parent = null)
    {
        var (map, tiles) = (level.mapData, TileDatabase.Inst);
        var grid = SceneObject.Create("TileMap", parent).Add<RuleTileList3D>();
        grid.Transform.Position = map.pos;
        grid.startHeight = map.tilePos.Y;
        Lay(map.tiles, tiles.GetThemeTile(level.themeId), grid.AddLevel("Level", map.tilePos));
        Lay(map.decos, tiles.GetThemeDeco(level.themeId), grid.AddLevel("Deco", map.decoPos));
        return grid;
    }

    /// <param name="template">Null: each tile is what its id says.</param>
    static void Lay(List<TileData> tiles, Template? template, SceneObject on)
    {
        foreach (var tile in tiles)
            if ((template ?? TileDatabase.Inst.GetTile(tile.tId)) is { } one)
                foreach (var place in tile.p) one.Instantiate(on).Transform.Position = place;
    }

    /// <summary>Fills the land around the town: thousands of blocks, but nobody ever moves one of them.</summary>
    public static void AddBackground(eLevelTheme theme, IEnumerable<Vector3> places, SceneObject parent)
    {
        if (TileDatabase.Inst.GetThemeBg(theme)?.Build() is not { } block) return;
        var (shape, pose) = (block.Get<TileMesh>()!.Shape, block.Transform.World);
        MeshCombiner.CombineMeshes(SceneObject.Create("UnderGround", parent), block.Name, block.Get<MeshRenderer>()!.Material,
            places.Select(place => (shape, pose * Matrix4x4.CreateTranslation(place))));
    }
}
