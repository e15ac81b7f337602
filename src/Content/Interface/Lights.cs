using SkiaSharp;

namespace Content.Interface;

/// <summary>Light and weather laid over or behind things: glows, rays, the edges of the screen in danger or frost.</summary>
public static class Lights
{
    public const string SoftGlow = "Glow", Rays = "Rays", Sparkle = "Sparkle", Danger = "Edge_Danger", Frost = "Edge_Frost";

    public static IEnumerable<Art> All =>
    [
        new(SoftGlow, 256, 256, canvas => Glow(canvas, 128, 128, 128, SKColors.White)),
        new(Rays, 900, 900, canvas => Fan(canvas, 450, 12)),
        new(Sparkle, 96, 96, canvas =>
        {
            Glow(canvas, 48, 48, 44, SKColors.White.WithAlpha(120));
            using var star = SKPath.ParseSvgPathData("M48 4 Q52 44 92 48 Q52 52 48 92 Q44 52 4 48 Q44 44 48 4 Z")!;
            using var white = new SKPaint { IsAntialias = true, Color = SKColors.White };
            canvas.DrawPath(star, white);
        }),
        new(Danger, 600, 600, canvas => Rim(canvas, 600, 170, Strokes.Rgb(0xFF3B48))) { Slice = Borders.All(240) },
        new(Frost, 1080, 1920, FrostOver),
    ];

    public static void Glow(SKCanvas canvas, float x, float y, float radius, SKColor colour)
    {
        using var fall = SKShader.CreateRadialGradient(new(x, y), radius,
            [colour, colour.WithAlpha((byte)(colour.Alpha * .45f)), colour.WithAlpha(0)], [0, .45f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = fall };
        canvas.DrawCircle(x, y, radius, paint);
    }

    /// <summary>A turning wheel of soft rays for the background of a prize.</summary>
    static void Fan(SKCanvas canvas, float radius, int rays)
    {
        using var builder = new SKPathBuilder();
        for (int i = 0; i < rays; i++)
        {
            float from = i * MathF.Tau / rays, to = from + MathF.PI / rays;
            builder.MoveTo(radius, radius);
            builder.LineTo(radius + MathF.Cos(from) * radius, radius + MathF.Sin(from) * radius);
            builder.LineTo(radius + MathF.Cos(to) * radius, radius + MathF.Sin(to) * radius);
            builder.Close();
        }
        using var wheel = builder.Detach();
        using var fall = SKShader.CreateRadialGradient(new(radius, radius), radius * .98f,
            [SKColors.White.WithAlpha(230), Strokes.Rgb(0xFFF2B8).WithAlpha(130), Strokes.Rgb(0xFFF2B8).WithAlpha(0)], [0, .5f, 1],
                SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = fall };
        canvas.DrawPath(wheel, paint);
        Glow(canvas, radius, radius, radius * .6f, SKColors.White.WithAlpha(150));
    }

    static void Rim(SKCanvas canvas, float size, float depth, SKColor colour)
    {
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, depth * .38f);
        using var paint = new SKPaint
        {
            IsAntialias = true, Color = colour, MaskFilter = soft, Style = SKPaintStyle.Stroke,
            StrokeWidth = depth
        };
        canvas.DrawRoundRect(new(-depth * .2f, -depth * .2f, size + depth * .2f, size + depth * .2f), 60, 60, paint);
    }

    /// <summary>Ice crystals that grow inwards from the edges of the screen.</summary>
    static void FrostOver(SKCanvas canvas)
    {
        const float width = 1080, height = 1920;
        using (var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 60))
        using (var mist = new SKPaint
        {
            Color = Strokes.Rgb(0xDDF4FF).WithAlpha(235), MaskFilter = soft, Style = SKPaintStyle.Stroke,
            StrokeWidth = 150
        })
            canvas.DrawRect(-30, -30, width + 60, height + 60, mist);
        var chance = new Random(7);
        using var ice = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round };
        const int crystals = 84;
        for (int i = 0; i < crystals; i++)
        {
            float along = (i + .5f) / crystals * 2 * (width + height);
            var (x, y, inward) = along switch
            {
                < width => (along, 0f, 90f),
                < width + height => (width, along - width, 180f),
                < 2 * width + height => (2 * width + height - along, height, 270f),
                _ => (0f, 2 * (width + height) - along, 0f),
            };
            Branch(canvas, ice, chance, x, y, inward + (chance.NextSingle() - .5f) * 50, 90 + chance.NextSingle() * 150, 13);
        }
    }

    static void Branch(SKCanvas canvas, SKPaint ice, Random chance, float x, float y, float degrees, float length, float thick)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        (ice.StrokeWidth, ice.Color) = (thick, SKColors.White.WithAlpha(190));
        canvas.DrawLine(x, y, x + cos * length, y + sin * length, ice);
        if (thick < 5) return;
        for (float at = .3f; at < .95f; at += .2f)
            foreach (int side in (int[])[-1, 1])
                Branch(canvas, ice, chance, x + cos * length * at, y + sin * length * at, degrees + side * (52 + chance.NextSingle() * 10),
                    length * (1 - at) * .62f, thick * .55f);
    }
}
