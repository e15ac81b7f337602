using System.Numerics;
using Content.Icons;
using Content.Interface;
using Content.Modelling;
using Content.Pictures;
using Content.Props;
using Content.Props.Glyphs;
using SkiaSharp;

namespace Content.Scenery;

/// <summary>The title: toy letters tumbling into a heap. It is the product's name and the same in every language.</summary>
static class Logo
{
    public const int Size = 900;

    static readonly (char Letter, int Colour, float X, float Y, float Lean)[] Letters =
    [
        ('T', 0xF2453C, -1.95f, .98f, 10), ('I', 0xFFC928, -.82f, 1.2f, -5), ('D', 0x58C732, .35f, 1.16f, 5),
            ('Y', 0x3FA2F4, 1.82f, .98f, -11),
        ('H', 0xFF8B1F, -2.2f, -1.02f, -7), ('E', 0x9268F0, -.72f, -.94f, 6), ('A', 0xFF6DAE, .78f, -.98f, -4),
            ('P', 0x22B8B0, 2.22f, -1.0f, 9),
    ];

    public static SKBitmap Paint()
    {
        Figure[] letters = [.. Letters.AsParallel().AsOrdered().Select((sign, i) => new Figure(
            Mesher.Build(Shining(Alphabet.Glyph(sign.Letter)(new PropColour("", sign.Colour)), sign.Colour), 96),
            Matrix4x4.CreateScale(1.04f) * Matrix4x4.CreateRotationZ(sign.Lean * MathF.PI / 180)
                * Matrix4x4.CreateTranslation(sign.X, sign.Y, .12f * (i % 2))))];
        return IconPainter.Outlined(OnPlate(IconPainter.Paint(letters, Size, yaw: 0, pitch: 8, line: 0)),
            (Size * .011f, SKColors.White), (Size * .006f, Kit.Plum));
    }

    /// <summary>With a bright streak along the upper left of every stroke, as a window's light on a balloon.</summary>
    static Solid Shining(Solid letter, int colour)
    {
        const float inside = -.075f, width = .045f;
        Vector3 across = new(-width, width, 0);
        var light = new PropColour("", colour).Lighter;
        return letter.Coat(new Paint(new PropColour("", light).Lighter), p =>
            p.Z > 0 && Depth(p) < inside && Depth(p + across) > inside);

        float Depth(Vector3 p) => letter.Distance(p with { Z = 0 });
    }

    /// <summary>Lays the letters on one plum plate that closes their holes and gaps and stands out a little all around. Disposes of them.</summary>
    static SKBitmap OnPlate(SKBitmap letters)
    {
        const float blur = Size / 24f;
        using var grown = Cut(letters, blur, .08f); // far enough to meet across every gap, and most of the way back
        using var shrunk = Cut(grown, blur, .76f);
        var plated = Cut(shrunk, Size / 450f, .5f); // a smooth edge
        using (var canvas = new SKCanvas(plated)) canvas.DrawBitmap(letters, 0, 0, SKSamplingOptions.Default);
        letters.Dispose();
        return plated;
    }

    /// <summary>The silhouette in plum, blurred and cut out again where this share of it is left: a low share makes it larger, a high one smaller.</summary>
    static SKBitmap Cut(SKBitmap shape, float blur, float share)
    {
        const float steepness = 12;
        byte[] edge = [.. Enumerable.Range(0, 256).Select(alpha => (byte)Math.Clamp(((alpha / 255f - share) * steepness + .5f) * 255, 0, 255))];
        byte[] same = [.. Enumerable.Range(0, 256).Select(value => (byte)value)];
        using var cut = SKColorFilter.CreateTable(edge, same, same, same);
        using var plum = SKColorFilter.CreateBlendMode(Kit.Plum, SKBlendMode.SrcIn);
        using var both = SKColorFilter.CreateCompose(plum, cut);
        using var soft = SKImageFilter.CreateBlur(blur, blur);
        using var sharp = SKImageFilter.CreateColorFilter(both, soft);
        using var paint = new SKPaint { ImageFilter = sharp };
        var made = new SKBitmap(shape.Info);
        made.Erase(SKColors.Transparent);
        using var canvas = new SKCanvas(made);
        canvas.DrawBitmap(shape, 0, 0, SKSamplingOptions.Default, paint);
        return made;
    }
}
