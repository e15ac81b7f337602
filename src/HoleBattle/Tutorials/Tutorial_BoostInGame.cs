using Engine;

namespace Dunnick.HoleBattle;

/// <summary>A new booster. Here its use is free, and the player tries it out.</summary>
abstract class Tutorial_BoostInGame(eTutorialType type, eOption unlock, eItem booster, string textKey) : HoleLesson(type, unlock)
{
    /// <summary>From the middle of a booster to the tip of the bubble: the hand fits between, and the stick stands free.</summary>
    const float Above = 225;

    protected sealed override TutorialStep[] listFlow => [Flow1, FlowEnd];

    async Task Flow1(CancellationToken lesson)
    {
        await LetPlay(lesson);
        var slot = Part<BoosterBar>().Highlight(booster);
        slot.OnClicked.Add(Manager.PlayNextStep, lesson);
        Manager.SpawnPointer((UIRect)slot.Transform, eTutorialPointerDirection.UP);
        Say(textKey, ePoolUi.Tutorial_SpeechBubble, new(614, 220), slot.Transform, eTutorialArrowType.DOWN, new(0, Above));
    }
}

sealed class Tutorial_BoostSpeedUpInGame() : Tutorial_BoostInGame(
    eTutorialType.BOOSTER_SPEEDUP_INGAME, eOption.LOCK_STAGE_SPEEDUP, eItem.ITEM_SPEEDUP, "Tutorial_InGame_SpeedUp");

sealed class Tutorial_BoostNavigationInGame() : Tutorial_BoostInGame(
    eTutorialType.BOOSTER_NAVIGATION_INGAME, eOption.LOCK_STAGE_NAVIGATION, eItem.ITEM_NAVIGATION, "Tutorial_InGame_Navigation");

sealed class Tutorial_BoostSmallizeInGame() : Tutorial_BoostInGame(
    eTutorialType.BOOSTER_SMALLIZE_INGAME, eOption.LOCK_STAGE_SMALLIZE, eItem.ITEM_SMALLIZE, "Tutorial_InGame_Smallize");

sealed class Tutorial_BoostStopwatchInGame() : Tutorial_BoostInGame(
    eTutorialType.BOOSTER_STOPWATCH_INGAME, eOption.LOCK_STAGE_STOPWATCH, eItem.ITEM_STOPWATCH, "Tutorial_InGame_StopWatch");
