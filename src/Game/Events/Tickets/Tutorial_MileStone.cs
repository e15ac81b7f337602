using Engine;

/// <summary>Tickets lie among the toys from now on.</summary>
public sealed class Tutorial_MileStone : TutorialBase
{
    public override eTutorialType tutorialType => eTutorialType.MILESTONE;
    public override bool IsDue => IsInLobbyAt(eOption.LOCK_MILESTONE);

    protected override TutorialStep[] listFlow => [Flow1, FlowEnd];

    async Task Flow1(CancellationToken lesson)
    {
        await Wait.EndOfFrame(lesson);
        Manager.UI.SetTutorialPanelBlock(false);
        var intro = await PopupManager.Show<PopupMileStoneIntro>();
        lesson.ThrowIfCancellationRequested();
        intro!.DelayInteractive().RunAlone();
        Manager.PlayNextStep();
    }
}
