using Engine;

/// <summary>There is a new button beside the home page. The player taps it, and what opens explains the rest.</summary>
public abstract class Tutorial_EventButton(eTutorialType type, eTutorialPointerDirection handFrom, float padding = 15) : TutorialBase
{
    public override eTutorialType tutorialType => type;

    protected override TutorialStep[] listFlow => [Flow1, FlowEnd];

    async Task Flow1(CancellationToken lesson)
    {
        await Wait.EndOfFrame(lesson);
        Manager.UI.SetTutorialPanelBlock(false);
        Manager.SpawnPointer(Manager.ActivateTutorialElement(type, 0, padding).Rect, handFrom);
    }
}
