using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>Turns the tiles of a grid into a floor: each chooses its piece, then all pieces are joined.</summary>
static partial class RuleTilesController
{
    /// <summary>Lets every tile choose its piece. Layers don't know each other; where two tiles of one lie on each other, the second goes.</summary>
    public static void GenerateRuleTiles(RuleTileList3D grid)
    {
        ToggleRuleTiles(grid);
        foreach (var level in grid.tilemapLevels)
        {
            grid.ruleTileDict.Clear();
            foreach (var tile in level.GetAllBelow<RuleTile3D>())
                if (!tile.AddToRuleTileList())
                {
                    Log.Error($"Two tiles lie at {tile.Transform.Position}");
                    tile.Object.DestroyNow();
                }
            foreach (var tile in grid.ruleTileDict.Values) tile.GenerateRuleTileMesh();
        }
    }

    /// <summary>Leaves of the tiles only what they show.</summary>
    public static void BakeRuleTiles(RuleTileList3D grid)
    {
        foreach (var level in grid.tilemapLevels) GenerateCombinedMeshByTileType(level, grid.Object);
        DeleteRuleTiles(grid);
    }

    /// <summary>Joins what the tiles of a layer show, kind by kind.</summary>
    static void GenerateCombinedMeshByTileType(SceneObject level_parent, SceneObject combined_parent)
    {
        foreach (var alike in level_parent.GetAllBelow<RuleTile3D>().GroupBy(tile => tile.Object.Name))
            MeshCombiner.CombineMeshes(combined_parent, alike.Key, alike.First().ruleTile.one_material,
                from tile in alike
                from piece in tile.Object.GetAllBelow<TileMesh>()
                select (piece.Shape, piece.Transform.World));
    }

    public static void DeleteRuleTiles(RuleTileList3D grid)
    {
        foreach (var tile in grid.Tiles.ToArray()) tile.Object.DestroyNow();
    }

    /// <summary>Switches all tiles on again: whoever has joined their pieces hides them.</summary>
    static void ToggleRuleTiles(RuleTileList3D grid)
    {
        foreach (var tile in grid.Tiles) tile.Object.Active = true;
    }
}
