using SkiaSharp;

namespace Content.Interface;

/// <summary>Title ribbons with folded tails, slightly arched. Their curve forbids slicing, hence two lengths to scale from.</summary>
public static class Ribbons
{
    /// <summary>The wide one crowns a popup; the short one heads a part of a page.</summary>
    public static string Name(Tone tone, bool isShort = false) => $"Ribbon_{tone.Name}{(isShort ? "_Short" : "")}";

    public static IEnumerable<Art> All =>
        from tone in Tone.All
        from isShort in (bool[])[false, true]
        let width = isShort ? 480f : 940f
        let height = isShort ? 130f : 190f
        select new Art(Name(tone, isShort), width, height, canvas => Ribbon(canvas, width, height, tone))
        {
            Bleed = new(8, 8, 8, 16),
            Inside = new(height * .62f, height * .08f, height * .62f, height * .26f),
        };

    static void Ribbon(SKCanvas canvas, float width, float height, Tone tone)
    {
        float band = height * .74f, x = width / 2, y = band * .60f;
        float tail = band * .95f, half = width / 2 - tail * .45f, dip = band * .20f, arch = band * .13f;
        foreach (int side in (int[])[-1, 1])
        {
            float root = x + side * (half - tail * .42f), tip = x + side * (half + tail * .42f);
            using var strip = Strokes.Polygon(new(root, y - band * .36f + dip), new(tip, y - band * .30f + dip),
                new(tip - side * tail * .30f, y + band * .08f + dip), new(tip, y + band * .52f + dip), new(root, y + band * .46f + dip));
            canvas.Figure(strip, tone.Lip, tone.Lip, tone.Ink, band * .04f);
            using var fold = Strokes.Polygon(new(root, y + band * .44f), new(x + side * (half - tail * .06f), y + band * .44f),
                new(root, y + band * .62f));
            canvas.Figure(fold, tone.Ink, tone.Ink, tone.Ink, band * .03f);
        }

        using var builder = new SKPathBuilder();
        float left = x - half + tail * .05f, right = x + half - tail * .05f, top = y - band / 2, bottom = y + band / 2;
        builder.MoveTo(left, top + arch);
        builder.QuadTo(x, top - arch, right, top + arch);
        builder.LineTo(right, bottom + arch * .4f);
        builder.QuadTo(x, bottom - arch * 1.2f, left, bottom + arch * .4f);
        builder.Close();
        using var cloth = builder.Detach();

        using (var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, band * .07f))
        using (var shade = new SKPaint { IsAntialias = true, Color = Kit.Plum.WithAlpha(90), MaskFilter = soft })
        {
            canvas.Save();
            canvas.Translate(0, band * .09f);
            canvas.DrawPath(cloth, shade);
            canvas.Restore();
        }
        canvas.Figure(cloth, tone.Top, tone.Base, tone.Ink, band * .045f);

        canvas.Save();
        canvas.ClipPath(cloth, antialias: true);
        using var thread = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = band * .035f,
            Color = SKColors.White.WithAlpha(120),
        };
        canvas.Translate(0, band * .065f);
        canvas.DrawPath(cloth, thread);
        canvas.Translate(0, -band * .13f);
        canvas.DrawPath(cloth, thread);
        canvas.Restore();
    }
}
