using Content.Interface;
using Engine;

namespace Dunnick.InGame.UI;

/// <summary>Leads on from a card that explains something. It is grey for as long as the card is to be looked at.</summary>
static class GoOnButton
{
    const float Width = 520, Height = 150;

    public static Widget Build(UIConditionalButton button, string word)
    {
        var place = At.Centre(Width, Height);
        var active = new ToyButton(Tone.Green, place, new UCButton(button.OnClick), word);
        var resting = new Words(word, ToyButton.Look(Tone.Grey).At(Height * Kit.ButtonText), At.Fill(0, 0, 0, 12));
        button.txtValues = [active.Label!, resting.Label];
        return new Widget(At.Group(Width, Height), "GoOn")
        {
            button, (button.goEnable = active), (button.goDisable = new Drawn(Buttons.Name(Tone.Grey), place) { resting }),
        };
    }
}
