/*
 * Before everything else, Register enters three assets for each town look: a ground and a way,
 * which are rule tiles with a list of pieces to choose from, and a plain block for the land
 * around. Their names come from the same three methods that TileDatabase builds its references
 * with, so a change to a name reaches both sides.
 */
using System.Numerics;
using Content.Modelling;
using Content.Scenery;
using Dunnick.InGame;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>Makes the tiles of all towns. Their names are their ids.</summary>
static class TileTemplates
{
    const float Lower = TownScenery.Lower;

    /// <summary>Keeps what lies on the floor from shining.</summary>
    public const int Light = 0xEAE8EE;

    /// <summary>
    /// Must stay above groundRules: static fields are set in the order they are written, and both
    /// the inner tile and Slab need this one.
    /// </summary>
    static readonly MeshData flat =
        ToyMesh.Floor(HoleBattle.Ground.Tile / 2, HoleBattle.Ground.Tile / 2, Paint.Matte(Light)).Mirrored(p => p with { Z = -p.Z }).ToMeshData();

    /// <summary>Where the floor ends one sees how thick it is.</summary>
    static readonly Rule[] groundRules =
        [new() { T = 1, R = 1, B = 1, L = 1, tile = TileMesh.Template("Inside", flat) }, new() { tile = TileMesh.Template("Edge", Slab()) }];

    public static string Ground(TownTheme look) => $"{look}_Ground";
    public static string Way(TownTheme look) => $"{look}_Way";
    public static string Around(TownTheme look) => $"{look}_Around";

    [StartHook(StartMoment.BeforeEverything)]
    static void Register()
    {
        foreach (var look in Enum.GetValues<TownTheme>())
        {
            Assets.Register(Ground(look), () => Tile(Ground(look), Printed(TownTiles.Ground(look)), groundRules));
            Assets.Register(Way(look), () => Tile(Way(look), new() { Tint = Colour.Rgb(Light), CanOpen = true }, [.. WayRules(look)]));
            // A plain mesh rather than a rule tile, because TileMap.AddBackground takes its shape
            // and material to join the blocks.
            Assets.Register(Around(look), () => TileMesh.Template(Around(look), flat, Printed(TownTiles.Around(look)), Lower));
        }
    }

    static Template Tile(string name, Material material, Rule[] rules)
    {
        var kind = new RuleTileAsset { one_material = material, rules = rules };
        return new(name, () => new SceneObject(name) { new RuleTile3D { ruleTile = kind } });
    }

    /// <summary>Each piece in every turn that makes a difference.</summary>
    static IEnumerable<Rule> WayRules(TownTheme look) =>
        from shape in TownWays.Shapes
        let piece = TileMesh.Template(shape, TownWays.Piece(look, shape))
        from turned in Enumerable.Range(0, 4).Select(quarters => (Around: shape[^(2 * quarters)..] + shape[..^(2 * quarters)], Quarters: quarters))
            .DistinctBy(turned => turned.Around)
        select Rule(turned.Around, 90 * turned.Quarters, piece);

    /// <param name="around">Clockwise from the far side, as pieces of ways are named.</param>
    static Rule Rule(string around, float turn, Template piece)
    {
        // The signs go round from T to TL, so two places make a quarter turn. WayRules moves the
        // last two signs to the front for each quarter: "#......." becomes "..#.....", T becomes
        // R, and the piece is turned by 90. Fewer than eight signs would throw below.
        int[] wanted = [.. around.Select(sign => sign switch { '#' => 1, '.' => -1, _ => 0 })];
        return new()
        {
            T = wanted[0], TR = wanted[1], R = wanted[2], BR = wanted[3], B = wanted[4], BL = wanted[5], L = wanted[6], TL = wanted[7],
            rotation = turn, tile = piece,
        };
    }

    /// <summary>The flat tile with four more of them as its sides.</summary>
    static MeshData Slab()
    {
        const float half = HoleBattle.Ground.Tile / 2;
        // Squeezes the flat tile to the floor's thickness, stands it up and hangs it below the
        // edge. With a Lower of -2 and a half of 5 the scale is 0.2: a depth of 10 becomes 2, and
        // the centre at -1 makes it reach from 0 down to -2. The turns about Y then give the other
        // sides.
        var near = Matrix4x4.CreateScale(1, 1, -Lower / 2 / half) * Matrix4x4.CreateRotationX(-MathF.PI / 2) * Matrix4x4.CreateTranslation(0, Lower / 2, -half);
        return MeshData.Join([(flat, Matrix4x4.Identity),
            .. Enumerable.Range(0, 4).Select(side => (flat, near * Matrix4x4.CreateRotationY(side * MathF.PI / 2)))]).Single();
    }

    static Material Printed(string print) => new()
    {
        Print = SceneryPrint.Of(print), PrintSize = HoleBattle.Ground.Tile, PrintOffset = new(HoleBattle.Ground.Tile / 2), CanOpen = true,
    };
}
