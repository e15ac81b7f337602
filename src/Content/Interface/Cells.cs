/*
 * Draws the fields for single things and the ticks, tabs and glow that go with them; All lists the
 * pictures under the names declared above it. Cell, Tick and PageTab hold what their variants
 * share, while the other pictures are painted in place. Layers go from back to front, mostly with
 * the radius reduced along with the inset, so that the corners stay parallel.
 */
using SkiaSharp;

namespace Content.Interface;

/// <summary>Fields for one thing each: rewards, boosters, avatars, tabs, live events; and the marks that sit on their corners.</summary>
public static class Cells
{
    /// <summary>What is chosen: pale green in a thick green frame.</summary>
    public const string Chosen = "Cell_Chosen";

    /// <summary>What is claimed or already used: flat and pale.</summary>
    public const string Done = "Cell_Done";

    public const string Ticked = "Tick_On", Unticked = "Tick_Off";
    public const string TabBar = "TabBar", TabBarChosen = "TabBar_Chosen", TabBarSeam = "TabBar_Seam", TabOn = "Tab_On", TabOff = "Tab_Off";

    /// <summary>A bright frame to lay over something: a tutorial's target, the rack when it is full.</summary>
    public const string Spotlight = "Spotlight";

    /// <summary>
    /// The names are keys in ArtCatalogue, so no tone may be called Chosen or Done.
    /// </summary>
    public static string Name(Tone tone) => $"Cell_{tone.Name}";

    /// <summary>The round plate behind the icon of a live event.</summary>
    public static string Plate(Tone tone) => $"Plate_{tone.Name}";

    static readonly SKColor PaleTop = Strokes.Rgb(0xEFFFD2), PaleBase = Strokes.Rgb(0xC8F08E), Seam = Strokes.Rgb(0x4C309C);

