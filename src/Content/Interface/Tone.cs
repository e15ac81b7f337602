using SkiaSharp;

namespace Content.Interface;

/// <summary>
/// Four steps of one colour: light top and full base of a face, the dark lip below it, and the ink for outlines and the edges of text.
/// </summary>
public sealed record Tone(string Name, SKColor Top, SKColor Base, SKColor Lip, SKColor Ink)
{
    static Tone Of(string name, uint top, uint full, uint lip, uint ink) =>
        new(name, Strokes.Rgb(top), Strokes.Rgb(full), Strokes.Rgb(lip), Strokes.Rgb(ink));

    public static readonly Tone
        Green = Of("Green", 0x9BE84F, 0x58C732, 0x379A24, 0x1F6A1C), Blue = Of("Blue", 0x7FD2FF, 0x3FA2F4, 0x2673C8, 0x1B4A94),
        Yellow = Of("Yellow", 0xFFE268, 0xFFBD2A, 0xDB8A12, 0x945208), Red = Of("Red", 0xFF9784, 0xF2564E, 0xBF3040, 0x7E1C30),
        Violet = Of("Violet", 0xC3A0FF, 0x9268F0, 0x6840C4, 0x44268C), Pink = Of("Pink", 0xFFA8CB, 0xF9669F, 0xC93B78, 0x85204F),
        Grey = Of("Grey", 0xE4E4EE, 0xBCBCCF, 0x9191A9, 0x626280), Cream = Of("Cream", 0xFFFDF6, 0xFFF1D9, 0xE9CFA4, 0x9A7448);

    public static readonly IReadOnlyList<Tone> All = [Green, Blue, Yellow, Red, Violet, Pink, Grey, Cream];
}
