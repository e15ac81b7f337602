using Content.Interface;
using SkiaSharp;

namespace Content.Effects;

/// <summary>The little things that fly about in effects, painted in white so that each particle can take its colour.</summary>
static class Bits
{
    const int Cell = 128, Columns = 4;

    // All in one picture: particles of every kind go to the graphics card together.
    static readonly SKBitmap drawn = new(new SKImageInfo(Cell * Columns, Cell * Columns, SKColorType.Rgba8888, SKAlphaType.Premul));
    static readonly Texture sheet = new(drawn.Width, drawn.Height, new byte[drawn.ByteCount], mipMaps: true);
    static int count;

    public static readonly Sprite
        Ball = Draw(canvas => Toy(canvas, "M0 -44 A44 44 0 1 1 0 44 A44 44 0 1 1 0 -44 Z")),
        Brick = Draw(canvas => Toy(canvas, "M-32 -32 L32 -32 L32 32 L-32 32 Z", 20)),
        Star = Draw(canvas => Toy(canvas, StarShape)),
        Heart = Draw(canvas => Toy(canvas, "M0 42 C-14 28 -46 8 -42 -20 C-38 -46 -8 -46 0 -22 C8 -46 38 -46 42 -20 C46 8 14 28 0 42 Z")),
        Paper = Draw(canvas => Plain(canvas, "M-24 -42 L24 -42 L24 42 L-24 42 Z", 8)),
        Ribbon = Draw(canvas => Line(canvas, "M-14 -44 Q22 -30 0 -14 Q-22 0 0 14 Q22 28 -14 44", 13)),
        Coin = Draw(DrawCoin),
        Ring = Draw(canvas => Line(canvas, "M0 -46 A46 46 0 1 1 0 46 A46 46 0 1 1 0 -46 Z", 13)),
        Puff = Draw(canvas => Soft(canvas, CloudShape, 5)),
        Streak = Draw(canvas => Soft(canvas, "M0 -52 Q11 30 0 46 Q-11 30 0 -52 Z", 1.5f)),
        Leaf = Draw(DrawLeaf),
        Flake = Draw(DrawFlake),
        Shard = Draw(canvas => Toy(canvas, "M0 -46 L22 -12 L12 40 L-12 42 L-22 -8 Z")),
        Sparkle = Draw(canvas => Plain(canvas, "M0 -54 Q6 -6 54 0 Q6 6 0 54 Q-6 6 -54 0 Q-6 -6 0 -54 Z", 3)),
        Glow = Draw(canvas => Lights.Glow(canvas, 0, 0, 58, SKColors.White));

    const string CloudShape =
        "M-16 -38 A24 24 0 0 1 22 -34 A24 24 0 0 1 40 2 A24 24 0 0 1 16 36 A26 26 0 0 1 -26 32 A24 24 0 0 1 -16 -38 Z";
    const string StarShape = "M0 -44 L13 -15 L44 -11 L21 10 L27 42 L0 26 L-27 42 L-21 10 L-44 -11 L-13 -15 Z";

    static Bits()
    {
        using var picture = SKImage.FromBitmap(drawn);
        sheet.Replace(picture);
        drawn.Dispose();
    }

    /// <summary>Draws around 0, 0, up to 56 to each side: a small margin keeps neighbours out of the smaller versions.</summary>
    static Sprite Draw(Action<SKCanvas> paint)
    {
        int x = count % Columns * Cell, y = count++ / Columns * Cell;
        using var canvas = new SKCanvas(drawn);
        canvas.Translate(x + Cell / 2, y + Cell / 2);
        paint(canvas);
        return new(sheet, new(x, sheet.Height - y - Cell, Cell, Cell));
    }

    /// <summary>A thick piece of painted wood: a darker lip below, a glint above.</summary>
    static void Toy(SKCanvas canvas, string shape, float round = 8)
    {
        canvas.Save();
        Plain(canvas, shape, round, 0xB4);
        canvas.Scale(.92f, .88f);
        canvas.Translate(0, -5);
        Plain(canvas, shape, round, 0xE6);
        canvas.Restore();
        using var glint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        canvas.DrawOval(-13, -21, 13, 8, glint);
    }

    static void Plain(SKCanvas canvas, string shape, float round, byte shade = 255)
    {
        using var path = SKPath.ParseSvgPathData(shape)!;
        canvas.Outline(path, new(shade, shade, shade), round);
    }

    static void Soft(SKCanvas canvas, string shape, float blur)
    {
        using var path = SKPath.ParseSvgPathData(shape)!;
        using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White, MaskFilter = filter };
        canvas.DrawPath(path, paint);
    }

    static void Line(SKCanvas canvas, string way, float width, byte shade = 255)
    {
        using var path = SKPath.ParseSvgPathData(way)!;
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = new(shade, shade, shade),
            Style = SKPaintStyle.Stroke,
            StrokeWidth = width,
            StrokeCap = SKStrokeCap.Round,
        };
        canvas.DrawPath(path, paint);
    }

    /// <summary>The only one with a colour of its own.</summary>
    static void DrawCoin(SKCanvas canvas)
    {
        canvas.Field(Strokes.Around(0, 3, 106), 53, Tone.Yellow.Ink);
        canvas.Field(Strokes.Around(0, 0, 98), 49, Tone.Yellow.Top, Tone.Yellow.Lip);
        canvas.Field(Strokes.Around(0, 0, 76), 38, Tone.Yellow.Base);
        using var star = SKPath.ParseSvgPathData(StarShape)!;
        canvas.Scale(.62f);
        canvas.Outline(star, Tone.Yellow.Top, 8);
    }

    static void DrawLeaf(SKCanvas canvas)
    {
        Plain(canvas, "M0 -50 C34 -24 34 22 0 44 C-34 22 -34 -24 0 -50 Z", 2, 0xDC);
        Plain(canvas, "M0 -50 C34 -24 34 22 0 44 Z", 2);
        Line(canvas, "M0 -34 L0 54", 6, 0xB4);
    }

    static void DrawFlake(SKCanvas canvas)
    {
        for (int arm = 0; arm < 6; arm++)
        {
            Line(canvas, "M0 0 L0 -46 M-13 -40 L0 -27 L13 -40", 9);
            canvas.RotateDegrees(60);
        }
    }
}
