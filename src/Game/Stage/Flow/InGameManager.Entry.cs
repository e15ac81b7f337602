using Dunnick.Common;
using Engine;

namespace Dunnick.InGame;

/// <content>What a player needs and brings along to enter a stage.</content>
public sealed partial class InGameManager
{
    /// <summary>Asked before every start and retry. False without a heart; chosen boosters that the player doesn't have are left out.</summary>
    public static bool CheckStartConsumedItems()
    {
        if (!ItemSystem.CanUse(eItem.HEART, 1) && !TimeContentManager.Inst.HasTimeBoost(eTimeBoostType.INF_HEART))
        {
            PopupManager.Show(ePopupType.LOBBY_HEART_BUY).RunAlone();
            return false;
        }
        Facade.CurrentBoostList.RemoveAll(booster => !IsEndless(booster) && !ItemSystem.CanUse(booster, 1));
        return true;
    }

    static bool IsEndless(eItem booster) => booster switch
    {
        eItem.BOOST_SIZEUP => TimeContentManager.Inst.HasTimeBoost(eTimeBoostType.INF_BOOST_SIZE),
        eItem.BOOST_TIMEUP => TimeContentManager.Inst.HasTimeBoost(eTimeBoostType.INF_BOOST_TIME),
        _ => false,
    };

    static InGameEnterInfo MakeInGameEnterInfo()
    {
        bool isAdBoost = Facade.IsAdBoost;
        Facade.IsAdBoost = false;
        return new()
        {
            StageInfo = RowOf(Facade.stage) ?? throw new InvalidOperationException($"There is no stage {Facade.stage}."),
            Boosters = [.. Facade.CurrentBoostList],
            IsAdBoost = isAdBoost,
            CurrentStreakCount = (int)ItemSystem.GetAmount(eItem.WINNING_STREAK),
            IsInfHeart = TimeContentManager.Inst.HasTimeBoost(eTimeBoostType.INF_HEART),
        };
    }

    /// <summary>Every group of players has stages of its own.</summary>
    static IStageInfo? RowOf(int stage) => ABTestWrapper.Inst.GetGroup() switch
    {
        ABTestGroup.A => Facade.Spec.StageInfo_A.Get(stage),
        ABTestGroup.B => Facade.Spec.StageInfo_B.Get(stage),
        ABTestGroup.C => Facade.Spec.StageInfo_C.Get(stage),
        _ => Facade.Spec.StageInfo.Get(stage),
    };
}
