using Engine;

/// <summary>There is a gift every day now. The player takes the first.</summary>
public sealed class Tutorial_Attendance : TutorialBase
{
    public override eTutorialType tutorialType => eTutorialType.ATTENDANCE;
    public override bool IsDue => IsInLobbyAt(eOption.LOCK_ATTENDANCE) && PDManager.Data.Attendance.CanReward();

    protected override TutorialStep[] listFlow => [Flow1, FlowEnd];

    async Task Flow1(CancellationToken lesson)
    {
        await Wait.EndOfFrame(lesson);
        Manager.UI.SetTutorialPanelBlock(false);
        var button = Manager.ActivateTutorialElement(tutorialType, 0);
        Manager.SpawnPointer(button.Rect, eTutorialPointerDirection.DOWNLEFT);
    }
}
