using SkiaSharp;

namespace Engine;

/// <summary>A typeface that texts are drawn with. Only for the main thread.</summary>
public sealed class Font
{
    /// <summary>Letters are measured at this size: small ones come out too coarse.</summary>
    const float Measure = 100;

    readonly SKFont font;
    readonly float scale;
    readonly Dictionary<int, float> advances = [];

    /// <param name="scale">Makes up for letters that are drawn smaller than those of other typefaces.</param>
    public Font(string path, float scale = 1)
    {
        this.scale = scale;
        var face = SKTypeface.FromFile(path) ?? throw new FileNotFoundException("This is no typeface.", path);
        font = new(face, Measure) { Subpixel = true, Hinting = SKFontHinting.None };
        Name = Path.GetFileNameWithoutExtension(path);
    }

    public string Name { get; }

    public bool Has(int letter) => font.GetGlyph(letter) != 0;

    /// <summary>Width of a letter at size 1.</summary>
    public float Advance(int letter)
    {
        if (advances.TryGetValue(letter, out float known)) return known;
        font.Size = Measure * scale;
        return advances[letter] = font.GetGlyphWidths([font.GetGlyph(letter)])[0] / Measure;
    }

    /// <summary>The letter's outline; null for a space.</summary>
    internal SKPath? Outline(int letter, float size)
    {
        font.Size = size * scale;
        var outline = font.GetGlyphPath(font.GetGlyph(letter));
        outline?.Transform(SKMatrix.CreateTranslation(0, (scale - 1) * TextBlock.Baseline * size)); // larger letters grow both up and down
        return outline;
    }
}
