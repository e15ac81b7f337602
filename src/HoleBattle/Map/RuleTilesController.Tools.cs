using System.Globalization;
using System.Numerics;
using System.Text;
using Engine;

namespace Dunnick.HoleBattle;

// What the makers of levels do with a grid. No battle needs it.
static partial class RuleTilesController
{
    /// <summary>A line of a backup.</summary>
    readonly record struct SavedTile(string Name, Vector3 Place, SceneObject Level);

    public static void AddNewLevel(RuleTileList3D grid)
    {
        grid.AddLevel("Level", default);
        grid.CleanTilemapList();
    }

    /// <summary>Takes away the tiles that others of their kind cover wholly.</summary>
    public static void RemoveObscuredTiles(RuleTileList3D grid)
    {
        var tiles = grid.Tiles.ToArray();
        if (tiles.Length == 0)
        {
            Log.Info("No Active Rules Tiles!");
            return;
        }
        grid.ruleTileDict.Clear();
        foreach (var tile in tiles) tile.AddToRuleTileList();
        foreach (var tile in tiles) tile.CheckNeighbors();
        foreach (var tile in tiles.Where(tile => tile.IsObscured).ToArray()) tile.Object.DestroyNow();
        Log.Info("Obscured Tiles Removed!");
    }

    // ---- backups ------------------------------------------------------------------------------------------------------

    /// <summary>Writes down all tiles, one a line. An empty grid leaves the last backup as it is.</summary>
    /// <param name="scene">Whose tiles they are.</param>
    public static void BackupTiles(RuleTileList3D grid, string scene)
    {
        var lines = new StringBuilder();
        foreach (var tile in grid.Tiles)
        {
            var at = tile.Transform.Position;
            lines.Append(CultureInfo.InvariantCulture, $"{tile.Object.Name},({at.X:0.00}, {at.Y:0.00}, {at.Z:0.00})\n");
        }
        if (lines.Length > 0) SafeFile.Write(BackupOf(scene), Encoding.UTF8.GetBytes(lines.ToString()));
    }

    /// <summary>Replaces all tiles by those of the backup; when anything in it is odd, none. Tiles that no longer exist are left out.</summary>
    public static async Task RestoreTilesFromBackup(RuleTileList3D grid, string scene)
    {
        if (!File.Exists(BackupOf(scene)))
        {
            Log.Info("No Backup File Found!");
            return;
        }
        grid.CleanTilemapList();
        SavedTile[] saved;
        try { saved = [.. File.ReadLines(BackupOf(scene)).TakeWhile(line => line.Length > 0).Select((line, i) => ReadTile(grid, line, i + 1))]; }
        catch (Exception error) when (error is FormatException or IOException)
        {
            Log.Error($"The tiles stay as they are: {error.Message}");
            return;
        }
        await TileDatabase.Inst.PreloadTiles(saved.Select(tile => tile.Name).Distinct());
        DeleteRuleTiles(grid);
        foreach (var (name, place, level) in saved)
            if (TileDatabase.Inst.GetTile(name) is { } template) template.Instantiate(level).Transform.Position = place;
        Log.Info("Rule Tiles Restored!");
        GenerateRuleTiles(grid);
    }

    static SavedTile ReadTile(RuleTileList3D grid, string line, int number)
    {
        try
        {
            int comma = line.IndexOf(',');
            var place = GetVector3(line[(comma + 1)..]);
            var level = grid.tilemapLevels.Find(level => MathF.Abs(level.Transform.Position.Y - place.Y) < RuleTileList3D.cellSize.Y / 2);
            return new(line[..comma], place, level ?? throw new FormatException($"no layer lies at a height of {place.Y}"));
        }
        catch (Exception error) when (error is FormatException or ArgumentException)
        {
            throw new FormatException($"line {number} of the backup, \"{line}\": {error.Message}");
        }
    }

    /// <summary>Reads "(1.00, 0.00, -2.50)".</summary>
    static Vector3 GetVector3(string vector_string)
    {
        float[] parts = [.. vector_string[1..^1].Split(',').Select(part => float.Parse(part, CultureInfo.InvariantCulture))];
        return parts.Length == 3 && parts.All(float.IsFinite) ? new(parts) : throw new FormatException("this is no place");
    }

    static string BackupOf(string scene)
    {
        string name = string.Concat(scene.Select(sign => char.IsLetterOrDigit(sign) || sign == ' ' ? sign : '_'));
        return Path.Combine(Directory.CreateDirectory(Path.Combine(AppPaths.Data, "Tilemap Backups")).FullName, $"Backup Tiles {name}.txt");
    }
}
