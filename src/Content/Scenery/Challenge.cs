using Content.Icons;
using Content.Interface;
using Content.Modelling;
using SkiaSharp;
using static Content.Modelling.Forms;
using static Content.Modelling.Palette;

namespace Content.Scenery;

/// <summary>The board of the survivor challenge: boxes in the water on which the players crowd.</summary>
static class Challenge
{
    public const int Wide = 400, High = 300;

    /// <summary>What lies free on a box's top for the players.</summary>
    public static readonly Borders Deck = new(50, 26, 50, 144);

    static readonly SKColor Deep = Strokes.Rgb(0x2F8FE0), Shallow = Strokes.Rgb(0x7FE3F0), Crest = Strokes.Rgb(0xD8FAFF);

    static Solid Crate(int wood, int board, int band) =>
        Block(1.5f, .42f, 1.0f, .1f, Paint.Satin(wood))
            .Relief(p => p.Y > .3f ? 0 : -.03f * MathF.Max(0, 1 - MathF.Abs(MathF.IEEERemainder(p.Y, .28f)) * 20), .04f)
            .Add(Block(1.56f, .09f, 1.06f, .07f, Paint.Satin(board)).At(0, .42f, 0))
            .Coat(Paint.Satin(wood), p => p.Y > .46f && MathF.Abs(MathF.IEEERemainder(p.X, .52f)) < .016f)
            .Add(Block(.12f, .4f, .1f, .05f, band).At(1.3f, -.04f, .98f).Mirror())
            .Add(Treasures.FlatStar(.24f, band).At(0, -.04f, 1));

    public static SKBitmap Box(bool golden)
    {
        var crate = golden ? Crate(0xF0A020, 0xFFE27A, 0xE8372F) : Crate(0xC27A3C, 0xF0C088, 0xFFD95A);
        using var toy = IconPainter.Paint(crate, Wide, yaw: 0, pitch: 36, line: Wide * .012f);
        var picture = new SKBitmap(new SKImageInfo(Wide, High, SKColorType.Rgba8888, SKAlphaType.Premul));
        picture.Erase(SKColors.Transparent);
        using var canvas = new SKCanvas(picture);
        canvas.DrawBitmap(toy, 0, (High - Wide) / 2f - 18, SKSamplingOptions.Default);
        // The waterline hides the foot of the box.
        Ripple(canvas, Wide / 2f, High * .82f, Wide * .47f, 34);
        return picture;
    }

    static void Ripple(SKCanvas canvas, float x, float y, float half, float high)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(x - half, y);
        const int waves = 7;
        for (int i = 0; i < waves; i++)
        {
            float from = x - half + 2 * half * i / waves, to = from + 2 * half / waves;
            builder.QuadTo((from + to) / 2, y - 22, to, y);
        }
        builder.QuadTo(x + half * .9f, y + high, x, y + high);
        builder.QuadTo(x - half * .9f, y + high, x - half, y);
        builder.Close();
        using var foam = builder.Detach();
        using var fall = SKShader.CreateLinearGradient(new(0, y - 12), new(0, y + high), [Crest, Shallow.WithAlpha(0)],
            SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = fall };
        canvas.DrawPath(foam, paint);
    }

    /// <summary>A calm sea, brighter towards the goal at the top.</summary>
    public static void Sea(SKCanvas canvas, float width, float height)
    {
        using (var fall = SKShader.CreateLinearGradient(new(0, 0), new(0, height), [Shallow, Strokes.Rgb(0x4FB8F0), Deep], [0, .45f, 1],
            SKShaderTileMode.Clamp))
        using (var water = new SKPaint { Shader = fall })
            canvas.DrawRect(0, 0, width, height, water);
        Lights.Glow(canvas, width / 2, height * .16f, width * .9f, Strokes.Rgb(0xFFF4C0).WithAlpha(150));
        // Glints: short round strokes, larger towards the viewer.
        using var glint = new SKPaint { IsAntialias = true };
        var chance = new Random(3);
        for (float y = 50; y < height; y += 58)
            for (float x = chance.NextSingle() * 260 - 100; x < width; x += 220 + chance.NextSingle() * 260)
            {
                float length = (50 + 90 * chance.NextSingle()) * (.6f + .6f * y / height), thick = 6 + 8 * y / height;
                glint.Color = Crest.WithAlpha((byte)(50 + 60 * chance.NextSingle()));
                canvas.DrawRoundRect(x, y, length, thick, thick / 2, thick / 2, glint);
                if (chance.NextSingle() > .5f)
                    canvas.DrawRoundRect(x + length * .6f, y + thick * 2, length * .7f, thick, thick / 2, thick / 2, glint);
            }
    }
}
