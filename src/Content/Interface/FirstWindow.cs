/*
 * Builds a sample popup with a counter: one button raises the count and writes it into the words
 * in the middle, the other destroys the popup.
 */
namespace Content.Interface;

/// <summary>The sample of the README, word for word.</summary>
static class FirstWindow
{
    [Showcase("first-window")]
    static Widget Build()
    {
        int count = 0;
        // Declared before it is assigned, because the close button's lambda captures it inside the
        // very expression that creates it; by the time of a click it is set.
        Widget? popup = null;
        popup = new Widget(At.Fill(), "Toys")
        {
            new Canvas { Order = 10 },
            new Image(Kit.Dim),
            new Drawn(Panels.Name(Tone.Violet), At.Centre(Kit.PopupWidth, 760))
            {
                new Ribbon(Tone.Red, At.Top(720, 150, y: -50), "Toys"),
                new Words(out var counter, Kit.Title.At(160), At.Centre(600, 220)),
                new ToyButton(Tone.Red, At.BottomLeft(360, 130, 70, 90), new Button(() => popup!.Destroy()), "Close"),
                new ToyButton(Tone.Green, At.BottomRight(360, 130, 70, 90), new Button(() => counter.Text = $"{++count}"), "One more"),
            },
        };
        return popup;
    }
}
