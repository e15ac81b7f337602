using Content.Interface;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>
/// Shows a booster in the lobby: what it does, and that it comes along into the next level. It is given only when somebody asks for it.
/// </summary>
abstract class Tutorial_BoostOutGame(eTutorialType type, PopupContentIntroduce.eType content, eItem booster) : TutorialBase
{
    static readonly DroppedItemManager.Batch flight = new()
    {
        Motion = eDroppedMotionType.FLOATING, StartScale = 2, EndScale = 0, ShowDelay = .8f, MoveDuration = .5f,
        CreateEffect = ePoolUi.FX_ItemShow, DestroyEffect = ePoolUi.FX_ItemShow,
    };

    public sealed override eTutorialType tutorialType => type;
    public sealed override bool IsDue => false;
    public sealed override bool IsPossible => !Facade.IsGameStart;

    protected sealed override TutorialStep[] listFlow => [Flow1, Flow2, FlowEnd];

    async Task Flow1(CancellationToken lesson)
    {
        await Wait.EndOfFrame(lesson);
        Manager.UI.SetTutorialPanelBlock(false);
        await PopupContentIntroduce.Introduce(content, lesson);
        Manager.PlayNextStep();
    }

    /// <summary>All that the player has fly to the start button.</summary>
    async Task Flow2(CancellationToken lesson)
    {
        Manager.UI.SetTutorialPanelBlock(true);
        var icon = ArtCatalogue.Find(BoosterBar.IconOf(booster));
        var start = DroppedItemManager.ChooseGoalTr(Facade.Spec.ServerItem.Get(booster)!);
        var flying = DroppedItemManager.CreateRaw(
            icon, flight with { Amount = ItemSystem.GetAmount(booster) }, Manager.UI.TutorialPanel.Transform, start, OnArrival);
        await Wait.Until(() => flying.All(one => one.IsDone), lesson);
        Manager.PlayNextStep();
    }

    static void OnArrival()
    {
        UICurrencyView.Unlock();
        FeedBackManager.HapticClick();
    }
}

sealed class Tutorial_BoostSpeedUpOutGame() : Tutorial_BoostOutGame(
    eTutorialType.BOOSTER_SPEEDUP_OUTGAME, PopupContentIntroduce.eType.SPEEDUP, eItem.ITEM_SPEEDUP);

sealed class Tutorial_BoostNavigationOutGame() : Tutorial_BoostOutGame(
    eTutorialType.BOOSTER_NAVIGATION_OUTGAME, PopupContentIntroduce.eType.NAVIGATION, eItem.ITEM_NAVIGATION);

sealed class Tutorial_BoostSmallizeOutGame() : Tutorial_BoostOutGame(
    eTutorialType.BOOSTER_SMALLIZE_OUTGAME, PopupContentIntroduce.eType.SMALLIZE, eItem.ITEM_SMALLIZE);

sealed class Tutorial_BoostStopwatchOutGame() : Tutorial_BoostOutGame(
    eTutorialType.BOOSTER_STOPWATCH_OUTGAME, PopupContentIntroduce.eType.STOPWATCH, eItem.ITEM_STOPWATCH);
