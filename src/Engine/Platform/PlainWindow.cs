using SkiaSharp;

namespace Engine;

/// <summary>
/// A plain window over everything else, for what comes from outside of the game: a payment, a sign-in, a review. Scripts tap its buttons as
/// <c>System/Buy</c>.
/// </summary>
sealed class PlainWindow : Component
{
    /// <summary>Above every canvas of the game.</summary>
    const int Order = 32_000;

    public static readonly Colour Ink = Colour.Rgb(0x2B2F3A), Paper = Colour.Rgb(0xF7F8FA), Blue = Colour.Rgb(0x2F6FDE), Quiet = Colour.Rgb(0xE3E6EC);

    static readonly Art card = Field("System card", 36, Paper), strong = Field("System button", 28, Blue), weak = Field("System choice", 28, Quiet);

    readonly TaskCompletionSource<string> answer = new();
    readonly string otherwise;

    PlainWindow(string otherwise) => this.otherwise = otherwise;

    public static Task<string> Ask(string title, string text, params string[] choices)
    {
        var window = new PlainWindow(choices[^1]);
        var column = new Widget(At.Centre(800, 0), "System")
        {
            new Column(24) { Padding = Borders.All(56), FitsHeight = true, Stretches = true },
            new Image(card),
            new Widget(At.Group(688)) { new Label(StandIn.Translate(title), Text(48, Ink), wraps: true) },
            new Widget(At.Group(688)) { new Label(StandIn.Translate(text), Text(34, Colour.Rgb(0x5B6272)), wraps: true) },
        };
        foreach (string choice in choices) column.Add(Button(choice, At.Group(688, 110), () => window.Close(choice), isStrong: choice == choices[0]));
        Open(window, new Image(Colour.Black.WithAlpha(.5f)), column);
        return window.answer.Task;
    }

    /// <summary>Puts widgets over everything, and a backdrop that keeps touches from the game.</summary>
    public static SceneObject Open(Component behaviour, Image backdrop, params ReadOnlySpan<Widget> content)
    {
        var page = new Widget(At.Fill(), "System page").With(new Canvas { Order = Order }, backdrop, behaviour);
        foreach (var part in content) page.Add(part);
        Scenes.Persistent.Add(page);
        return page;
    }

    public static Widget Button(string text, At place, Action clicked, bool isStrong = true) => new(place, text)
    {
        new Image(isStrong ? strong : weak),
        new Button(clicked),
        new Widget(At.Fill(20, 10, 20, 10)) { new Label(StandIn.Translate(text), Text(40, isStrong ? Colour.White : Ink)) },
    };

    public static TextLook Text(float size, Colour colour) => new(size, colour, colour, colour);

    protected override void OnUpdate()
    {
        if (Keys.Back) Close(otherwise);
    }

    void Close(string choice)
    {
        answer.TrySetResult(choice);
        Object.Destroy();
    }

    /// <summary>A restart of the game takes the window away: then nothing was chosen.</summary>
    protected override void OnDestroy() => answer.TrySetResult(otherwise);

    static Art Field(string name, float radius, Colour colour) => new(name, 120, 120, canvas =>
    {
        using var paint = new SKPaint { IsAntialias = true, Color = colour };
        canvas.DrawRoundRect(0, 0, 120, 120, radius, radius, paint);
    })
    { Slice = Borders.All(50) };
}
