/*
 * Paints groups of toys for packs and winning streaks and hands them out as Arts through
 * IconShelf.Baked. All looks the packs' toys up at once, but OnPlinth and Streak run when a
 * picture has to be made. Both build figures from meshes, let IconPainter paint them together and
 * return a bitmap that the caller owns.
 */
using System.Numerics;
using Content.Interface;
using Content.Modelling;
using Content.Pictures;
using Content.Props;
using SkiaSharp;
using static Content.Modelling.Forms;

namespace Content.Icons;

/// <summary>Pictures of several toys together: what a pack holds, what a winning streak earns.</summary>
public static class StillLifes
{
    /// <summary>
    /// Painted at twice the size it is shown at; Baked scales 512 pixels down into 256.
    /// </summary>
    const int Size = 256, Pixels = 512;

    /// <summary>The first five objects of each pack's pool and the colour of the plinth they stand on.</summary>
    static readonly (string Theme, int Plinth, string[] Toys)[] Packs =
    [
        ("WholeFood", 0x5CC46A, ["P1_Burger_Brown_L", "P1_Apple_Red_M", "P1_Milk_White_M", "P1_Carrot_Orange_M", "P1_Donut_Pink_M"]),
        ("Fruits", 0xFF8FB4, ["P1_Watermelonpiece_Pink_M", "P1_Banana_Yellow_M", "P1_Grape_Purple_L", "P1_Strawberry_Red_S",
            "P1_Orange_Orange_M"]),
        ("SweetHome", 0x7FC8F2, ["P2_Lamp_Yellow_M", "P2_Sofa_Red_L", "P2_Book_Blue_M", "P2_Cushion_Green_M", "P2_Slipper_Pink_M"]),
        ("Drinks", 0xFFD05A, ["P1_Teapot_Red_L", "P1_Juicepack_Green_L", "P1_Can_Blue_M", "P1_Mug_Purple_M", "P1_Milk_White_M"]),
        ("ToyCastle", 0xA98CF2, ["P3_Bear_Brown_L", "P3_Balloon_Red_M", "P3_Dino_Green_M", "P3_Toytruck_Yellow_L", "P3_Block_Blue_S"]),
        ("Foods_Dessert", 0xFFB9D2, ["P1_Cakepiece_Pink_M", "P1_Donut_Blue_M", "P1_Cookie_Brown_S", "P1_Macaron_Green_S",
            "P1_Candy_Yellow_S"]),
        ("SportsActivity", 0x74D06A, ["P4_Soccorball_White_M", "P4_Bowlingpin_Red_M", "P4_Skateboard_Black_L", "P4_Tennisball_Green_S",
            "P4_Basketball_Orange_L"]),
        ("Foods_FastFood", 0xFF8A6A, ["P1_Burger_Brown_L", "P1_Frenchfries_Yellow_M", "P1_Coke_Black_M", "P1_Hotdog_Brown_M",
            "P1_Pizza_Brown_M"]),
        ("FashionNBeauty", 0xF7A6D8, ["P2_Bag_Red_L", "P5_Lipstick_Purple_S", "P5_Glove_Pink_M", "P2_Slipper_Green_M",
            "P5_Makeupcase_Purple_M"]),
        ("Vegetables", 0xC9E07A, ["P1_Pumpkin_Orange_L", "P1_Carrot_Orange_M", "P1_Eggplant_Purple_M", "P1_Mushroom_Red_S",
            "P1_Chili_Green_M"]),
        ("Electronics", 0x6FA4F2, ["P6_Macbook_White_L", "P6_Microwave_Orange_L", "P6_Headphone_Black_L", "P6_Camera_Red_M",
            "P6_Gamepad_Black_M"]),
        ("Toys", 0xFFC24A, ["P3_Giftbox_Purple_L", "P3_Origami_Pink_S", "P3_Capsuletoy_Blue_S", "P3_Dice_White_M", "P3_Block_Red_S"]),
        ("Misc", 0x62D2C4, ["P3_Bear_Brown_L", "P2_Lamp_Yellow_M", "P4_Soccorball_White_M", "P1_Burger_Brown_L", "P6_Camera_Red_M"]),
    ];

    /// <summary>
    /// The collection is built in full on each read. Wins run from 0 to 3, one for each entry of
    /// trims in Streak.
    /// </summary>
    public static IEnumerable<Art> All =>
    [
        .. from pack in Packs
           let toys = pack.Toys.Select(PropCatalogue.Get).ToArray()
           select IconShelf.Baked("UI_Pack_" + pack.Theme, Size, Size, () => OnPlinth(toys, pack.Plinth)),
        .. Enumerable.Range(0, 4).Select(wins => IconShelf.Baked($"UI_Streak_{wins}", Size, Size, () => Streak(wins))),
    ];

