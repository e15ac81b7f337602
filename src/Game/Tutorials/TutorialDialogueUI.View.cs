using Content.Interface;
using Engine;

/// <summary>A box in which a lesson writes what it has to say, letter by letter.</summary>
public sealed partial class TutorialDialogueUI : Component
{
    SpeechBubble box = null!;
    Widget goArrow = null!, goCheck = null!, goTouchPanel = null!;

    public static Widget Build(out TutorialDialogueUI dialogue)
    {
        dialogue = new() { box = new("", At.Bottom(960, 260), hasGuide: true) };
        dialogue.box.Add(dialogue.goArrow = new Drawn(Signs.Name(Sign.Forward, Tone.Violet), At.BottomRight(56, 56, 10, 10)));
        dialogue.box.Add(dialogue.goCheck = new Drawn(Cells.Ticked, At.TopRight(96, 96, -52, -40)));
        return new Widget(At.Fill(), "Dialogue")
        {
            dialogue, dialogue.box,
            (dialogue.goTouchPanel = new Widget(At.Fill(), "Touch")
            {
                new Image(Colour.Clear), new UCButton(dialogue.OnClickPanel, UCButton.eButtonPressType.None),
            }),
        };
    }
}
