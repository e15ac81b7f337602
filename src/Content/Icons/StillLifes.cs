using System.Numerics;
using Content.Interface;
using Content.Modelling;
using Content.Pictures;
using Content.Props;
using SkiaSharp;
using static Content.Modelling.Forms;
using static Content.Props.PropColour;

namespace Content.Icons;

/// <summary>Pictures of several toys together: what a pack holds, what a winning streak earns.</summary>
public static class StillLifes
{
    const int Size = 256, Pixels = 512;

    /// <summary>The first five objects of each pack's pool and the colour of the plinth they stand on.</summary>
    static readonly (string Theme, int Plinth, (string Object, PropColour Colour)[] Toys)[] Packs =
    [
        ("WholeFood", 0x5CC46A, [("Burger", Brown), ("Apple", Red), ("Milk", White), ("Carrot", Orange), ("Donut", Pink)]),
        ("Fruits", 0xFF8FB4, [("Watermelonpiece", Pink), ("Banana", Yellow), ("Grape", Purple), ("Strawberry", Red), ("Orange", Orange)]),
        ("SweetHome", 0x7FC8F2, [("Lamp", Yellow), ("Sofa", Red), ("Book", Blue), ("Cushion", Green), ("Slipper", Pink)]),
        ("Drinks", 0xFFD05A, [("Teapot", Red), ("Juicepack", Green), ("Can", Blue), ("Mug", Purple), ("Milk", White)]),
        ("ToyCastle", 0xA98CF2, [("Bear", Brown), ("Balloon", Red), ("Dino", Green), ("Toytruck", Yellow), ("Block", Blue)]),
        ("Foods_Dessert", 0xFFB9D2, [("Cakepiece", Pink), ("Donut", Blue), ("Cookie", Brown), ("Macaron", Green), ("Candy", Yellow)]),
        ("SportsActivity", 0x74D06A, [("Soccorball", White), ("Bowlingpin", Red), ("Skateboard", Black), ("Tennisball", Green), ("Basketball", Orange)]),
        ("Foods_FastFood", 0xFF8A6A, [("Burger", Brown), ("Frenchfries", Yellow), ("Coke", Black), ("Hotdog", Brown), ("Pizza", Brown)]),
        ("FashionNBeauty", 0xF7A6D8, [("Bag", Red), ("Lipstick", Purple), ("Glove", Pink), ("Slipper", Green), ("Makeupcase", Purple)]),
        ("Vegetables", 0xC9E07A, [("Pumpkin", Orange), ("Carrot", Orange), ("Eggplant", Purple), ("Mushroom", Red), ("Chili", Green)]),
        ("Electronics", 0x6FA4F2, [("Macbook", White), ("Microwave", Orange), ("Headphone", Black), ("Camera", Red), ("Gamepad", Black)]),
        ("Toys", 0xFFC24A, [("Giftbox", Purple), ("Origami", Pink), ("Capsuletoy", Blue), ("Dice", White), ("Block", Red)]),
        ("Misc", 0x62D2C4, [("Bear", Brown), ("Lamp", Yellow), ("Soccorball", White), ("Burger", Brown), ("Camera", Red)]),
    ];

    public static IEnumerable<Art> All =>
    [
        .. Packs.Select(pack => IconShelf.Baked("UI_Pack_" + pack.Theme, Size, Size, () => OnPlinth(pack.Toys, pack.Plinth))),
        .. Enumerable.Range(0, 4).Select(wins => IconShelf.Baked($"UI_Streak_{wins}", Size, Size, () => Streak(wins))),
    ];

    static SKBitmap OnPlinth((string Object, PropColour Colour)[] toys, int plinth)
    {
        // Three stand behind on a step, two before it, all turned a little towards the middle.
        (float X, float Y, float Z, float Size, float Yaw)[] places =
            [(0, .62f, -.55f, 1, 0), (-1.22f, .4f, -.5f, .92f, 14), (1.22f, .4f, -.5f, .92f, -14), (-.8f, 0, .95f, .74f, 10), (.8f, 0, .95f, .74f, -10)];
        var standing = toys.Zip(places, (toy, place) => Standing(
            PropCatalogue.All.First(kind => kind.Object == toy.Object && kind.Colour == toy.Colour).Recipe(), V(place.X, place.Y, place.Z), place.Size, place.Yaw));
        var ground = Drum(2.05f, .16f, .1f, Paint.Satin(plinth)).Add(Drum(1.86f, .1f, .05f, Paint.Satin(0xFFF3DC)).At(0, .1f, 0))
            .Add(Drum(1.72f, .2f, .1f, Paint.Satin(plinth)).Stretch(1, 1, .55f).At(0, .4f, -.5f))
            .Add(Drum(.8f, .11f, .08f, Paint.Satin(plinth)).At(0, .7f, -.5f))
            .Stretch(1, 1, .78f).At(0, -.2f, 0);
        return IconPainter.Paint([new(Mesher.Build(ground, 80), Matrix4x4.Identity), .. standing], Pixels, yaw: 0, pitch: 18, line: Pixels * .011f);
    }

    static Figure Standing(Solid toy, Vector3 place, float size, float yaw)
    {
        var mesh = Mesher.Build(toy, 72).Fit(size);
        return new(mesh, Matrix4x4.CreateRotationY(yaw * MathF.PI / 180) * Matrix4x4.CreateTranslation(place - V(0, mesh.Low.Y, 0)));
    }

    const float Drop = .5f;      // the crate stands low, so that there is room for what looks out of it

    /// <summary>An empty crate; with each win it gets richer, and the third makes it glow.</summary>
    static SKBitmap Streak(int wins)
    {
        int[] trims = [0xC8702C, 0x5CB8F2, 0xB9C4DA, 0xFFC02C];
        var crate = Treasures.Planks(1.1f, .6f, .8f)
            .Add(Block(1.16f, .09f, .86f, .05f, trims[wins]).Cut(Block(.98f, .3f, .68f, .03f, trims[wins])).At(0, .58f, 0))
            .Add(Treasures.FlatStar(.3f, trims[wins]).At(0, -.05f, .84f));
        List<Figure> toys = [new(Mesher.Build(crate, 88), Matrix4x4.CreateTranslation(0, -Drop, 0))];
        if (wins > 0) toys.Add(Inside("Booster_Rocket", wins == 1 ? 0 : -.55f, -.1f, .74f, wins == 1 ? -8 : 14));
        if (wins > 1) toys.Add(Inside("Booster_Time", .55f, -.1f, .74f, -12));
        if (wins > 2) toys.Add(new(Mesher.Build(Treasures.Star(), 72).Fit(.62f), Matrix4x4.CreateTranslation(0, .95f - Drop, .3f)));
        var picture = IconPainter.Paint(toys, Pixels, yaw: 12, pitch: 20, line: Pixels * .012f, reach: 1.62f);
        if (wins < 3) return picture;

        var glowing = new SKBitmap(picture.Info);
        glowing.Erase(SKColors.Transparent);
        using var canvas = new SKCanvas(glowing);
        Lights.Glow(canvas, Pixels / 2f, Pixels * .45f, Pixels * .5f, Strokes.Rgb(0xFFF0A0));
        canvas.DrawBitmap(picture, 0, 0, SKSamplingOptions.Default);
        picture.Dispose();
        return glowing;
    }

    static Figure Inside(string prop, float x, float z, float size, float lean) => new(
        Mesher.Build(PropCatalogue.Get(prop).Recipe(), 72).Fit(size),
        Matrix4x4.CreateRotationZ(lean * MathF.PI / 180) * Matrix4x4.CreateTranslation(x, .72f - Drop, z));
}
