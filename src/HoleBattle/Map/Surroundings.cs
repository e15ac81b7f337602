using Content.Modelling;
using Content.Scenery;
using Dunnick.InGame;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>What stands around a town and gives it its face: houses behind it, trees beside it, low things and then a wood on the player's side.</summary>
static class Surroundings
{
    const int Red = 0xF0483C, Pink = 0xFF6DAE, Yellow = 0xFFC42E, Blue = 0x4A7FE8;

    readonly record struct Thing(string Name, Func<Solid> Recipe, float Scale = 1)
    {
        public SceneObject At(float x, float y, float z, float yaw = 0)
        {
            var thing = SceneryMesh.Of(Name, Recipe, 80);
            thing.Transform.LocalPosition = new(x, y, z);
            thing.Transform.LocalAngles = new(0, yaw, 0);
            thing.Transform.LocalScale = new(Scale);
            return thing;
        }
    }

    /// <summary>Each row begins again after its last thing.</summary>
    readonly record struct Set(Thing[] Behind, Thing[] Beside, Thing[] Before);

    static Thing Shop(string name, int wall, int roof, int awning, float scale = 1.2f) => new(name, () => TownSet.Shop(wall, roof, awning), scale);
    static Thing Tulips(string name, int colour) => new(name, () => TownSet.FlowerBed(colour), 1.2f);
    static Thing Bush(string name, int colour) => new(name, () => TownSet.Bush(colour), 1.1f);
    static Thing SwimRing(string name, int colour) => new(name, () => TownSet.SwimRing(colour));
    static Thing Stand(string name, int colour) => new(name, () => TownSet.Stand(colour), 1.05f);

    static readonly Thing
        tree = new("Tree_1", TownSet.Tree, .95f), palm = new("Palm", TownSet.Palm, 1.3f), fir = new("Fir", TownSet.Fir, 1.2f),
        hay = new("Hay", TownSet.Hay, .9f), redTower = new("Castle_2", () => TownSet.CastleTower(Red), .9f),
        iceCream = new("IceCream", TownSet.IceCream, .9f), pinkLollipop = new("Lollipop_1", () => TownSet.Lollipop(Pink)),
        redTulips = Tulips("Bed_1", Red), pinkTulips = Tulips("Bed_2", Pink), pinkBush = Bush("Bush_1", Pink), yellowBush = Bush("Bush_2", Yellow);

    static Set Of(TownTheme theme) => theme switch
    {
        TownTheme.Garden => new(
            [tree, redTulips, Shop("Shed", 0xFFE3BC, 0xF0564A, 0x58C732), pinkTulips],
            [tree],
            [redTulips, pinkBush, pinkTulips, yellowBush]),
        TownTheme.Beach => new(
            [palm, new("Parasol", TownSet.Parasol, 1.2f), Shop("Hut", 0xFFF0D2, 0x2FAE9E, 0xFF7059)],
            [palm],
            [SwimRing("SwimRing_1", Red), SwimRing("SwimRing_2", Yellow), SwimRing("SwimRing_3", Blue)]),
        TownTheme.Winter => new(
            [fir, Shop("Cabin", 0xF2A878, 0xF7FAFF, 0xF0564A), new("SnowMan", TownSet.SnowMan, .95f)],
            [fir],
            [new("Snowballs", TownSet.Snowballs, .8f)]),
        TownTheme.Castle => new(
            [new("Castle_1", () => TownSet.CastleTower(Blue), 1.15f), redTower],
            [redTower],
            [new("WaterLily", TownSet.WaterLily)]),
        TownTheme.Farm => new(
            [new("Barn", TownSet.Barn, 1.1f), hay, tree],
            [hay],
            [Tulips("Bed_3", Yellow), yellowBush]),
        TownTheme.Candy => new(
            [Shop("CandyHouse_1", 0xF3C08A, 0xFF8FB4, 0xFF6F9C), iceCream, Shop("CandyHouse_2", 0xFFF1D6, 0xA06A48, 0x7ED8C8), pinkLollipop],
            [new("Lollipop_2", () => TownSet.Lollipop(0x8D6CF0), .85f), iceCream with { Scale = .75f }],
            [new("Macarons", TownSet.Macarons, .8f)]),
        TownTheme.Sports => new(
            [Stand("Stand_1", Blue), Stand("Stand_2", Yellow), Stand("Stand_3", Red)],
            [new("Floodlight", TownSet.Floodlight), tree],
            [new("Hurdle", TownSet.Hurdle), yellowBush]),
        _ => new(
            [Shop("Shop_1", 0xFFE3BC, 0x8D6CF0, 0xF0564A, 1.25f), Shop("Shop_2", 0xFFC9D8, 0x2FAE9E, 0x3FA2F4, 1.25f),
                Shop("Shop_3", 0xD8F0FF, 0xF0564A, 0xFFBD2A, 1.25f), Shop("Shop_4", 0xFFF0A8, 0x3F8EF0, 0x58C732, 1.25f)],
            [tree],
            [pinkBush, pinkTulips, yellowBush]),
    };

    public static IEnumerable<SceneObject> Of(Ground ground)
    {
        const float houses = 4.6f, trees = 5, flowers = 5.4f;
        var (low, high) = (ground.Low, ground.High);
        var (behind, beside, before) = Of(ground.Theme);
        int i = 0;
        for (float x = low.X + 1.6f; x < high.X + 1; x += houses)
            yield return behind[i++ % behind.Length].At(x, 0, ground.FarEdge(x, 2) + 2.2f);
        for (float z = high.Y - 2; z > low.Y - 2; z -= trees, i++)
            foreach (int way in (int[])[-1, 1])
                yield return beside[i % beside.Length].At(ground.SideEdge(z + way, 1.5f, way) + way * 2.4f, TownScenery.Lower, z + way, z * 37);
        foreach (var (far, row) in ((float, Thing[])[])[(2.4f, before), (6, before), (10.5f, beside), (15.5f, beside)])
            for (float x = low.X + far % 4; x < high.X; x += flowers, i++)
                yield return row[i % row.Length].At(x, TownScenery.Lower, ground.NearEdge(x, 1.5f) - far - i % 2, i % 3 * 9 - 9);
    }
}
