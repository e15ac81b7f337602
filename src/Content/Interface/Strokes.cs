using SkiaSharp;

namespace Content.Interface;

/// <summary>The few strokes all parts are made of: rounded fields, edges, soft shadows and the gloss of polished plastic.</summary>
static class Strokes
{
    public static SKColor Rgb(uint rgb) => new(0xFF000000 | rgb);

    public static SKRect Inset(this SKRect area, float by) => area.Inset(by, by, by, by);

    public static SKRect Inset(this SKRect area, float left, float top, float right, float bottom) =>
        new(area.Left + left, area.Top + top, area.Right - right, area.Bottom - bottom);

    public static SKRect Around(float x, float y, float size) => new(x - size / 2, y - size / 2, x + size / 2, y + size / 2);

    public static SKColor Shade(this SKColor colour, float factor) =>
        new((byte)(colour.Red * factor), (byte)(colour.Green * factor), (byte)(colour.Blue * factor), colour.Alpha);

    public static SKColor Mix(this SKColor from, SKColor to, float share) => new(
        (byte)float.Lerp(from.Red, to.Red, share), (byte)float.Lerp(from.Green, to.Green, share),
        (byte)float.Lerp(from.Blue, to.Blue, share), (byte)float.Lerp(from.Alpha, to.Alpha, share));

    static SKPaint Falling(float from, float to, SKColor top, SKColor bottom) => new()
    {
        IsAntialias = true,
        Shader = SKShader.CreateLinearGradient(new(0, from), new(0, to), [top, bottom], SKShaderTileMode.Clamp),
    };

    /// <summary>A rounded field. Its colour changes between two heights, usually its top and bottom.</summary>
    public static void Field(this SKCanvas canvas, SKRect area, float radius, SKColor top, SKColor bottom,
        float from = float.NaN, float to = float.NaN)
    {
        using var paint = Falling(float.IsNaN(from) ? area.Top : from, float.IsNaN(to) ? area.Bottom : to, top, bottom);
        canvas.DrawRoundRect(area, radius, radius, paint);
    }

    public static void Field(this SKCanvas canvas, SKRect area, float radius, SKColor colour)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = colour };
        canvas.DrawRoundRect(area, radius, radius, paint);
    }

    public static void Edge(this SKCanvas canvas, SKRect area, float radius, float width, SKColor colour)
    {
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = width, Color = colour };
        canvas.DrawRoundRect(area, radius, radius, paint);
    }

    public static void Shadow(this SKCanvas canvas, SKRect area, float radius, float drop, float blur, byte strength = 80)
    {
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        using var paint = new SKPaint { IsAntialias = true, Color = Kit.Plum.WithAlpha(strength), MaskFilter = soft };
        area.Offset(0, drop);
        canvas.DrawRoundRect(area, radius, radius, paint);
    }

    /// <summary>The bright band along the top of everything that looks like polished plastic.</summary>
    public static void Gloss(this SKCanvas canvas, SKRect face, float radius, byte strength = 95)
    {
        var band = face.Inset(radius * .32f, face.Height * .06f, radius * .32f, face.Height * .56f);
        using var paint = Falling(band.Top, band.Bottom, SKColors.White.WithAlpha(strength),
            SKColors.White.WithAlpha((byte)(strength / 4)));
        float round = MathF.Min(band.Height / 2, radius * .8f);
        canvas.DrawRoundRect(band, round, round, paint);
    }

    /// <summary>A free shape with a gradient and an even outline around it.</summary>
    public static void Figure(this SKCanvas canvas, SKPath shape, SKColor top, SKColor bottom, SKColor edge, float width)
    {
        canvas.Outline(shape, edge, width * 2);
        using var fill = Falling(shape.Bounds.Top, shape.Bounds.Bottom, top, bottom);
        canvas.DrawPath(shape, fill);
    }

    /// <summary>Another drawing as a part of this one.</summary>
    /// <param name="size">Of its longer side; its middle lies at the place.</param>
    public static void Put(this SKCanvas canvas, string name, float x, float y, float size)
    {
        var art = ArtCatalogue.Find(name)!;
        float scale = size / MathF.Max(art.Width, art.Height);
        canvas.Save();
        canvas.Translate(x - art.Width * scale / 2, y - art.Height * scale / 2);
        canvas.Scale(scale);
        art.Paint(canvas);
        canvas.Restore();
    }

    /// <summary>The shape, grown by half of <paramref name="width"/> with round corners.</summary>
    public static void Outline(this SKCanvas canvas, SKPath shape, SKColor colour, float width)
    {
        using var line = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.StrokeAndFill,
            StrokeJoin = SKStrokeJoin.Round,
            StrokeWidth = width,
            Color = colour,
        };
        canvas.DrawPath(shape, line);
    }

    public static SKPath Polygon(params ReadOnlySpan<SKPoint> corners)
    {
        using var builder = new SKPathBuilder();
        builder.AddPoly(corners, true);
        return builder.Detach();
    }
}
