using SkiaSharp;

namespace Server;

/// <summary>One drawn head with shoulders. The number decides over colours and hair.</summary>
sealed class Face(int number)
{
    static readonly string[] backgrounds = ["#7FD2FF", "#FFD98A", "#C3A0FF", "#A6E8C8", "#FFB5CE"];
    static readonly string[] skins = ["#FFD9B8", "#C98A5E", "#F2BF94", "#8C5A3C"];
    static readonly string[] hairs = ["#643624", "#F2B33D", "#2C2438", "#C8542F", "#8D55E3", "#3A2A5A"];
    static readonly string[] shirts = ["#F2564E", "#2F7CEB", "#58C732", "#FFBD2A", "#F9669F", "#16A5A0", "#9268F0"];

    readonly SKColor skin = SKColor.Parse(skins[(number + number / 4) % skins.Length]);
    readonly SKColor hair = SKColor.Parse(hairs[number * 5 % hairs.Length]);

    /// <summary>Draws on a square of 256 points.</summary>
    public void Draw(SKCanvas canvas)
    {
        canvas.Clear(SKColor.Parse(backgrounds[number % backgrounds.Length]));
        Disc(canvas, 128, 110, 150, SKColors.White.WithAlpha(50));
        DrawHairBehind(canvas);
        var shirt = SKColor.Parse(shirts[number % shirts.Length]);
        canvas.DrawRoundRect(48, 206, 160, 90, 54, 54, Lit(shirt, 128, 230, 90));
        canvas.DrawRoundRect(106, 180, 44, 46, 20, 20, Flat(Darker(skin)));
        Disc(canvas, 58, 134, 15, skin);
        Disc(canvas, 198, 134, 15, skin);
        canvas.DrawRoundRect(60, 56, 136, 142, 66, 70, Lit(skin, 128, 127, 84));
        DrawFeatures(canvas);
        DrawFringe(canvas);
    }

    void DrawFeatures(SKCanvas canvas)
    {
        foreach (var side in new[] { -1, 1 })
        {
            Disc(canvas, 128 + side * 44, 158, 13, SKColor.Parse("#FF6D8A").WithAlpha(90));
            canvas.DrawOval(128 + side * 28, 132, 9, 12, Flat(SKColor.Parse("#2C2438")));
            Disc(canvas, 131 + side * 28, 127, 3.6f, SKColors.White);
        }
        Disc(canvas, 128, 149, 5, Darker(skin));
        using var mouth = new SKPathBuilder();
        mouth.MoveTo(110, 163);
        mouth.QuadTo(128, number % 3 == 0 ? 190 : 178, 146, 163);
        if (number % 3 == 0) mouth.Close();
        using var smile = mouth.Detach();
        canvas.DrawPath(smile, number % 3 == 0 ? Flat(SKColor.Parse("#A33A3F")) : Line(SKColor.Parse("#6B2C33"), 5));
        if (number % 5 == 3)
        {
            foreach (var x in new[] { 98, 158 }) canvas.DrawCircle(x, 133, 21, Line(SKColor.Parse("#4A2B58"), 5));
            canvas.DrawLine(119, 131, 137, 131, Line(SKColor.Parse("#4A2B58"), 5));
        }
    }

    void DrawHairBehind(SKCanvas canvas)
    {
        switch (number % 4)
        {
            case 0: canvas.DrawRoundRect(44, 40, 168, 178, 76, 76, Lit(hair, 128, 110, 110)); break;
            case 1: Disc(canvas, 128, 34, 28, hair); break;
            case 2: Disc(canvas, 46, 92, 30, hair); Disc(canvas, 210, 92, 30, hair); break;
        }
    }

    void DrawFringe(SKCanvas canvas)
    {
        canvas.Save();
        using var builder = new SKPathBuilder();
        builder.AddRoundRect(new SKRoundRect(new SKRect(54, 46, 202, 204), 72, 76));
        using var head = builder.Detach();
        canvas.ClipPath(head, antialias: true);
        var paint = Lit(hair, 110, 60, 100);
        switch (number % 4)
        {
            case 0: canvas.DrawOval(96, 62, 74, 42, paint); canvas.DrawOval(186, 66, 40, 46, paint); break;
            case 1: canvas.DrawRect(40, 30, 176, 62, paint); break;
            case 2: canvas.DrawOval(66, 64, 66, 42, paint); canvas.DrawOval(190, 64, 66, 42, paint); break;
            default: for (var x = 62; x <= 194; x += 33) canvas.DrawCircle(x, 66, 27, paint); break;
        }
        canvas.Restore();
    }

    static void Disc(SKCanvas canvas, float x, float y, float radius, SKColor colour) => canvas.DrawCircle(x, y, radius, Flat(colour));

    static SKColor Darker(SKColor colour) => new((byte)(colour.Red * 0.85), (byte)(colour.Green * 0.8), (byte)(colour.Blue * 0.8));

    static SKPaint Flat(SKColor colour) => new() { Color = colour, IsAntialias = true };

    static SKPaint Line(SKColor colour, float width) =>
        new() { Color = colour, IsAntialias = true, IsStroke = true, StrokeWidth = width, StrokeCap = SKStrokeCap.Round };

    // A round thing under a warm light from the upper left.
    static SKPaint Lit(SKColor colour, float x, float y, float radius) => new()
    {
        IsAntialias = true,
        Shader = SKShader.CreateRadialGradient(
            new SKPoint(x - radius / 3, y - radius / 2), radius * 1.6f, [colour, colour, Darker(colour)], [0, 0.5f, 1], SKShaderTileMode.Clamp),
    };
}
