using Engine;

namespace Dunnick.HoleBattle;

/// <summary>A golden mission pays a star.</summary>
sealed class Tutorial_Fever_1() : HoleLesson(eTutorialType.FEVER_1, eOption.TUTORIAL_GOLD_CARD)
{
    public override bool IsDue => base.IsDue && Battle.Missions.Values.Any(mission => mission.IsBoost);

    protected override TutorialStep[] listFlow => [Flow1, FlowEnd];

    async Task Flow1(CancellationToken lesson)
    {
        await LetPlay(lesson);
        var card = Part<UIBattleMission>().Slots.First(slot => slot.Data.IsBoost);
        Say("Tutorial_Fever_1", ePoolUi.Tutorial_SpeechBubble, new(600, 300), card.Transform, eTutorialArrowType.UP, new(0, -150), arrowOffset: -200);
        await Wait.Until(() => card.Data.IsCompleted, lesson);
        Manager.PlayNextStep();
    }
}

/// <summary>Enough stars bring the fever.</summary>
sealed class Tutorial_Fever_2() : HoleLesson(eTutorialType.FEVER_2, eOption.LOCK_STAGE_FEVER)
{
    protected override TutorialStep[] listFlow => [Flow1, Flow2, FlowEnd];

    async Task Flow1(CancellationToken lesson)
    {
        SetTimeScaleZero(); // whoever steers already would lose time while he reads
        await LetPlay(lesson);
        await PopupContentIntroduce.Introduce(PopupContentIntroduce.eType.FEVER, lesson);
        SetTimeScaleOrigin();
        Manager.PlayNextStep();
    }

    async Task Flow2(CancellationToken lesson)
    {
        SayBesideHole("Tutorial_Fever_3");
        await Wait.Until(() => Battle.Hole.IsFever, lesson);
        Manager.PlayNextStep();
    }
}
