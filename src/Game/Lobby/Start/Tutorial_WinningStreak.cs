using System.Numerics;
using Engine;

/// <summary>From now on wins in a row bring something along. The player opens the guide that tells what.</summary>
public sealed class Tutorial_WinningStreak : TutorialBase
{
    public override eTutorialType tutorialType => eTutorialType.WINNING_STREAK;
    public override bool IsDue => IsInLobbyAt(eOption.LOCK_STAGE_WINNING_STREAK) && PopupManager.IsOpened(ePopupType.LOBBY_START);

    protected override TutorialStep[] listFlow => [Flow1, Flow2, FlowEnd];

    async Task Flow1(CancellationToken lesson)
    {
        await PopupLobbyStart.Settled(lesson);
        Manager.UI.SetTutorialPanelBlock(false);
        var guide = Manager.ActivateTutorialElement(tutorialType, 0);
        Manager.SpawnPointer(guide.Rect, eTutorialPointerDirection.DOWNLEFT);
        var bubble = Manager.SpawnSpeechBubble(ePoolUi.Tutorial_SpeechBubble_Dialogue, new(800, 240));
        bubble.Follow(guide.Rect, eTutorialArrowType.NONE, new Vector2(-300, 300));
        bubble.SetText("Tutorial_Streak_1".Localize());
        bubble.ShowRabbit();
    }

    /// <summary>The tap itself has asked for the guide.</summary>
    async Task Flow2(CancellationToken lesson)
    {
        await Wait.EndOfFrame(lesson);
        if (!PopupManager.IsOpened(ePopupType.LOBBY_START_INTRO)) await PopupManager.Show(ePopupType.LOBBY_START_INTRO);
        lesson.ThrowIfCancellationRequested();
        Manager.PlayNextStep();
    }
}
