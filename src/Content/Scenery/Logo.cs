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
            Mesher.Build(Alphabet.Glyph(sign.Letter)(new PropColour("", sign.Colour)), 72),
            Matrix4x4.CreateScale(1.04f) * Matrix4x4.CreateRotationZ(sign.Lean * MathF.PI / 180)
                * Matrix4x4.CreateTranslation(sign.X, sign.Y, .12f * (i % 2))))];
        return IconPainter.Outlined(IconPainter.Paint(letters, Size, yaw: 0, pitch: 8, line: 0),
            (Size * .015f, Kit.Plum), (Size * .011f, SKColors.White), (Size * .006f, Kit.Plum));
    }
}