    public static IEnumerable<Art> All =>
    [
        .. Tone.All.Select(tone => Cell(Name(tone), tone)),
        Cell(Done, Tone.Cream with { Top = Strokes.Rgb(0xEFE4D2), Base = Strokes.Rgb(0xE9DCC6), Lip = Strokes.Rgb(0xD9C6A4) }),
        Cell(Chosen, Tone.Green with { Top = PaleTop, Base = PaleBase }, frame: 9),
        .. Tone.All.Select(tone => new Art(Plate(tone), 132, 132, canvas =>
        {
            SKRect area = new(0, 0, 132, 132);
            canvas.Shadow(area, 66, 8, 9, 90);
            canvas.Field(area, 66, SKColors.White);
            canvas.Field(area.Inset(6), 60, tone.Top, tone.Base);
            canvas.Edge(area.Inset(10), 56, 4, SKColors.White.WithAlpha(90));
        }) { Bleed = new(28, 20, 28, 36), Inside = Borders.All(4) }),
        Tick(Ticked, Tone.Green.Ink, Tone.Green.Top, Tone.Green.Base, true),
        Tick(Unticked, Tone.Cream.Ink, SKColors.White, Tone.Cream.Base, false),
        new(TabBar, 80, 168, canvas =>
        {
            SKRect area = new(0, 0, 80, 168);
            canvas.Save();
            // The shadow's shape is 60 wider on both sides, so its fading ends fall outside this
            // clip and the stretched bar shows no break. Above, the clip lets 48 through, as much
            // as Bleed allows.
            canvas.ClipRect(new(0, -48, 80, 168));
            canvas.Shadow(area.Inset(-60, 0, -60, 0), 0, -8, 12, 100);
            canvas.Restore();
            canvas.Field(area, 0, Strokes.Rgb(0x7D5CD8), Strokes.Rgb(0x5B3DB4));
            canvas.Field(new(0, 0, 80, 6), 0, Strokes.Rgb(0xA98CF2));
        }) { Slice = Borders.Sides(30), Bleed = new(0, 48, 0, 0) },
        new(TabBarSeam, 4, 100, canvas => canvas.Field(new(0, 0, 4, 100), 2, Seam)),
        new(TabBarChosen, 232, 202, canvas =>
        {
            // Taller than the picture by 60, so that the clip at 202 cuts off the lower round
            // corners and the tab runs straight into the bottom edge.
            SKRect area = new(0, 0, 232, 262);
            canvas.Save();
            canvas.ClipRect(new(-40, -40, 272, 202));
            canvas.Shadow(area, 40, 0, 12, 110);
            canvas.Field(area, 40, Seam);
            canvas.Field(area.Inset(5), 35, Strokes.Rgb(0xD4BCFF), Strokes.Rgb(0x936BF0));
            canvas.Edge(area.Inset(9), 31, 4, SKColors.White.WithAlpha(110));
            canvas.Restore();
        }) { Slice = Borders.Sides(56), Bleed = new(36, 36, 36, 0) },
        PageTab(TabOn, Tone.Violet.Top, Tone.Violet.Base, 0),
        PageTab(TabOff, Strokes.Rgb(0x7A5AD0), Strokes.Rgb(0x6342B8), 10),
        new(Spotlight, 160, 160, canvas =>
        {
            // Nothing is filled, so what lies beneath stays visible. The glow reaches 18 / 2 = 9
            // outwards plus about 3 × 10 of blur, 39 in all, which fits the Bleed of 42.
            SKRect area = new(0, 0, 160, 160);
            using (var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 10))
            using (var glow = new SKPaint
            {
                IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 18, Color = Tone.Yellow.Top.WithAlpha(220),
                MaskFilter = soft,
            })
                canvas.DrawRoundRect(area, 40, 40, glow);
            canvas.Edge(area, 40, 14, Tone.Yellow.Base);
            canvas.Edge(area, 40, 7, SKColors.White);
        }) { Slice = Borders.All(56), Bleed = Borders.All(42) },
    ];

    /// <summary>
    /// A frame grows outwards from the unchanged square of 160, and Bleed grows with it, so a
    /// chosen cell lines up with its neighbours: frame 9 paints from -9 to 169 and bleeds 18 + 9 =
    /// 27 to the left.
    /// </summary>
    static Art Cell(string name, Tone tone, float frame = 0) => new(name, 160, 160, canvas =>
    {
        const float radius = 32;
        SKRect area = new(0, 0, 160, 160);
        canvas.Shadow(area.Inset(-frame), radius + frame, 5, 6, 60);
        if (frame > 0) canvas.Field(area.Inset(-frame), radius + frame, Tone.Green.Base);
        canvas.Field(area, radius, tone.Lip);
        // The bottom inset of 10 instead of 4 leaves a thicker lip below, which makes the cell
        // look raised.
        var face = area.Inset(4, 4, 4, 10);
        canvas.Field(face, radius - 4, SKColors.White);
        canvas.Field(face.Inset(4), radius - 8, tone.Top, tone.Base);
    })
    { Slice = Borders.All(46), Bleed = new(18 + frame, 13 + frame, 18 + frame, 23 + frame), Inside = new(12, 12, 12, 18) };

    /// <summary>
    /// Both states share size and Bleed, so switching between them moves nothing.
    /// </summary>
    static Art Tick(string name, SKColor edge, SKColor top, SKColor full, bool set) => new(name, 64, 64, canvas =>
    {
        SKRect area = new(0, 0, 64, 64);
        canvas.Shadow(area, 19, 4, 4);
        canvas.Field(area, 19, edge);
        canvas.Field(area.Inset(4.5f), 15, top, full);
        if (set) Signs.Draw(canvas, Sign.Check, 32, 32, 40, edge);
    })
    { Bleed = new(12, 8, 12, 16) };

    /// <summary>A tab on the upper edge of a popup's page.</summary>
    static Art PageTab(string name, SKColor top, SKColor full, float lower) => new(name, 160, 96, canvas =>
    {
        // Reaches 60 below the picture, so the clip removes the lower corners. A lower of 10
        // shortens the tab from above, and Inside moves its content down by as much.
        SKRect area = new(0, lower, 160, 156);
        canvas.Save();
        canvas.ClipRect(new(0, 0, 160, 96));
        canvas.Field(area, 34, Tone.Violet.Ink);
        canvas.Field(area.Inset(5), 29, top, full, lower, 96);
        canvas.Edge(area.Inset(8), 26, 3, SKColors.White.WithAlpha(lower > 0 ? (byte)40 : (byte)110));
        canvas.Restore();
    })
    { Slice = Borders.Sides(44), Inside = new(20, 8 + lower, 20, 4) };
}
