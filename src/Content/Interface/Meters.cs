using SkiaSharp;

namespace Content.Interface;

/// <summary>Parts that show an amount: counters, gauges, badges, dots and small labels.</summary>
public static class Meters
{
    static readonly SKColor hole = Strokes.Rgb(0x5A3C86), holeFloor = Strokes.Rgb(0x7454A8);
    static readonly SKColor groove = Strokes.Rgb(0x6E5092), grooveFloor = Strokes.Rgb(0x8B6BB2);

    /// <summary>A dark capsule for a number; the icon sticks out on its left, a plus button may sit on its right.</summary>
    public const string Counter = "Counter";

    /// <summary>The empty gauge; its fill lies <see cref="GaugeRim"/> of the height inside.</summary>
    public const string Gauge = "Gauge";
    public const float GaugeRim = .09f;

    /// <summary>The empty gauge that stands upright.</summary>
    public const string Post = "Post";

    /// <summary>A small dark label that hangs below something.</summary>
    public const string Note = "Note";

    public const string Knob = "Knob", SwitchOn = "Switch_On", SwitchOff = "Switch_Off";

    public static string Fill(Tone tone) => $"Gauge_{tone.Name}";
    public static string PostFill(Tone tone) => $"Post_{tone.Name}";

    /// <summary>A capsule with a white rim for a number or a short word; as a circle it marks something new.</summary>
    public static string Badge(Tone tone) => $"Badge_{tone.Name}";

    /// <summary>A bare dot that asks for attention.</summary>
    public static string Dot(Tone tone) => $"Dot_{tone.Name}";

    /// <summary>A slanted label for the corner of a card.</summary>
    public static string Tag(Tone tone) => $"Tag_{tone.Name}";

    public static IEnumerable<Art> All =>
    [
        Capsule(Counter, 80, 5, SKColors.White, hole, holeFloor) with { Bleed = new(18, 13, 18, 23), Inside = new(86, 8, 28, 8) },
        Capsule(Gauge, 50, 50 * GaugeRim, Kit.Plum, groove, grooveFloor),
        Capsule(Post, 50, 50 * GaugeRim, Kit.Plum, grooveFloor, grooveFloor) with { Slice = Borders.All(24.9f) },
        new(Note, 52, 48, canvas => canvas.Field(new(0, 0, 52, 48), 24, Kit.Plum.WithAlpha(225)))
            { Slice = Borders.Sides(24), Inside = new(16, 4, 16, 4) },
        .. Tone.All.Select(tone => new Art(Fill(tone), 45, 41, canvas =>
        {
            SKRect bar = new(0, 0, 45, 41);
            canvas.Field(bar, 20.5f, tone.Lip);
            bar.Bottom -= 4.5f;
            canvas.Field(bar, 20, tone.Top, tone.Base);
            canvas.Gloss(bar, 18, 120);
        }) { Slice = Borders.Sides(20.5f) }),
        .. Tone.All.Select(tone => new Art(PostFill(tone), 45, 60, canvas =>
        {
            canvas.Field(new(0, 0, 45, 60), 20.5f, tone.Base);
            canvas.Field(new(6, 10, 15, 50), 4.5f, SKColors.White.WithAlpha(110));
        }) { Slice = Borders.All(20.5f) }),
        .. Tone.All.Select(tone => new Art(Badge(tone), 60, 56, canvas =>
        {
            SKRect area = new(0, 0, 60, 56);
            canvas.Shadow(area, 28, 4, 5);
            canvas.Field(area, 28, SKColors.White);
            canvas.Field(area.Inset(4.5f), 24, tone.Top, tone.Base);
        }) { Slice = Borders.Sides(28), Bleed = new(15, 11, 15, 19), Inside = new(14, 4, 14, 4) }),
        .. Tone.All.Select(tone => new Art(Dot(tone), 36, 36, canvas =>
        {
            SKRect area = new(0, 0, 36, 36);
            canvas.Shadow(area, 18, 3, 3);
            canvas.Field(area, 18, SKColors.White);
            canvas.Field(area.Inset(4), 14, tone.Top, tone.Base);
            canvas.Field(new(11, 8, 20, 14), 3, SKColors.White.WithAlpha(150));
        }) { Bleed = new(9, 6, 9, 12) }),
        .. Tone.All.Select(CornerTag),
        Switch(SwitchOn, Tone.Green), Switch(SwitchOff, Tone.Grey),
        new(Knob, 64, 64, canvas => Ball(canvas, 32, 32, 60)) { Bleed = new(12, 8, 12, 18) },
    ];

    static Art Capsule(string name, float height, float rim, SKColor edge, SKColor top, SKColor floor) =>
        new(name, height + 4, height, canvas =>
    {
        SKRect area = new(0, 0, height + 4, height);
        if (edge == SKColors.White) canvas.Shadow(area, height / 2, 5, 6);
        canvas.Field(area, height / 2, edge);
        canvas.Field(area.Inset(rim), height / 2 - rim, top, floor);
    })
        { Slice = Borders.Sides(height / 2) };

    static void Ball(SKCanvas canvas, float x, float y, float size)
    {
        var area = Strokes.Around(x, y, size);
        canvas.Shadow(area, size / 2, size * .07f, size * .06f, 110);
        canvas.Field(area, size / 2, Tone.Cream.Lip);
        canvas.Field(area.Inset(0, 0, 0, size * .08f), size / 2, SKColors.White, Tone.Cream.Base);
    }

    static Art Switch(string name, Tone tone) => new(name, 132, 72, canvas =>
    {
        SKRect area = new(0, 0, 132, 72);
        canvas.Field(area, 36, tone.Ink);
        canvas.Field(area.Inset(5), 31, tone.Lip);
        canvas.Field(area.Inset(5, 12, 5, 5), 29, tone.Base);
    })
    { Bleed = new(8, 4, 8, 12) };

    static Art CornerTag(Tone tone) => new(Tag(tone), 150, 60, canvas =>
    {
        using var flag = SKPath.ParseSvgPathData("M8 4 L142 4 L126 28 L142 52 L8 52 Q4 52 4 48 L4 8 Q4 4 8 4 Z")!;
        canvas.Save();
        canvas.Translate(0, 5);
        canvas.Outline(flag, tone.Ink, 8);
        canvas.Restore();
        canvas.Figure(flag, tone.Top, tone.Base, tone.Ink, 4);
        canvas.Field(new(12, 8, 124, 24), 6, SKColors.White.WithAlpha(90), SKColors.White.WithAlpha(20));
    })
    { Slice = new(24, 0, 40, 0), Bleed = new(2, 2, 4, 6), Inside = new(18, 6, 34, 10) };
}
