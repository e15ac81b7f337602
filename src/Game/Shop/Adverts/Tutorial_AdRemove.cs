/// <summary>One level before the first advert the player hears of them, and how to be spared.</summary>
public sealed class Tutorial_AdRemove : TutorialBase
{
    public override eTutorialType tutorialType => eTutorialType.AD_REMOVE;
    public override bool IsDue => !Facade.IsGameStart && AdNetworkManager.IsUnlockInterstitialAd(isPrev: true) && !PDManager.Data.Info.IsAdRemoved;

    protected override TutorialStep[] listFlow => [Flow1, FlowEnd];

    async Task Flow1(CancellationToken lesson)
    {
        Manager.UI.SetTutorialPanelBlock(false);
        await PopupManager.Show(ePopupType.AD_CHOICE);
        lesson.ThrowIfCancellationRequested();
        Manager.PlayNextStep();
    }
}
