using SkiaSharp;

namespace Content.Interface;

/// <summary>The cards of the daily gift: face down, turned over for the player, turned over to show what else there was.</summary>
public static class GiftCards
{
    public const string Golden = "GiftCard_Gold", Pale = "GiftCard_Pale";

    /// <summary>Those face down, each in a colour of its own.</summary>
    public static readonly Tone[] Tones = [Tone.Pink, Tone.Blue, Tone.Orange, Tone.Green, Tone.Purple, Tone.Red];

    const float Width = 270, Height = 360;

    public static IEnumerable<Art> All =>
    [
        .. Tones.Select((tone, i) => Card(Closed(i), tone, SKColors.White.WithAlpha(56))),
        Card(Golden, Tone.Yellow, SKColors.White.WithAlpha(90)),
        Card(Pale, Tone.Cream with { Lip = Strokes.Rgb(0xD9C6A4) }, Strokes.Rgb(0xE9CFA4).WithAlpha(80)),
    ];

    public static string Closed(int card) => $"GiftCard_{card}";

    /// <summary>The parcel that lies on it.</summary>
    public static string Parcel(int card) => $"Parcel_{card}";

    static Art Card(string name, Tone tone, SKColor print) => new(name, Width, Height, canvas =>
    {
        SKRect area = new(0, 0, Width, Height);
        canvas.Shadow(area, 36, 8, 9, 90);
        canvas.Field(area, 36, tone.Ink);
        canvas.Field(area.Inset(5), 31, tone.Lip);
        canvas.Field(area.Inset(5, 5, 5, 14), 31, SKColors.White);
        var face = area.Inset(15, 15, 15, 24);
        canvas.Field(face, 22, tone.Top, tone.Base);
        canvas.Save();
        using (var clip = new SKRoundRect(face, 22)) canvas.ClipRoundRect(clip, antialias: true);
        for (int row = 0; row < 7; row++)
            for (int column = 0; column < 5; column++)
                Prints.Star(canvas, 20 + column * 58 + (row & 1) * 29, 36 + row * 52, 15, print);
        canvas.Restore();
        canvas.Edge(face.Inset(4), 18, 4, SKColors.White.WithAlpha(110));
    })
    { Bleed = new(27, 19, 27, 35), Inside = new(30, 32, 30, 40) };
}
