using SkiaSharp;

namespace Engine;

/// <summary>A typeface that texts are drawn with.</summary>
public sealed class Font
{
    /// <summary>Letters are measured at this size: small ones come out too coarse.</summary>
    const float Measure = 100;

    readonly SKTypeface face;
    readonly Dictionary<int, float> advances = [];

    /// <summary>A font of its own for each thread that paints.</summary>
    readonly ThreadLocal<SKFont> fonts;

    public Font(string path)
    {
        face = SKTypeface.FromFile(path) ?? throw new FileNotFoundException("This is no typeface.", path);
        Name = Path.GetFileNameWithoutExtension(path);
        fonts = new(() => new SKFont(face, Measure) { Subpixel = true, Hinting = SKFontHinting.None });
    }

    public string Name { get; }

    public bool Has(int letter) => fonts.Value!.GetGlyph(letter) != 0;

    /// <summary>Width of a letter at size 1.</summary>
    public float Advance(int letter)
    {
        lock (advances)
        {
            if (advances.TryGetValue(letter, out float known)) return known;
            var font = fonts.Value!;
            font.Size = Measure;
            return advances[letter] = font.GetGlyphWidths([font.GetGlyph(letter)])[0] / Measure;
        }
    }

    /// <summary>The letter's outline; null for a space.</summary>
    internal SKPath? Outline(int letter, float size)
    {
        var font = fonts.Value!;
        font.Size = size;
        return font.GetGlyphPath(font.GetGlyph(letter));
    }
}
