using System.Numerics;
using Content.Icons;
using Content.Interface;
using Content.Modelling;
using Content.Pictures;
using Content.Props;
using SkiaSharp;
using static Content.Modelling.Forms;

namespace Content.Scenery;

/// <summary>Pictures for the pauses between scenes: toys laid out on a printed cloth.</summary>
static class Covers
{
    public const int Width = 1080, Height = 2640;
    const int PixelWidth = Width * 2 / 3, PixelHeight = Height * 2 / 3;      // they are seen for a second or two
    const float Across = 6, High = Across * Height / Width;

    static readonly (int Cloth, string[] Toys)[] sets =
    [
        (0x98A4F6,
        [
            "P3_Bear_Brown_L", "P1_Burger_Brown_L", "P4_Soccorball_White_M", "P6_Camera_Red_M",
            "P1_Duck_Yellow_M", "P3_Block_Blue_S", "P1_Donut_Pink_M", "P3_Dino_Green_M",
            "P1_Watermelonpiece_Pink_M", "P2_Lamp_Yellow_M", "P1_Mug_Purple_M", "P3_Giftbox_Red_L",
        ]),
        (0xFFB3CF,
        [
            "P1_Cakepiece_Brown_M", "P1_Donut_Blue_M", "P1_Macaron_Green_S", "P1_Cookie_Brown_S",
            "P1_Candy_Red_S", "P1_Croissant_Brown_M", "P1_Strawberry_Red_S", "P1_Milk_White_M",
            "P1_Macaron_Purple_S", "P1_Donut_Yellow_M", "P1_Candy_Blue_S", "P1_Cherry_Red_S",
        ]),
        (0x8FDCC0,
        [
            "P1_Apple_Red_M", "P1_Banana_Yellow_M", "P1_Eggplant_Purple_M", "P1_Carrot_Orange_M",
            "P1_Grape_Purple_L", "P1_Lemon_Yellow_S", "P1_Watermelonpiece_Pink_M", "P1_Mushroom_Red_S",
            "P1_Pear_Yellow_M", "P1_Tomato_Red_M", "P1_Orange_Orange_M", "P1_Strawberry_Red_S",
        ]),
        (0xFFD27A,
        [
            "P3_Toytruck_Yellow_L", "P3_Dice_White_M", "P3_Balloon_Red_M", "P3_Block_Green_S",
            "P4_Basketball_Blue_L", "P6_Gamepad_Black_M", "P3_Capsuletoy_Blue_S", "P3_Origami_Pink_S",
            "P3_Toycar_Orange_L", "P3_Bucket_Red_M", "P1_Duck_Yellow_M", "P4_Bowlingpin_Red_M",
        ]),
    ];

    public static int Count => sets.Length;

    public static IEnumerable<Art> All => sets.Select((set, i) =>
    {
        PropKind[] toys = [.. set.Toys.Select(PropCatalogue.Get)];
        return IconShelf.Baked(Backdrops.Cover(i + 1), Width, Height, () => Paint(set.Cloth, toys));
    });

    static SKBitmap Paint(int cloth, PropKind[] toys)
    {
        Lens lens = new(new(0, 0, 30), default, High);
        var light = Studio.Light with { ShadowSoftness = .06f, Nearness = .7f };
        var star = Mesher.Build(Slab(Smooth(Star(5, .34f, .2f)), .02f, .01f, Cloth(cloth, .26f)), 24);
        var dot = Mesher.Build(Drum(.14f, .02f, .01f, Cloth(cloth, .2f)).Turn(90, 0, 0), 16);
        const float back = -.62f, step = 2;
        List<Figure> prints =
        [
            new(ToyMesh.Floor(Across, High, Cloth(cloth, 0)),
                Matrix4x4.CreateRotationX(MathF.PI / 2) * Matrix4x4.CreateTranslation(0, 0, back)),
        ];
        for (int row = -8; row <= 8; row++)
            for (int column = -2; column <= 2; column++)
            {
                Vector3 place = new((column + .5f * (row & 1)) * 1.5f, row * .95f, back);
                prints.Add(new((row + column & 1) == 0 ? star : dot,
                    Matrix4x4.CreateRotationZ(row * 1.7f) * Matrix4x4.CreateTranslation(place)));
            }

        var chance = new Random(cloth);
        var places = Enumerable.Range(0, 24).Select(i => (
            Toy: toys[i < toys.Length ? i * 5 % toys.Length : (i * 7 + 3) % toys.Length],
            X: (i % 3 - 1) * step + (i / 3 % 2 == 0 ? -.5f : .5f), Y: (i / 3 - 3.5f) * 1.9f,
            Lean: (chance.NextSingle() - .5f) * .9f)).ToArray();
        var meshes = toys.AsParallel().ToDictionary(toy => toy, toy => Mesher.Build(toy.Recipe(), 60).Fit(.76f));
        return Studio.Photograph([.. prints, .. places.Select(place => new Figure(meshes[place.Toy], Matrix4x4.CreateRotationY(-.35f)
            * Matrix4x4.CreateRotationX(.3f) * Matrix4x4.CreateRotationZ(place.Lean) * Matrix4x4.CreateTranslation(place.X, place.Y, 0)))],
            lens, light, PixelWidth, PixelHeight, grain: 2);
    }

    static Paint Cloth(int cloth, float lighter)
    {
        var colour = Strokes.Rgb((uint)cloth).Mix(SKColors.White, lighter);
        return Modelling.Paint.Matte(colour.Red << 16 | colour.Green << 8 | colour.Blue);
    }
}