    static SKBitmap OnPlinth(PropKind[] toys, int plinth)
    {
        // Three stand behind on a step, two before it, all turned a little towards the middle.
        (float X, float Y, float Z, float Size, float Yaw)[] places =
            [(0, .62f, -.55f, 1, 0), (-1.22f, .4f, -.5f, .92f, 14), (1.22f, .4f, -.5f, .92f, -14), (-.8f, 0, .95f, .74f, 10),
                (.8f, 0, .95f, .74f, -10)];
        // Zip pairs by position and stops at the shorter list: the first toy gets the high middle
        // place, and a sixth would be left out.
        var standing = toys.Zip(places, (toy, place) => Figure.Standing(
            toy.Recipe(), V(place.X, place.Y, place.Z), place.Size, place.Yaw));
        // Heights must agree with places: the front floor ends at .1 + .1 - .2 = 0, the step at .4
        // + .2 - .2 = .4 and the middle plinth at .7 + .11 - .2 = .61, just under the .62 where
        // the first toy stands.
        var ground = Drum(2.05f, .16f, .1f, Paint.Satin(plinth)).Add(Drum(1.86f, .1f, .05f, Paint.Satin(0xFFF3DC)).At(0, .1f, 0))
            .Add(Drum(1.72f, .2f, .1f, Paint.Satin(plinth)).Stretch(1, 1, .55f).At(0, .4f, -.5f))
            .Add(Drum(.8f, .11f, .08f, Paint.Satin(plinth)).At(0, .7f, -.5f))
            .Stretch(1, 1, .78f).At(0, -.2f, 0);
        return IconPainter.Paint([new(Mesher.Build(ground, 80), Matrix4x4.Identity), .. standing], Pixels, yaw: 0, pitch: 18,
            line: Pixels * .011f);
    }

    const float Drop = .5f;      // the crate stands low, so that there is room for what looks out of it

    /// <summary>An empty crate; with each win it gets richer, and the third makes it glow.</summary>
    static SKBitmap Streak(int wins)
    {
        // Indexed by wins, so a value above 3 would throw.
        int[] trims = [0xC8702C, 0x5CB8F2, 0xB9C4DA, 0xFFC02C];
        // Cutting the smaller block out of the trim leaves an open rim, through which the toys
        // look.
        var crate = Treasures.Planks(1.1f, .6f, .8f)
            .Add(Block(1.16f, .09f, .86f, .05f, trims[wins]).Cut(Block(.98f, .3f, .68f, .03f, trims[wins])).At(0, .58f, 0))
            .Add(Treasures.FlatStar(.3f, trims[wins]).At(0, -.05f, .84f));
        List<Figure> toys = [new(Mesher.Build(crate, 88), Matrix4x4.CreateTranslation(0, -Drop, 0))];
        // Alone, the rocket stands in the middle; from the second win on it moves to -.55 and
        // leans the other way to leave room for Booster_Time at .55.
        if (wins > 0) toys.Add(Inside("Booster_Rocket", wins == 1 ? 0 : -.55f, -.1f, .74f, wins == 1 ? -8 : 14));
        if (wins > 1) toys.Add(Inside("Booster_Time", .55f, -.1f, .74f, -12));
        if (wins > 2) toys.Add(new(Mesher.Build(Treasures.Star(), 72).Fit(.62f), Matrix4x4.CreateTranslation(0, .95f - Drop, .3f)));
        var picture = IconPainter.Paint(toys, Pixels, yaw: 12, pitch: 20, line: Pixels * .012f, reach: 1.62f);
        if (wins < 3) return picture;

        // The glow has to lie behind the toys, so it goes onto a fresh bitmap first and the
        // picture over it; picture is then disposed, since glowing is what leaves the method.
        var glowing = new SKBitmap(picture.Info);
        glowing.Erase(SKColors.Transparent);
        using var canvas = new SKCanvas(glowing);
        Lights.Glow(canvas, Pixels / 2f, Pixels * .45f, Pixels * .5f, Strokes.Rgb(0xFFF0A0));
        canvas.DrawBitmap(picture, 0, 0, SKSamplingOptions.Default);
        picture.Dispose();
        return glowing;
    }

    /// <summary>
    /// Leans the toy about its own origin and then moves it; with the matrices swapped it would
    /// swing about the crate's origin instead. The height comes to .72 - .5 = .22.
    /// </summary>
    static Figure Inside(string prop, float x, float z, float size, float lean) => new(
        Mesher.Build(PropCatalogue.Get(prop).Recipe(), 72).Fit(size),
        Matrix4x4.CreateRotationZ(lean * MathF.PI / 180) * Matrix4x4.CreateTranslation(x, .72f - Drop, z));
}
