using Content.Icons;
using SkiaSharp;

namespace Content.Interface;

/// <summary>Flat star prints behind pages and under the toys, the program's own icons, and what turns while the player waits.</summary>
public static class Prints
{
    /// <summary>A page of the lobby; taller than the usual window.</summary>
    public const string Page = "Back_Page";

    /// <summary>The stage's table cloth: a tile that fits its neighbours on all sides.</summary>
    public const string Cloth = "Print_Table";

    public const string Spinner = "Spinner";

    /// <summary>Icons of reminders: a white silhouette, and the program's icon.</summary>
    public const string SmallIcon = "icon_s", LargeIcon = "icon_l";

    public static IEnumerable<Art> All =>
    [
        new(Page, 1080, 2640, canvas =>
        {
            canvas.Field(new(0, 0, 1080, 2640), 0, Strokes.Rgb(0xB9BEFB), Strokes.Rgb(0x9A8FF2));
            for (int row = 0; row < 18; row++)
                for (int column = 0; column < 5; column++)
                    Star(canvas, 60 + column * 240 + (row & 1) * 120, 60 + row * 150, 34, SKColors.White.WithAlpha(38),
                        (row * 7 + column * 3) % 5 * 14);
        }),
        new(Cloth, 512, 512, canvas =>
        {
            canvas.Clear(Kit.Table);
            foreach (var (x, y, size) in ((float, float, float)[])[(128, 128, 46), (384, 384, 46)])
                Star(canvas, x, y, size, Kit.Star, x / 16);
            using var dot = new SKPaint { IsAntialias = true, Color = Kit.Star };
            foreach (var (x, y) in ((float, float)[])[(384, 128), (128, 384)]) canvas.DrawCircle(x, y, 20, dot);
        }),
        new(Spinner, 128, 128, canvas =>
        {
            Tone[] tones = [Tone.Red, Tone.Yellow, Tone.Green, Tone.Blue, Tone.Violet, Tone.Pink];
            for (int i = 0; i < tones.Length; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / tones.Length);
                var ball = Strokes.Around(64 + sin * 42, 64 - cos * 42, 22 + i * 2);
                canvas.Field(ball, ball.Width / 2, tones[i].Ink);
                canvas.Field(ball.Inset(2.5f), ball.Width / 2, tones[i].Top, tones[i].Base);
            }
        }) { Bleed = Borders.All(4) },
        new(SmallIcon, 96, 96, canvas => Star(canvas, 48, 52, 38, SKColors.White, 0)),
        new(LargeIcon, 256, 256, canvas =>
        {
            SKRect area = new(0, 0, 256, 256);
            canvas.Field(area, 60, Tone.Violet.Lip);
            canvas.Field(area.Inset(0, 0, 0, 10), 58, Tone.Violet.Top, Tone.Violet.Base);
            canvas.Edge(area.Inset(7, 7, 7, 17), 52, 6, SKColors.White.WithAlpha(110));
            canvas.Translate(4, 4);
            canvas.Scale(.97f);
            ArtCatalogue.Find(IconShelf.Level)!.Paint(canvas);
        }),
    ];

    public static void Star(SKCanvas canvas, float x, float y, float size, SKColor colour, float lean = 0)
    {
        using var star = Strokes.Polygon([.. Enumerable.Range(0, 10)
            .Select(i => (Angle: (i * .2f - .5f) * MathF.PI + lean * MathF.PI / 180, Far: i % 2 == 0 ? size : size * .56f))
            .Select(tip => new SKPoint(x + MathF.Cos(tip.Angle) * tip.Far, y + MathF.Sin(tip.Angle) * tip.Far))]);
        canvas.Outline(star, colour, size * .3f);
    }
}
