using System.Numerics;

/// <summary>The first hard level says what it is.</summary>
public sealed class Tutorial_Difficult : TutorialBase
{
    public override eTutorialType tutorialType => eTutorialType.DIFFICCULT;
    public override bool IsDue => IsInLobbyAt(eOption.TUTORIAL_DIFICCULT) && PopupManager.IsOpened(ePopupType.LOBBY_START);

    protected override TutorialStep[] listFlow => [Flow1, FlowEnd];

    async Task Flow1(CancellationToken lesson)
    {
        var title = (await PopupLobbyStart.Settled(lesson)).TrButtonHard;
        Manager.UI.SetTutorialPanelBlock(false);
        Manager.UI.EnableSelectionDimmed(title, TutorialUI.eTouch.BLOCK, 20, 28, new(0, LevelTitle.ChiliesRise, 0, LevelTitle.WarningHangs));
        var bubble = Manager.SpawnSpeechBubble(ePoolUi.Tutorial_SpeechBubble_Dialogue_Tight, new(840, 240));
        bubble.Follow(title, eTutorialArrowType.NONE, new Vector2(0, -346));
        bubble.SetText("Tutorial_Difficult_1".Localize());
        bubble.ShowRabbit();
        bubble.ActivateBtnContinue();
    }
}
