using Raylib_cs;
using SkiaSharp;

namespace Engine;

/// <summary>A picture that many letters share, in white: texts colour them when they draw them.</summary>
sealed class StampSheet : Texture
{
    const int Side = 1024;

    /// <summary>Colour and opacity of a pixel, which for white letters are the same.</summary>
    const PixelFormat Format = PixelFormat.UncompressedGrayAlpha;

    /// <summary>Where the next letter goes, and how high the row of letters is there.</summary>
    int x, y, rowHeight;

    public unsafe StampSheet() : base(Side, Side)
    {
        if (!Host.HasWindow) return;
        fixed (byte* blank = new byte[Side * Side * 2]) id = Rlgl.LoadTexture(blank, Side, Side, Format, 1);
        SetFilter(withMipMaps: false);
    }

    /// <summary>The last frame that showed any of its letters.</summary>
    public long LastSeen { get; set; } = Time.Frame;

    /// <summary>Adds a picture of which only the opacity counts. Returns its part of the sheet, or null when there is no room left.</summary>
    public unsafe Rect? Add(SKBitmap letter)
    {
        var (width, height) = (letter.Width, letter.Height);
        if (x + width > Side) (x, y, rowHeight) = (0, y + rowHeight, 0);
        if (y + height > Side) return null;
        if (Host.HasWindow)
            fixed (byte* pixels = Read(letter)) Rlgl.UpdateTexture(id, x, y, width, height, Format, pixels);
        Rect part = new((float)x / Side, 1 - (float)(y + height) / Side, (float)width / Side, (float)height / Side);
        (x, rowHeight) = (x + width, Math.Max(rowHeight, height));
        LastSeen = Time.Frame;
        return part;
    }

    static byte[] Read(SKBitmap letter)
    {
        var pixels = new byte[letter.Width * letter.Height * 2];
        var rows = letter.GetPixelSpan();
        for (int y = 0, i = 0; y < letter.Height; y++)
            for (int x = 0; x < letter.Width; x++, i += 2) pixels[i] = pixels[i + 1] = rows[y * letter.RowBytes + x];
        return pixels;
    }
}
