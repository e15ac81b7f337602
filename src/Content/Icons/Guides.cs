using Content.Interface;
using SkiaSharp;

namespace Content.Icons;

/// <summary>Small picture stories without words: what to do, an arrow, what one gets.</summary>
static class Guides
{
    const float Width = 420, Height = 220;

    /// <summary>The first of a guide's pictures has the number 1.</summary>
    static readonly (string Name, Tone Tone, string[] From, string[] To)[] stories =
    [
        ("Guide_Pass_1", Tone.Violet, ["Icon_Level"], ["Icon_Star"]),
        ("Guide_Pass_2", Tone.Violet, ["Icon_Star"], ["Item_Pass"]),
        ("Guide_Pass_3", Tone.Violet, ["Item_Pass"], ["Item_Gold", "Item_Box1"]),
        .. Hunt("Ticket_Red"), .. Hunt("Ticket_Green"), .. Hunt("Ticket_Blue"), .. Hunt("Ticket_Purple"),
        ("Guide_Challenge_1", Tone.Blue, ["Avatar_1001", "Avatar_1004"], ["Challenge_Box"]),
        ("Guide_Challenge_2", Tone.Blue, ["Icon_Level"], ["Challenge_Goal"]),
        ("Guide_Challenge_3", Tone.Blue, ["Challenge_Goal"], ["Coins_4"]),
        ("Guide_Race_1", Tone.Yellow, ["Avatar_1002", "Avatar_1006"], ["Icon_Flag"]),
        ("Guide_Race_2", Tone.Yellow, ["Icon_Level"], ["Race_Cart"]),
        ("Guide_Race_3", Tone.Yellow, ["Icon_Rank1"], ["Chest"]),
        ("Guide_Jetpack_1", Tone.Green, ["Icon_Level"], ["Rabbit_Flying"]),
        ("Guide_Jetpack_2", Tone.Green, ["Icon_Heart_Broken"], ["Rabbit_Falling"]),
        ("Guide_Jetpack_3", Tone.Green, ["Rabbit_Cheering"], ["Item_Box1"]),
    ];

    /// <summary>Each season has tickets of its own colour.</summary>
    static (string, Tone, string[], string[])[] Hunt(string ticket) =>
    [
        ($"Guide_{ticket}_1", Tone.Pink, ["Icon_Level"], [ticket, ticket]),
        ($"Guide_{ticket}_2", Tone.Pink, [ticket, ticket], ["Icon_Trophy"]),
        ($"Guide_{ticket}_3", Tone.Pink, [ticket], ["Item_Box2"]),
    ];

    public static IEnumerable<Art> All => stories.Select(story => new Art(story.Name, Width, Height, canvas =>
    {
        SKRect area = new(0, 0, Width, Height);
        canvas.Field(area, 40, story.Tone.Top.Mix(SKColors.White, .35f), story.Tone.Top);
        canvas.Edge(area.Inset(4), 36, 5, SKColors.White.WithAlpha(170));
        Group(canvas, story.From, Width * .24f);
        Signs.Draw(canvas, Sign.Forward, Width * .5f, Height / 2, 58, story.Tone.Ink);
        Group(canvas, story.To, Width * .76f);
    }));

    /// <summary>One picture, or two that overlap.</summary>
    static void Group(SKCanvas canvas, string[] names, float x)
    {
        for (int i = 0; i < names.Length; i++)
        {
            float size = names.Length == 1 ? 164 : 112, shift = names.Length == 1 ? 0 : (i - .5f) * 52;
            canvas.Put(names[i], x + shift, Height / 2 + shift * .55f, size);
        }
    }
}
