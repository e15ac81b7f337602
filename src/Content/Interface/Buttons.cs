/*
 * Draws a raised and a pressed picture of the button for each tone, painted by Frame from the back
 * forward, under keys that Name builds and All lists.
 */
using SkiaSharp;

namespace Content.Interface;

/// <summary>Thick plastic buttons. One drawing serves every width, the square ones included.</summary>
public static class Buttons
{
    const float Height = 160, Line = 5, Lip = 14, Radius = 50;

    /// <summary>Name of the button of a tone. Pressed, its face sinks onto the lip.</summary>
    public static string Name(Tone tone, bool pressed = false) => $"Button_{tone.Name}{(pressed ? "_Down" : "")}";

    public static IEnumerable<Art> All =>
        from tone in Tone.All
        from pressed in (bool[])[false, true]
        select new Art(Name(tone, pressed), Height, Height, canvas => Frame(canvas, new(0, 0, Height, Height), tone, pressed))
        {
            // 160 × .42 = 67.2 is more than the corner radius of 50, so the corners keep their
            // shape when the middle is stretched.
            Slice = Borders.Sides(Height * .42f),
            Bleed = new(20, 10, 20, 32),
            Inside = new(26, pressed ? 18 : 8, 26, pressed ? 12 : 22),
        };

    static void Frame(SKCanvas canvas, SKRect area, Tone tone, bool pressed)
    {
        canvas.Shadow(area, Radius, 10, 7);
        // Comes after the shadow, which therefore stays put. The face's top drops by 9.8 and its
        // bottom from 141 to 150.1, so it moves down and hardly changes its height.
        if (pressed) area.Top += Lip * .7f;
        canvas.Field(area, Radius, tone.Ink);
        var body = area.Inset(Line);
        canvas.Field(body, Radius - Line, tone.Lip);
        var face = body.Inset(0, 0, 0, pressed ? Lip * .35f : Lip);
        canvas.Field(face, Radius - Line, pressed ? tone.Base : tone.Top, tone.Base);
        canvas.Edge(face.Inset(Line * .75f), Radius - Line * 1.7f, Line * .9f, SKColors.White.WithAlpha(70));
        canvas.Gloss(face, Radius, pressed ? (byte)40 : (byte)95);
    }
}
