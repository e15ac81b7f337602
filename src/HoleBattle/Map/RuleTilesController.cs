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
        GenerateCombinedMeshes(grid);
        DeleteRuleTiles(grid);
    }

    /// <summary>Joins what the tiles show, layer by layer and kind by kind, and hides them behind it.</summary>
    public static void GenerateCombinedMeshes(RuleTileList3D grid)
    {
        ToggleRuleTiles(grid);
        foreach (var level in grid.tilemapLevels)
        {
            var combined = SceneObject.Create($"Combined Mesh - {level.Name}", grid.Object);
            grid.combinedMeshes.Add(combined);
            GenerateCombinedMeshByTileType(level, combined);
        }
    }

    static void GenerateCombinedMeshByTileType(SceneObject level_parent, SceneObject combined_parent)
    {
        foreach (var alike in level_parent.GetAllBelow<RuleTile3D>().GroupBy(tile => tile.Object.Name))
        {
            MeshCombiner.CombineMeshes(combined_parent, alike.Key, alike.First().ruleTile.one_material,
                from tile in alike
                from piece in tile.Object.GetAllBelow<TileMesh>()
                select (piece.Shape, piece.Transform.World));
            foreach (var tile in alike) tile.Object.Active = false;
        }
    }

    public static void DeleteRuleTiles(RuleTileList3D grid)
    {
        foreach (var tile in grid.Tiles.ToArray()) tile.Object.DestroyNow();
    }

    /// <summary>Shows the tiles themselves again, and no longer what had been joined of them.</summary>
    static void ToggleRuleTiles(RuleTileList3D grid)
    {
        foreach (var combined in grid.combinedMeshes) combined.DestroyNow();
        grid.combinedMeshes.Clear();
        foreach (var tile in grid.Tiles) tile.Object.Active = true;
    }
}
