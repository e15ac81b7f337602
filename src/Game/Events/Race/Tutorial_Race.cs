using Engine;

/// <summary>There are races now. The player opens the first.</summary>
public sealed class Tutorial_Race : TutorialBase
{
    public override eTutorialType tutorialType => eTutorialType.RACE;
    public override bool IsDue => IsInLobbyAt(eOption.LOCK_RACE) && EventRaceManager.Inst.IsOpened;

    protected override TutorialStep[] listFlow => [Flow1, FlowEnd];

    async Task Flow1(CancellationToken lesson)
    {
        await Wait.EndOfFrame(lesson);
        Manager.UI.SetTutorialPanelBlock(false);
        var button = Manager.ActivateTutorialElement(tutorialType, 0, padding: 15);
        Manager.SpawnPointer(button.Rect, eTutorialPointerDirection.DOWNRIGHT);
    }
}
