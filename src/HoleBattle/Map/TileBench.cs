using System.Globalization;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>
/// A workbench for the floors of towns: <c>set town 5</c> lays the tiles of a town, <c>set tiles BackupTiles</c> does what the tool of that name does.
/// A backup is a text of one tile a line: change it, restore it, look at it.
/// </summary>
static class TileBench
{
    static SceneObject? shown;
    static RuleTileList3D grid = null!;
    static string name = "";

    static readonly Dictionary<string, Action> tools = new()
    {
        [nameof(RuleTilesController.GenerateRuleTiles)] = () => RuleTilesController.GenerateRuleTiles(grid),
        [nameof(RuleTilesController.GenerateCombinedMeshes)] = () => RuleTilesController.GenerateCombinedMeshes(grid),
        [nameof(RuleTilesController.AddNewLevel)] = () => RuleTilesController.AddNewLevel(grid),
        [nameof(RuleTilesController.RemoveObscuredTiles)] = () => RuleTilesController.RemoveObscuredTiles(grid),
        [nameof(RuleTilesController.DeleteRuleTiles)] = () => RuleTilesController.DeleteRuleTiles(grid),
        [nameof(RuleTilesController.BackupTiles)] = () => RuleTilesController.BackupTiles(grid, name),
        [nameof(RuleTilesController.RestoreTilesFromBackup)] = () => RuleTilesController.RestoreTilesFromBackup(grid, name).RunAlone(),
        [nameof(DisplayBoundingBox)] = () =>
        {
            foreach (var mesh in grid.combinedMeshes.SelectMany(combined => combined.GetAllBelow<MeshRenderer>())) mesh.Object.Add<DisplayBoundingBox>();
        },
    };

    [Showcase("hole-tiles")]
    static void Open()
    {
        Script.Switch("town", number => Show(int.Parse(number, CultureInfo.InvariantCulture)).RunAlone());
        Script.Switch("tiles", tool => (tools.GetValueOrDefault(tool)
            ?? throw new ArgumentException($"There is no tool {tool}; there are {string.Join(", ", tools.Keys)}."))());
        Show(1).RunAlone();
    }

    /// <param name="town">Counted from 1.</param>
    static async Task Show(int town)
    {
        var level = HoleLevels.Get(town);
        await TileMap.Preload(level);
        shown?.Destroy();
        shown = SceneObject.Create(name = Towns.All[town - 1].Name);
        grid = TileMap.Place(level, shown);
        RuleTilesController.GenerateRuleTiles(grid);
        var ground = new Ground(level);
        TileMap.AddBackground(level, ground.Land, shown);
        shown.Add(TownScenery.Build(ground));
        shown.Add(Eye(ground));
    }

    /// <summary>Sees the whole town.</summary>
    static SceneObject Eye(Ground ground)
    {
        var middle = (ground.Low + ground.High) / 2;
        float far = (ground.High - ground.Low).Length() * 2;
        var eye = new SceneObject("Camera")
        {
            new Camera
            {
                FieldOfView = 37, Near = 4, Far = 2 * far,
                Lighting = HoleScene.GoldenHour with { ShadowReach = far / 2, ShadowCentre = new(middle.X, 0, middle.Y) },
            },
        };
        eye.Transform.LocalAngles = new(70, 0, 0);
        eye.Transform.LocalPosition = new System.Numerics.Vector3(middle.X, 0, middle.Y) - eye.Transform.Forward * far;
        return eye;
    }
}
