using Engine;
using SkiaSharp;

namespace Dunnick.InGame.UI;

/// <summary>A soft coloured frame for the whole screen.</summary>
static class Vignette
{
    public static Art Red { get; } = new("Vignette_Red", 540, 960, canvas =>
    {
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 34);
        using var paint = new SKPaint
        {
            Color = new(0xF2, 0x3A, 0x3A), Style = SKPaintStyle.Stroke, StrokeWidth = 60, MaskFilter = soft, IsAntialias = true,
        };
        canvas.DrawRect(0, 0, 540, 960, paint);
    });
}
