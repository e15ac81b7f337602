using System.Numerics;
using Content.Scenery;
using Engine;

namespace Dunnick.HoleBattle;

public sealed class TileTests : BattleTest
{
    static readonly string ground = TileTemplates.Ground(TownTheme.Street), way = TileTemplates.Way(TownTheme.Street);

    /// <summary>However ways meet, exactly one piece fits; so no rule hides another and no tile stays bare.</summary>
    [Fact]
    public void Every_surrounding_has_its_piece()
    {
        var rules = Assets.Get<Template>(way)!.Build().Get<RuleTile3D>()!.ruleTile.rules;
        for (int surrounding = 0; surrounding < 256; surrounding++)
        {
            bool[] neighbours = [.. Enumerable.Range(0, 8).Select(i => (surrounding >> i & 1) == 1)];
            Assert.Single(rules, rule => rule.Fits(neighbours));
        }
    }

    /// <summary>Tiles look at their own kind and layer only, and of two on one place the second goes.</summary>
    [Fact]
    public void A_tile_shows_what_its_neighbours_ask_for()
    {
        var grid = Lay((ground, 3), (way, 2));
        Place(grid, way, new(2, 0, 0));
        RuleTilesController.GenerateRuleTiles(grid);
        Assert.Contains("Two tiles lie at", Assert.Single(Errors).Message);
        Assert.Equal(["### . . ", "### . . ", "### . . ", "### . . ", .. Enumerable.Repeat("Edge", 8), "Inside"],
            grid.Tiles.Select(tile => Assert.Single(tile.Object).Name).Order(StringComparer.Ordinal));
    }

    [Fact]
    public void Only_tiles_inside_their_kind_are_obscured()
    {
        var grid = Lay((ground, 5), (ground, 3));
        RuleTilesController.RemoveObscuredTiles(grid);
        Assert.Equal(25 + 9 - 1, grid.Tiles.Count());
    }

    [Fact]
    public void A_floor_has_the_outline_it_was_given_last()
    {
        Vector3[] corners = [new(0, 0, 0), new(2, 0, 0), new(2, 0, 1), new(1, 0, 1), new(1, 0, 2), new(0, 0, 2)];
        var floor = SceneObject.Create("Floor").Add<GroundMesh>();
        floor.Set(corners, [0, 1, 2, 0, 2, 3], depth: .5f);
        Assert.Equal((true, false, false), (IsFloor(1.5f, .5f), IsFloor(.5f, 1.5f), IsFloor(1.5f, 1.5f)));
        floor.Set(corners, [0, 3, 4, 0, 4, 5], depth: .5f);
        Assert.Equal((false, true, false), (IsFloor(1.5f, .5f), IsFloor(.5f, 1.5f), IsFloor(1.5f, 1.5f)));

        static bool IsFloor(float x, float z) => Physics.Raycast(new(x, 5, z), -Vector3.UnitY, 10, Layers.Mask("Ground")) != null;
    }

    /// <summary>A mesh that passes the limit still belongs to its part; beyond 16 bits such a part takes another mesh.</summary>
    [Fact]
    public void Large_meshes_are_joined_in_parts()
    {
        var large = new MeshData
        {
            Positions = new Vector3[30000], Normals = new Vector3[30000], Colours = new Colour[30000], Surfaces = new Surface[30000], Triangles = [0, 1, 29999],
        };
        var root = SceneObject.Create("Root");
        MeshCombiner.CombineMeshes(root, "Large", null, Enumerable.Range(0, 4).Select(i => (large, Matrix4x4.CreateTranslation(i, 0, 0))));
        Assert.Equal([[(0, 1), (2, 2)], [(3, 3)]],
            root.Select(part => part.GetAll<MeshRenderer>().Select(renderer => (renderer.Mesh!.Bounds.Min.X, renderer.Mesh.Bounds.Max.X))));
    }

    [Fact]
    public void A_backup_brings_all_tiles_back_or_changes_nothing()
    {
        const string scene = "../Dragon's Hoard";
        var grid = Lay((ground, 3), (way, 2));
        RuleTilesController.GenerateRuleTiles(grid);
        var before = Tiles(grid);
        RuleTilesController.BackupTiles(grid, scene);
        var file = Assert.Single(Directory.GetFiles(Path.Combine(AppPaths.Data, "Tilemap Backups")));
        Assert.Contains($"{ground},(2.00, 0.00, 4.00)", File.ReadAllLines(file));

        RuleTilesController.DeleteRuleTiles(grid);
        RuleTilesController.BackupTiles(grid, scene); // nothing to write down: the old one stays
        Restore();
        Assert.Equal(before, Tiles(grid));

        foreach (var odd in (string[])["", $"{way}", $"{way},()", $"{way},(1.00, 0.00)", $"{way},(0.00, 7.00, 0.00)", $"{way},(NaN, 0.00, 0.00)"])
        {
            File.WriteAllText(file, $"{ground},(0.00, 0.00, 0.00)\n{odd}\n");
            Errors.Clear();
            Restore();
            if (odd == "") Assert.Equal([(ground, default)], Tiles(grid)); // an empty line is the end
            else Assert.Single(Errors);
        }
        File.WriteAllText(file, $"../{way},(0.00, 0.00, 0.00)\n{way},(0.00, 0.02, 0.00)\n");
        Restore();
        Assert.Equal([(way, RuleTileList3D.cellSize * Vector3.UnitY)], Tiles(grid)); // only tiles that the game knows

        void Restore()
        {
            var restoring = RuleTilesController.RestoreTilesFromBackup(grid, scene);
            while (!restoring.IsCompleted) Frame();
            Assert.True(restoring.IsCompletedSuccessfully);
        }
    }

    /// <summary>However large a town is, its floor and all the land around it take a handful of meshes.</summary>
    [Fact]
    public void A_town_is_laid_with_few_meshes()
    {
        Play(24);
        Assert.InRange(Battle.Map.Object.Find("TileMap")!.GetAllBelow<MeshRenderer>().Count, 3, 5);
        Assert.Empty(Battle.Map.Object.GetAllBelow<RuleTile3D>(includeInactive: true));
    }

    /// <summary>A grid with a square of tiles in each layer.</summary>
    RuleTileList3D Lay(params (string Tile, int Width)[] layers)
    {
        var loading = TileDatabase.Inst.PreloadTiles([ground, way]);
        while (!loading.IsCompleted) Frame();
        var grid = SceneObject.Create("Grid").Add<RuleTileList3D>();
        foreach (var (tile, width) in layers)
        {
            RuleTilesController.AddNewLevel(grid);
            for (int i = 0; i < width * width; i++) Place(grid, tile, new(i % width * 2, 0, i / width * 2));
        }
        return grid;
    }

    static void Place(RuleTileList3D grid, string tile, Vector3 place) => TileDatabase.Inst.GetTile(tile)!.Instantiate(grid.tilemapLevels[^1]).Transform.Position = place;

    static (string, Vector3)[] Tiles(RuleTileList3D grid) => [.. grid.Tiles.Select(tile => (tile.Object.Name, tile.Transform.Position))];
}
