using System.Text;
using SkiaSharp;

namespace Engine;

/// <summary>What came back from a server.</summary>
/// <param name="Succeeded">Whether it came with a success status, and whole.</param>
/// <param name="Status">The HTTP status; 0 when there was no answer at all.</param>
public sealed record WebAnswer(bool Succeeded, int Status, byte[] Body)
{
    public string Text => Encoding.UTF8.GetString(Body);

    /// <summary>The body as a picture; null when it is none.</summary>
    public Texture? ToTexture()
    {
        using var picture = SKImage.FromEncodedData(Body);
        return picture == null ? null : new Texture(picture);
    }

    /// <summary>The body as a picture, cut to the largest circle in its middle. It may be drawn much smaller.</summary>
    public Texture? ToRoundTexture()
    {
        using var picture = SKImage.FromEncodedData(Body);
        if (picture == null) return null;
        int side = Math.Min(picture.Width, picture.Height);
        using var surface = SKSurface.Create(new SKImageInfo(side, side));
        using var shape = new SKRoundRect(new(0, 0, side, side), side / 2f);
        surface.Canvas.ClipRoundRect(shape, antialias: true);
        surface.Canvas.DrawImage(picture, (side - picture.Width) / 2f, (side - picture.Height) / 2f, SKSamplingOptions.Default);
        using var cut = surface.Snapshot();
        return new Texture(cut, mipMaps: true);
    }
}
