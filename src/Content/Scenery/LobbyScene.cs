using System.Numerics;
using Content.Interface;
using Content.Modelling;
using Content.Pictures;
using Content.Props;
using SkiaSharp;
using static Content.Modelling.Forms;

namespace Content.Scenery;

/// <summary>The home tab's picture: a toy shop in the evening sun, drawn tall enough for the narrowest window.</summary>
static class LobbyScene
{
    public const int Width = 1080, Height = 2640, Usual = 1920, HeapHeight = 480;

    static readonly Lighting evening = new()
    {
        SunWay = new(-.62f, .72f, .80f),
        SunColour = new(1.18f, .90f, .62f),
        SkyColour = new(.62f, .56f, .74f),
        GroundColour = new(.58f, .44f, .42f),
        ShadowSoftness = .05f,
        Nearness = .9f,
        LampPlace = new(-1.1f, 2.6f, -.5f),
        LampColour = new(2.3f, 1.5f, .8f),
        LampReach = 5,
    };

    static readonly (Func<Solid> Recipe, Vector3 Place, int Detail)[] Fixed =
    [
        (ToyShop.Meadow, default, 130),
        (ToyShop.House, default, 90),
        (ToyShop.Window, default, 90),
        (ToyShop.Door, default, 80),
        (() => ToyShop.Awning(2.35f), V(-1.1f, 4.35f, .1f), 90),
        (() => ToyShop.Awning(.88f), V(2.58f, 4.2f, .1f), 70),
        (ToyShop.Roof, default, 130),
        (ToyShop.Dormer, V(0, 6.5f, -1.2f), 80),
        (ToyShop.SignBoard, V(0, 5.75f, 1.25f), 90),
        (() => ToyShop.Tree(0x5DB04A, 0xA8D860).Scale(1.4f), V(-6.35f, 0, -1.5f), 60),
        (() => ToyShop.Tree(0x4FA648, 0x9AD058).Scale(1.36f), V(6.4f, -.1f, -1.8f), 60),
        (() => ToyShop.Bush(0x58B048, 0x9CDA5A), V(-4.9f, 0, .4f), 60),
        (() => ToyShop.Bush(0x58B048, 0x9CDA5A), V(5, 0, .2f), 60),
        (() => ToyShop.Lamp().Scale(.82f), V(4.75f, 0, 1.2f), 70),
    ];

    /// <summary>Toys in the window, left to right on two shelves, and those that sit outside.</summary>
    static readonly (string Name, Vector3 Place, float Size, float Yaw)[] toys =
    [
        ("P3_Dino_Green_M", V(-2.65f, 2.49f, -.5f), .5f, 10), ("P3_Giftbox_Purple_L", V(-1.7f, 2.49f, -.5f), .46f, 0),
        ("P3_Toycar_Orange_L", V(-.6f, 2.49f, -.45f), .5f, -20), ("P1_Duck_Yellow_M", V(.45f, 2.49f, -.5f), .48f, -10),
        ("P4_Soccorball_White_M", V(-2.6f, 1.09f, -.45f), .46f, 0), ("P3_Block_Blue_S", V(-1.6f, 1.09f, -.45f), .4f, 16),
        ("P3_Capsuletoy_Green_S", V(-.6f, 1.09f, -.45f), .42f, 0), ("P3_Bucket_Red_M", V(.4f, 1.09f, -.45f), .46f, -10),
        ("P3_Bear_Brown_L", V(-4.3f, 0, 1.7f), 1.1f, 24), ("P3_Balloon_Red_M", V(3.95f, 2.45f, 1.3f), .46f, 0),
        ("P3_Balloon_Yellow_M", V(4.3f, 1.75f, 1.5f), .42f, 0),
    ];

    /// <summary>Their x and z. The middle of the lawn is free: gauge and button lie on it.</summary>
    static readonly Vector2[] flowers =
        [new(-3.9f, 5.4f), new(3.75f, 5.7f), new(4.5f, 7), new(-4.6f, 7.4f), new(3.55f, 8.8f), new(-3.4f, 9.8f), new(4.1f, 10.9f),
        new(-3.9f, 12.6f), new(3.1f, 13)];

    /// <summary>What shines, and how far its glow reaches in the picture: shop window, door, attic, street lamp.</summary>
    static readonly (Vector3 Place, float Radius)[] lit =
        [(V(-1.1f, 2.5f, 0), 330), (V(2.65f, 2.5f, 0), 150), (V(0, 7.1f, .4f), 130), (V(4.75f, 2.87f, 1.2f), 150)];

    static readonly Lens lens =
        new(new(0, 10, 36), new(0, 3.15f, 0), Degrees: 2 * MathF.Atan(MathF.Tan(15 * MathF.PI / 180) * Height / Usual) * 180 / MathF.PI);

