using Engine;

namespace Dunnick.HoleBattle;

/// <summary>How to steer, and what to swallow.</summary>
sealed class Tutorial_First() : HoleLesson(eTutorialType.FIRST, stage: 1)
{
    const float DawnSeconds = .6f;

    protected override TutorialStep[] listFlow => [Flow1, Flow2, Flow3, FlowEnd];

    static int Done => Battle.Missions.Values.Count(mission => mission.IsCompleted);

    async Task Flow1(CancellationToken lesson)
    {
        await LetPlay(lesson);
        Manager.SpawnUIFx(ePoolUi.Tutorial_First_Swipe);
        await Wait.Until(() => InGameUI.Inst.Joystick.InputEnable, lesson);
        Manager.PlayNextStep();
    }

    /// <summary>Who has swallowed something has understood, and sees the town again.</summary>
    async Task Flow2(CancellationToken lesson)
    {
        var night = Manager.SpawnFx(eFx.Tutorial_First_MapDimmed, default);
        SayBesideHole("Tutorial_BasicSystem_2");
        await Wait.Until(() => Battle.Map.Props.Exists(prop => prop.IsEaten), lesson);
        night?.Object.Get<CanvasGroup>()!.FadeTo(0, DawnSeconds);
        await Wait.Until(() => Done > 0, lesson);
        Manager.PlayNextStep();
    }

    async Task Flow3(CancellationToken lesson)
    {
        var card = Part<UIBattleMission>().Slots.Last(slot => !slot.Data.IsCompleted);
        Say("Tutorial_BasicSystem_3", ePoolUi.Tutorial_SpeechBubble, new(614, 220), card.Transform, eTutorialArrowType.UP, new(0, -100));
        await Wait.Until(() => Done > 1, lesson);
        Manager.PlayNextStep();
    }
}
