using System.Globalization;
using SkiaSharp;

namespace Engine;

/// <summary>A colour as it stands on the screen, with its opacity. Not multiplied by it.</summary>
public readonly record struct Colour(byte R, byte G, byte B, byte A = 255)
{
    public static readonly Colour White = new(255, 255, 255), Black = new(0, 0, 0), Clear = new(0, 0, 0, 0);

    /// <summary>From 0xRRGGBB and an opacity of 0 to 1.</summary>
    public static Colour Rgb(int rgb, float alpha = 1) => new((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb, ToByte(alpha));

    public float Alpha => A / 255f;

    public Colour WithAlpha(float alpha) => this with { A = ToByte(alpha) };

    /// <summary>As seen through a layer of this opacity.</summary>
    public Colour Faded(float opacity) => WithAlpha(Alpha * opacity);

    /// <summary>The colour already multiplied by its opacity, as pictures hold it.</summary>
    public Colour Premultiplied => new(Times(R, A), Times(G, A), Times(B, A), A);

    public static Colour Lerp(Colour from, Colour to, float share)
    {
        byte Mix(byte a, byte b) => (byte)Math.Clamp(a + (b - a) * share + .5f, 0, 255);
        return new(Mix(from.R, to.R), Mix(from.G, to.G), Mix(from.B, to.B), Mix(from.A, to.A));
    }

    /// <summary>One seen in the light of the other.</summary>
    public static Colour operator *(Colour one, Colour other) =>
        new(Times(one.R, other.R), Times(one.G, other.G), Times(one.B, other.B), Times(one.A, other.A));

    public static implicit operator Colour(SKColor colour) => new(colour.Red, colour.Green, colour.Blue, colour.Alpha);
    public static implicit operator SKColor(Colour colour) => new(colour.R, colour.G, colour.B, colour.A);

    /// <summary>Reads "#RRGGBB", "#RRGGBBAA", or the name of a plain colour.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Colour colour)
    {
        if (text is ['#', .. var digits] && digits.Length is 6 or 8
            && uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint code))
        {
            colour = digits.Length == 6 ? Rgb((int)code) : Rgb((int)(code >> 8)) with { A = (byte)code };
            return true;
        }
        return names.TryGetValue(text.ToString(), out colour);
    }

    /// <summary>"#RRGGBB", with the opacity behind it where it isn't full.</summary>
    public override string ToString() => A == 255 ? $"#{R:X2}{G:X2}{B:X2}" : $"#{R:X2}{G:X2}{B:X2}{A:X2}";

    static readonly Dictionary<string, Colour> names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = White, ["black"] = Black, ["red"] = Rgb(0xFF0000), ["green"] = Rgb(0x00FF00),
        ["blue"] = Rgb(0x0000FF), ["yellow"] = Rgb(0xFFEB04), ["orange"] = Rgb(0xFFA500), ["grey"] = Rgb(0x808080),
    };

    static byte Times(byte a, byte b) => (byte)((a * b + 127) / 255);
    /// <summary>The nearest of the 256 steps; half a step goes down, so that half a colour is 7F.</summary>
    static byte ToByte(float part) => (byte)MathF.Ceiling(Math.Clamp(part, 0, 1) * 255 - .5f);
}