    /// <summary>A heap on the lawn, for the title picture. It is low in the middle, where the loading is shown.</summary>
    static readonly (string Name, float X, float Z, float Size, float Yaw, float Lean)[] heap =
    [
        ("P3_Dino_Green_M", -3.4f, 11, .72f, 24, 0), ("P4_Basketball_Orange_L", 3.5f, 11, .66f, 0, 20),
        ("P1_Strawberry_Red_S", -3.1f, 12.6f, .5f, 20, 38), ("P1_Duck_Yellow_M", 3.05f, 12.7f, .56f, -30, 0),
        ("P1_Donut_Pink_M", -2.05f, 13.2f, .5f, 10, 0), ("P3_Block_Blue_S", -1.05f, 13.3f, .42f, 24, 0), ("P1_Burger_Brown_L", 0, 13.2f, .5f, 0, -8),
        ("P3_Giftbox_Purple_L", 1.05f, 13.3f, .45f, -18, 0), ("P1_Watermelonpiece_Pink_M", 2.05f, 13.2f, .5f, -16, 10),
    ];

    /// <summary>The heap with its shadows, on a clear ground: the lower edge of the usual window.</summary>
    public static SKBitmap PaintHeap()
    {
        Figure[] toys = [.. heap.AsParallel().AsOrdered().Select(toy =>
            Figure.Standing(PropCatalogue.Get(toy.Name).Recipe().Turn(0, 0, toy.Lean), OnLawn(toy.X, toy.Z), toy.Size, toy.Yaw))];
        using var whole = Studio.Photograph(toys, lens, evening, Width, Height, grain: 2);
        var picture = new SKBitmap(new SKImageInfo(Width, HeapHeight, SKColorType.Rgba8888, SKAlphaType.Premul));
        picture.Erase(SKColors.Transparent);
        using var canvas = new SKCanvas(picture);
        canvas.Translate(0, HeapHeight - (Height + Usual) / 2f);
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 14);
        using var shade = new SKPaint { Color = Strokes.Rgb(0x3E7A2A).WithAlpha(150), MaskFilter = soft };
        foreach (var toy in heap)
        {
            var foot = Seen(OnLawn(toy.X, toy.Z));
            canvas.DrawOval(foot.X + 50 * toy.Size, foot.Y - 14, 170 * toy.Size, 56 * toy.Size, shade);
        }
        canvas.DrawBitmap(whole, 0, 0, SKSamplingOptions.Default);
        return picture;
    }

    static SKPoint Seen(Vector3 place)
    {
        var seen = lens.See(place) * (Height / 2f);
        return new(Width / 2f + seen.X, Height / 2f - seen.Y);
    }

    static Vector3 OnLawn(float x, float z) => new(x, -.01f * (x * x * .28f + z * z * .55f), z);

    public static SKBitmap Paint()
    {
        Figure[] figures =
        [
            .. Fixed.AsParallel().Select(part =>
                new Figure(Mesher.Build(part.Recipe(), part.Detail), Matrix4x4.CreateTranslation(part.Place))),
            .. toys.AsParallel().Select(toy =>
                Figure.Standing(PropCatalogue.Get(toy.Name).Recipe(), toy.Place, toy.Size, toy.Yaw)),
            // The bulbs' shadows would look like stains on the awnings.
            new(Mesher.Build(ToyShop.LightChain(4.7f, .25f, 16), 130), Matrix4x4.CreateTranslation(0, 5.5f, 1.42f)) { CastsShadow = false },
            .. Daisies(),
        ];
        using var shop = Studio.Photograph(figures, lens, evening, Width, Height, grain: 2);

        var picture = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        Sky.Paint(canvas, Width, Height, horizon: Height * .52f);
        canvas.DrawBitmap(shop, 0, 0, SKSamplingOptions.Default);
        foreach (var (place, radius) in lit)
        {
            var at = Seen(place);
            using var light = new SKPaint { BlendMode = SKBlendMode.Plus };
            canvas.SaveLayer(light);
            Lights.Glow(canvas, at.X, at.Y, radius, Strokes.Rgb(0xFFC46A).WithAlpha(70));
            canvas.Restore();
        }
        return picture;
    }

    static IEnumerable<Figure> Daisies()
    {
        var tuft = Mesher.Build(ToyShop.Daisies(), 48);
        return flowers.Select((at, i) => new Figure(tuft, Matrix4x4.CreateScale(1 + i % 3 * .15f)
            * Matrix4x4.CreateRotationY(.4f * MathF.Sin(i * 2.1f))
            * Matrix4x4.CreateTranslation(OnLawn(at.X, at.Y))));
    }
}
