using Content.Interface;
using Engine;

/// <summary>What the player sees when the game's data can't be read. All texts are part of that data, so this one speaks English.</summary>
public static class DamagedDataPanel
{
    public static void Show(Action retry)
    {
        Widget panel = null!;
        panel = new Widget(At.Fill(), "Damaged data")
        {
            new Canvas(),
            new Image(Kit.Dim),
            new Drawn(Panels.Name(Tone.Violet), At.Centre(Kit.PopupWidth, 620))
            {
                Window.Heading(Tone.Red, "Sorry!"),
                new Words("The game's data could not be read. Please try again, or install the game anew.", Kit.Body, At.Centre(740, 240, y: 60), wraps: true),
                new ToyButton(Tone.Green, At.Bottom(460, Kit.ButtonHeight, y: 90), new UCButton(() =>
                {
                    panel.Destroy();
                    retry();
                }), "Try again"),
            },
        };
        panel.Place();
    }
}
