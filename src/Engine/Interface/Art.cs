using SkiaSharp;

namespace Engine;

/// <summary>Four distances from the edges of a picture, in canvas units.</summary>
public readonly record struct Borders(float Left, float Top, float Right, float Bottom)
{
    public static Borders All(float width) => new(width, width, width, width);
    public static Borders Sides(float width) => new(width, 0, width, 0);
}

/// <summary>
/// A picture of the interface that is painted when it is first seen, at the scale of the screen. <see cref="Paint"/> draws into the rectangle from
/// 0, 0 to <see cref="Width"/>, <see cref="Height"/>, y downwards; shadows and outlines may leave it by <see cref="Bleed"/>.
/// </summary>
public sealed record Art(string Name, float Width, float Height, Action<SKCanvas> Paint)
{
    /// <summary>
    /// How the picture grows. Nothing: as a whole. Left and right only: it keeps its proportions, so it is drawn at the scale of the new
    /// height, and its middle column is stretched. All four: its corners keep their size, the rest is stretched.
    /// </summary>
    public Borders Slice { get; init; }

    /// <summary>How far the painting reaches beyond the rectangle; the slices are measured from the rectangle, not from here.</summary>
    public Borders Bleed { get; init; }

    /// <summary>The part left free for what lies on top: the face of a button, the paper of a panel.</summary>
    public Borders Inside { get; init; }

    /// <summary>The picture with its bleed, <paramref name="scale"/> pixels to a canvas unit; its size is rounded up to whole pixels.</summary>
    public SKBitmap Draw(float scale = 1)
    {
        int wide = (int)MathF.Ceiling((Bleed.Left + Width + Bleed.Right) * scale - .001f);
        int high = (int)MathF.Ceiling((Bleed.Top + Height + Bleed.Bottom) * scale - .001f);
        var picture = new SKBitmap(new SKImageInfo(wide, high, SKColorType.Rgba8888, SKAlphaType.Premul));
        picture.Erase(SKColors.Transparent);
        using var canvas = new SKCanvas(picture);
        canvas.Scale(scale);
        canvas.Translate(Bleed.Left, Bleed.Top);
        Paint(canvas);
        return picture;
    }

    /// <summary>Whether both are stretched panels with the same measures, so that one can stand in for the other.</summary>
    internal bool HasShapeOf(Art other) =>
        Slice != default && (Width, Height, Slice, Bleed) == (other.Width, other.Height, other.Slice, other.Bleed);

    /// <summary>The scale at which the picture fills a size in canvas units without being stretched where it must not.</summary>
    internal float ScaleFor(float width, float height) =>
        Slice == default ? MathF.Max(width / Width, height / Height) : Slice is { Top: 0, Bottom: 0 } ? height / Height : 1;
}
