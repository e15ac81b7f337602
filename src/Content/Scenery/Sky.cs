using Content.Interface;
using SkiaSharp;

namespace Content.Scenery;

/// <summary>An evening sky with soft round clouds and far hills.</summary>
static class Sky
{
    public static void Paint(SKCanvas canvas, float width, float height, float horizon)
    {
        using (var fall = SKShader.CreateLinearGradient(new(0, 0), new(0, horizon),
            [Strokes.Rgb(0x7F9DF8), Strokes.Rgb(0x9C93F4), Strokes.Rgb(0xE7B9E4), Strokes.Rgb(0xFFD9B4)], [0, .42f, .74f, 1],
                SKShaderTileMode.Clamp))
        using (var paint = new SKPaint { Shader = fall })
            canvas.DrawRect(0, 0, width, height, paint);

        Cloud(canvas, width * .16f, horizon * .60f, width * .20f);
        Cloud(canvas, width * .55f, horizon * .44f, width * .12f);
        Cloud(canvas, width * .93f, horizon * .68f, width * .19f);
        Cloud(canvas, width * .84f, horizon * .24f, width * .13f);
        Cloud(canvas, width * .20f, horizon * .18f, width * .16f);

        Hill(canvas, width * .08f, horizon, width * .34f, 0xD8A0C8);
        Hill(canvas, width * .95f, horizon * 1.01f, width * .38f, 0xCF9CCB);
        Hill(canvas, width * .5f, horizon * 1.04f, width * .53f, 0xB9C98A);
    }

    /// <summary>Four balls on a flat foot, white above and rosy below.</summary>
    static void Cloud(SKCanvas canvas, float x, float y, float half)
    {
        using var builder = new SKPathBuilder();
        builder.AddRoundRect(new SKRoundRect(new(x - half, y - half * .30f, x + half, y + half * .16f), half * .23f));
        foreach (var (dx, dy, r) in ((float, float, float)[])[(-.42f, -.28f, .34f), (.06f, -.46f, .44f), (.48f, -.22f, .30f)])
            builder.AddCircle(x + dx * half, y + dy * half, r * half);
        using var shape = builder.Detach();
        using var fall = SKShader.CreateLinearGradient(new(0, y - half * .9f), new(0, y + half * .16f),
            [SKColors.White.WithAlpha(235), Strokes.Rgb(0xFFDCE6).WithAlpha(200)], SKShaderTileMode.Clamp);
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, half * .012f);
        using var paint = new SKPaint { IsAntialias = true, Shader = fall, MaskFilter = soft };
        canvas.DrawPath(shape, paint);
    }

    static void Hill(SKCanvas canvas, float x, float foot, float half, uint colour)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = Strokes.Rgb(colour) };
        canvas.DrawOval(x, foot, half, half * .5f, paint);
    }
}
