using Engine;

namespace Dunnick.HoleBattle;

/// <summary>In a bonus battle everything is gold.</summary>
sealed class Tutorial_GoldLevel() : HoleLesson(eTutorialType.GOLD_LEVEL, eOption.TUTORIAL_LEVEL_GOLD)
{
    /// <summary>Whoever has played for so many seconds knows, however little he has swallowed.</summary>
    const float Known = 4;

    protected override TutorialStep[] listFlow => [Flow1, FlowEnd];

    async Task Flow1(CancellationToken lesson)
    {
        await LetPlay(lesson);
        var gold = Part<UIBonusGoldBattleTop>().TrGold;
        Say("Tutorial_BonusLevel_1", ePoolUi.Tutorial_SpeechBubble, new(660, 220), gold, eTutorialArrowType.UP, new(0, -90));
        await Wait.Until(() => Battle.Hole.Level > 1 || Battle.BattlePlayTime > Known, lesson);
        Manager.PlayNextStep();
    }
}
