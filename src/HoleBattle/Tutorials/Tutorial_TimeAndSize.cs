using Engine;

namespace Dunnick.HoleBattle;

/// <summary>The time runs, and the hole grows.</summary>
sealed class Tutorial_TimeAndSize() : HoleLesson(eTutorialType.TIME_AND_SIZE, stage: 2)
{
    protected override TutorialStep[] listFlow => [Flow1, Flow2, FlowEnd];

    /// <summary>The only step that the player has to read before he may steer: the battle stands still meanwhile.</summary>
    async Task Flow1(CancellationToken lesson)
    {
        SetTimeScaleZero();
        await Wait.EndOfFrame(lesson);
        var clock = Part<UIBattleTimer>().TrTimer;
        Manager.UI.EnableSelectionDimmed(clock, TutorialUI.eTouch.OFF, 30, 30, new(UIBattleTimer.ClockHangs, 0, 0, 0));
        var bubble = Say(
            "Tutorial_BasicSystem_4", ePoolUi.Tutorial_SpeechBubble_Dialogue, new(840, 240), clock, eTutorialArrowType.NONE, new(0, -200));
        bubble.ShowRabbit();
        bubble.ActivateBtnContinue();
    }

    async Task Flow2(CancellationToken lesson)
    {
        SetTimeScaleOrigin();
        Manager.UI.SetTutorialPanelBlock(false);
        SayBesideHole("Tutorial_BasicSystem_5");
        await Wait.Until(() => Battle.Hole.Level > 1, lesson);
        Manager.PlayNextStep();
    }
}
