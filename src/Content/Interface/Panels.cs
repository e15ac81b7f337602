using SkiaSharp;

namespace Content.Interface;

/// <summary>Everything that carries other things: popup windows, cards of a list, quiet fields, speech bubbles.</summary>
public static class Panels
{
    const float Corner = 90;      // sliced part of a window: its radius and a little more, so that the gradient rests there

    public const string Toast = "Toast", Input = "Input", Bubble = "Bubble", Well = "Well", DarkWell = "Well_Dark", Paper = "Paper";

    /// <summary>The large window: coloured frame, cream inside.</summary>
    public static string Name(Tone tone) => $"Panel_{tone.Name}";

    /// <summary>A row or card inside a window: a slab with a lower lip.</summary>
    public static string Card(Tone tone) => $"Card_{tone.Name}";

    /// <summary>The coloured head of a card; its lower corners are square.</summary>
    public static string Head(Tone tone) => $"Head_{tone.Name}";

    /// <summary>The tip of a speech bubble: Left, Right, Up or Down. It overlaps the bubble's edge by 10 units.</summary>
    public static string Tip(string side) => $"Bubble_{side}";

    public static IEnumerable<Art> All =>
    [
        .. Tone.All.Select(Window), .. Tone.All.Select(Slab), .. Tone.All.Select(CardHead),
        new(Paper, 200, 200, canvas =>
        {
            SKRect area = new(0, 0, 200, 200);
            canvas.Shadow(area, 48, 10, 14, 90);
            canvas.Field(area, 48, Tone.Cream.Lip);
            canvas.Field(area.Inset(0, 0, 0, 8), 48, Tone.Cream.Top, Tone.Cream.Base);
        }) { Slice = Borders.All(60), Bleed = new(44, 34, 44, 54), Inside = new(28, 28, 28, 36) },
        Hollow(Well, Kit.Sand, .86f),
        Hollow(DarkWell, Kit.Plum.WithAlpha(150), .7f),
        new(Toast, 120, 120, canvas =>
        {
            SKRect area = new(0, 0, 120, 120);
            canvas.Shadow(area, 44, 6, 8, 90);
            canvas.Field(area, 44, Strokes.Rgb(0xB79BEA));
            canvas.Field(area.Inset(4), 40, Strokes.Rgb(0x5A3C86), Strokes.Rgb(0x4A2F72));
        }) { Slice = Borders.All(46), Bleed = new(26, 20, 26, 34), Inside = new(36, 22, 36, 22) },
        new(Input, 100, 100, canvas =>
        {
            SKRect area = new(0, 0, 100, 100);
            canvas.Field(area, 34, Tone.Violet.Base);
            canvas.Field(area.Inset(5), 29, Strokes.Rgb(0xE4DAF2));
            canvas.Field(area.Inset(5, 12, 5, 5), 27, SKColors.White);
        }) { Slice = Borders.All(38), Inside = new(30, 18, 30, 14) },
        new(Bubble, 160, 160, canvas =>
        {
            SKRect area = new(0, 0, 160, 160);
            canvas.Shadow(area, 52, 8, 10, 100);
            canvas.Field(area, 52, Tone.Violet.Lip);
            canvas.Field(area.Inset(BubbleLine), 52 - BubbleLine, Tone.Cream.Top);
        }) { Slice = Borders.All(60), Bleed = new(32, 24, 32, 40), Inside = new(36, 28, 36, 28) },
        Pointer("Left", 90), Pointer("Up", 180), Pointer("Right", 270), Pointer("Down", 0),
    ];

    static Art Window(Tone tone)
    {
        const float size = 240, radius = 58, border = 22;
        return new(Name(tone), size, size, canvas =>
        {
            SKRect area = new(0, 0, size, size);
            canvas.Shadow(area, radius, 18, 26, 110);
            canvas.Field(area, radius, tone.Ink);
            var body = area.Inset(5);
            canvas.Field(body, radius - 5, tone.Lip);
            canvas.Field(body.Inset(0, 0, 0, 10), radius - 5, tone.Top, tone.Base, Corner, size - Corner);
            canvas.Edge(body.Inset(4, 4, 4, 14), radius - 9, 4, SKColors.White.WithAlpha(90));
            var inside = area.Inset(border + 5, border + 5, border + 5, border + 13);
            canvas.Field(inside, radius - border, tone.Lip);
            canvas.Field(inside.Inset(3, 6, 3, 0), radius - border - 3, Tone.Cream.Top, Tone.Cream.Base, Corner, size - Corner);
        })
        {
            Slice = Borders.All(Corner),
            Bleed = new(78, 60, 78, 96),
            Inside = new(border + 8, border + 11, border + 8, border + 13),
        };
    }

    static Art Slab(Tone tone) => new(Card(tone), 140, 140, canvas =>
    {
        SKRect area = new(0, 0, 140, 140);
        canvas.Shadow(area, 36, 5, 6, 60);
        canvas.Field(area, 36, tone.Lip);
        var face = area.Inset(4, 4, 4, 11);
        canvas.Field(face, 32, tone.Top, tone == Tone.Cream ? tone.Base : tone.Top.Mix(tone.Base, .6f));
        canvas.Edge(face.Inset(3), 29, 3, SKColors.White.WithAlpha(110));
    })
    { Slice = Borders.All(46), Bleed = new(18, 13, 18, 23), Inside = new(18, 18, 18, 24) };

    static Art CardHead(Tone tone) => new(Head(tone), 140, 80, canvas =>
    {
        canvas.Save();
        canvas.ClipRect(new(0, 0, 140, 80));
        canvas.Field(new(0, 0, 140, 140), 32, tone.Lip);
        canvas.Field(new(0, 0, 140, 75), 32, tone.Top, tone.Base);
        canvas.Field(new(0, 40, 140, 75), 0, tone.Top.Mix(tone.Base, 40 / 75f), tone.Base);
        canvas.Field(new(14, 6, 126, 30), 12, SKColors.White.WithAlpha(90), SKColors.White.WithAlpha(24));
        canvas.Restore();
    })
    { Slice = Borders.Sides(46), Inside = new(24, 4, 24, 8) };

    /// <summary>A shallow dent: darker along its upper edge.</summary>
    static Art Hollow(string name, SKColor colour, float shade) => new(name, 100, 100, canvas =>
    {
        using var clip = new SKRoundRect(new(0, 0, 100, 100), 32);
        canvas.Save();
        canvas.ClipRoundRect(clip, antialias: true);
        canvas.Clear(colour.Shade(shade));
        using var floor = new SKPaint { IsAntialias = true, Color = colour, BlendMode = SKBlendMode.Src };
        canvas.DrawRoundRect(new(0, 5, 100, 110), 32, 32, floor);
        canvas.Restore();
    })
    { Slice = Borders.All(36), Inside = Borders.All(20) };

    const float BubbleLine = 6;

    /// <summary>Drawn pointing down, over the bubble's lower edge, then turned.</summary>
    static Art Pointer(string side, float degrees)
    {
        const float size = 64;
        return new(Tip(side), size, size, canvas =>
        {
            canvas.RotateDegrees(degrees, size / 2, size / 2);
            using var tip = SKPath.ParseSvgPathData("M8 -8 L8 6 Q16 10 24 42 Q32 62 40 42 Q48 10 56 6 L56 -8 Z")!;
            canvas.ClipRect(new(0, 10 - BubbleLine, size, size));
            canvas.Outline(tip, Tone.Violet.Lip, BubbleLine * 2);
            canvas.Outline(tip, Tone.Cream.Top, 0);
        });
    }
}
