using Engine;

/// <summary>There is a new button beside the home page. The player taps it, and what opens explains the rest.</summary>
public abstract class Tutorial_EventButton(eTutorialType type, string textKey, eTutorialPointerDirection handFrom, float padding = 15) : TutorialBase
{
    public override eTutorialType tutorialType => type;

    protected override TutorialStep[] listFlow => [Flow1, FlowEnd];

    async Task Flow1(CancellationToken lesson)
    {
        await Wait.EndOfFrame(lesson);
        Introduce(type, textKey, handFrom, padding);
    }

    /// <summary>Says what the new button is, and that it wants a tap.</summary>
    internal static void Introduce(eTutorialType type, string textKey, eTutorialPointerDirection handFrom, float padding)
    {
        Manager.UI.SetTutorialPanelBlock(false);
        var button = Manager.ActivateTutorialElement(type, 0, padding).Rect;
        var bubble = Manager.SpawnSpeechBubble(ePoolUi.Tutorial_SpeechBubble, new(690, 220));
        bubble.Follow(button, eTutorialArrowType.UP, new(0, -button.Height / 2 - 30));
        bubble.SetText(textKey.Localize());
        Manager.SpawnPointer(button, handFrom);
    }
}
