/*
 * Two script switches lay a town by its number and run the rule-tile tools on it. Open registers
 * both and shows town 1. Show loads the level's tiles, swaps the old grid for a new one and
 * generates its rule tiles; Surround then rebuilds scenery, camera and background from the lowest
 * layer. The static fields hold the town on show, so the tools act on whatever Show laid last.
 */
using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>
/// A workbench for the floors of towns: <c>set town 5</c> lays the tiles of a town, <c>set tiles BackupTiles</c> does what the tool of that name does.
/// A backup is a text of one tile a line: change it, restore it, look at it.
/// </summary>
static class TileBench
{
    static string name = "";
    static eLevelTheme theme;
    static RuleTileList3D grid = null!;
    static SceneObject? around;

    /// <summary>
    /// Each entry reads grid and name when it is called, not when the table is built, so the tools
    /// follow the town on show. The last key is the name of the component that gets added, not of
    /// the method.
    /// </summary>
    static readonly Dictionary<string, Action> tools = new()
    {
        [nameof(RuleTilesController.GenerateRuleTiles)] = () => RuleTilesController.GenerateRuleTiles(grid),
        [nameof(RuleTilesController.GenerateCombinedMeshes)] = () => RuleTilesController.GenerateCombinedMeshes(grid),
        [nameof(RuleTilesController.AddNewLevel)] = () => RuleTilesController.AddNewLevel(grid),
        [nameof(RuleTilesController.RemoveObscuredTiles)] = () => RuleTilesController.RemoveObscuredTiles(grid),
        [nameof(RuleTilesController.DeleteRuleTiles)] = () => RuleTilesController.DeleteRuleTiles(grid),
        [nameof(RuleTilesController.BackupTiles)] = () => RuleTilesController.BackupTiles(grid, name),
        [nameof(RuleTilesController.RestoreTilesFromBackup)] = () => Restore().RunAlone(),
        [nameof(DisplayBoundingBox)] = DisplayBoundingBoxes,
    };

    [Showcase("hole-tiles")]
    static void Open()
    {
        Script.Switch("town", number => Show(HoleLevels.NumberOf(number)).RunAlone());
        Script.Switch("tiles", tool => (tools.GetValueOrDefault(tool)
            ?? throw new ArgumentException($"There is no tool {tool}; there are {string.Join(", ", tools.Keys)}."))());
        Show(1).RunAlone();
    }

    /// <param name="town">Counted from 1.</param>
    static async Task Show(int town)
    {
        var level = HoleLevels.Get(town);
        await TileMap.Preload(level);
        // Null before the first town, when there is nothing to clear away.
        grid?.Object.DestroyNow();
        (name, theme) = (Towns.All[town - 1].Name, level.themeId);
        grid = TileMap.Place(level);
        RuleTilesController.GenerateRuleTiles(grid);
        Surround();
    }

    /// <summary>
    /// The backup goes by the town's name, the same one BackupTiles gets. The surroundings are
    /// built anew afterwards, because the restored tiles may cover other ground.
    /// </summary>
    static async Task Restore()
    {
        await RuleTilesController.RestoreTilesFromBackup(grid, name);
        Surround();
    }

    static void DisplayBoundingBoxes()
    {
        foreach (var mesh in grid.combinedMeshes.SelectMany(combined => combined.GetAllBelow<MeshRenderer>())) mesh.Object.Add<DisplayBoundingBox>();
    }

    /// <summary>Builds what stands around the lowest layer, and looks at all of it.</summary>
    static void Surround()
    {
        around?.DestroyNow();
        var tiles = grid.tilemapLevels[0].GetAllBelow<RuleTile3D>(includeInactive: true);
        // Without a tile there are no positions to measure, so the old surroundings are gone and
        // nothing replaces them.
        if (tiles.Count == 0) return;
        Ground ground = new(theme, tiles.Select(tile => tile.Transform.Position));
        around = new SceneObject("Around") { TownScenery.Build(ground), Eye(ground) }.Place();
        TileMap.AddBackground(theme, ground.Land, around);
    }

    static SceneObject Eye(Ground ground)
    {
        var (low, high) = (new Vector3(ground.Low.X, 0, ground.Low.Y), new Vector3(ground.High.X, 0, ground.High.Y));
        // Distance grows with the town's diagonal: a floor of 30 by 40 has one of 50, so far is
        // 125, the far plane 250 and the shadow reach 62.5.
        float far = (high - low).Length() * 2.5f;
        var eye = new SceneObject("Camera")
        {
            new Camera
            {
                FieldOfView = 37, Near = 4, Far = 2 * far,
                Lighting = HoleScene.GoldenHour with { ShadowReach = far / 2, ShadowCentre = (low + high) / 2 },
            },
        };
        eye.Transform.LocalAngles = new(70, 0, 0);
        // Forward follows from the angles, so they are set first. Stepping back along it from the
        // middle keeps the eye on the town's centre.
        eye.Transform.LocalPosition = (low + high) / 2 - eye.Transform.Forward * far;
        return eye;
    }
}
