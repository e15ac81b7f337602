using System.Numerics;
using Engine;

/// <summary>The player opens the first season pass, takes its first gift, and sees how it goes on.</summary>
public sealed class Tutorial_SeasonPass : TutorialBase
{
    static PopupSeasonPass Pass => PopupManager.GetPopup<PopupSeasonPass>() ?? throw new InvalidOperationException("The season pass is not open.");
    static SlotSeasonPass FirstLevel => Pass.ListCell[0];

    public override eTutorialType tutorialType => eTutorialType.SEASON_PASS;
    public override bool IsDue => IsInLobbyAt(eOption.LOCK_SEASONPASS) && EventSeasonPassManager.Inst.IsOpened;

    protected override TutorialStep[] listFlow => [Flow1, Flow2, Flow3, Flow4, Flow5, Flow6, FlowEnd];

    /// <summary>The button in the lobby.</summary>
    async Task Flow1(CancellationToken lesson)
    {
        EventSeasonPassManager.OnEventStart.Add(Manager.ResetTutorial, lesson);
        EventSeasonPassManager.OnEventEnd.Add(Manager.ResetTutorial, lesson);
        await Wait.EndOfFrame(lesson);
        Tutorial_EventButton.Introduce(tutorialType, "Tutorial_SeasonPass_0", eTutorialPointerDirection.RIGHT, padding: 30);
    }

    /// <summary>The first free reward.</summary>
    async Task Flow2(CancellationToken lesson)
    {
        await Wait.EndOfFrame(lesson);
        if (PopupManager.IsOpened(ePopupType.SEASON_PASS_INTRO))
        {
            await Wait.Until(() => PopupManager.GetPopup<PopupSeasonPassIntro>() != null, lesson);
            PopupManager.GetPopup<PopupSeasonPassIntro>()!.DisableHide();
            await PopupManager.Closed(ePopupType.SEASON_PASS_INTRO, lesson);
        }
        Manager.UI.SetTutorialPanelBlock(true);
        await Wait.Seconds(.2f, lesson);
        await Wait.While(() => PopupSeasonPass.IsSequencePlaying, lesson);
        bool isAway = Pass.CurSnappedIdx != 0;
        if (isAway) Pass.SnapFocus(isImmediate: false, 0).RunAlone();
        await Wait.Seconds(isAway ? .7f : .3f, lesson);
        Manager.UI.SetTutorialPanelBlock(false);
        var reward = FirstLevel.TrNormalRoot.Rect;
        Manager.UI.EnableSelectionDimmed(reward, TutorialUI.eTouch.OFF, 48, 48, new(SlotSeasonPass.ClaimHangs, 0, 0, 0));
        Say(reward, "Tutorial_SeasonPass_1", 260, 320);
        Manager.SpawnPointer(reward, eTutorialPointerDirection.DOWNRIGHT);
        await Wait.Until(() => FirstLevel.NormalData is { IsRewarded: true }, lesson);
        Manager.ClearStep();
        Manager.UI.SetTutorialPanelBlock(true);
        await Wait.Seconds(SoftDropFeedBack.Seen, lesson); // nothing lies over what the player has won
        Manager.UI.SetTutorialPanelBlock(false);
        Manager.PlayNextStep();
    }

    /// <summary>The gauge of the stars.</summary>
    Task Flow3(CancellationToken lesson)
    {
        var gauge = Pass.TrSliderRoot.Rect;
        Manager.UI.EnableSelectionDimmed(gauge, TutorialUI.eTouch.ON, 30, 30);
        Say(gauge, "Tutorial_SeasonPass_2", 0, 300);
        Manager.SpawnPointer(gauge, eTutorialPointerDirection.DOWNRIGHT);
        return Task.CompletedTask;
    }

    async Task Flow4(CancellationToken lesson)
    {
        await PopupManager.Show(ePopupType.SEASON_PASS_GUIDE);
        await PopupManager.Closed(ePopupType.SEASON_PASS_GUIDE, lesson);
        Manager.PlayNextStep();
    }

    /// <summary>What the premium pass adds.</summary>
    async Task Flow5(CancellationToken lesson)
    {
        await Wait.EndOfFrame(lesson);
        var reward = FirstLevel.TrPremiumRoot.Rect;
        Manager.UI.EnableSelectionDimmed(reward, TutorialUI.eTouch.ON, 0, 0);
        Say(reward, "Tutorial_SeasonPass_3", -260, 320);
        Manager.SpawnPointer(reward, eTutorialPointerDirection.DOWNLEFT);
    }

    async Task Flow6(CancellationToken lesson)
    {
        var offer = await PopupManager.Show<PopupSeasonPassBuy>();
        lesson.ThrowIfCancellationRequested();
        offer!.SetTutorialOpen();
        Manager.PlayNextStep();
    }

    static void Say(UIRect about, string textKey, float aside, float above)
    {
        var bubble = Manager.SpawnSpeechBubble(ePoolUi.Tutorial_SpeechBubble_Dialogue, new(840, 280));
        bubble.Follow(about, eTutorialArrowType.NONE, new Vector2(aside, above));
        bubble.SetText(textKey.Localize());
        bubble.ShowRabbit();
    }
}
