using System.Globalization;
using Dunnick.InGame;

namespace Dunnick.HoleBattle;

// What is reported of each try. Names and order are those of the match stage, with what only this game has.
abstract partial class BattleControllerBase
{
    static readonly eSpecialProp[] helpful = [eSpecialProp.Special_Clock, eSpecialProp.Special_Lightning, eSpecialProp.Special_Fever];

    static int TryCount => PDManager.Data.Stage.FailStackCount + 1;
    static int TryCountThisSession => PDManager.Data.Stage.FailStackCountThisSession + 1;
    static int Streak => (int)ItemSystem.GetAmount(eItem.WINNING_STREAK);
    static uint Gold => ItemSystem.GetAmount(eItem.GOLD);

    string DifficultyName => LevelData.difficulty switch
    {
        eDifficulty.HARD => "1_Hard",
        eDifficulty.SUPER_HARD => "2_SuperHard",
        _ => "0_Normal",
    };

    /// <param name="brought">The boosters that the player has brought along.</param>
    public void SendAppEventStart(IReadOnlyList<eItem> brought)
    {
        var (types, values) = Relief();
        LogManager.Report("STAGE_START",
            ("difficulty", DifficultyName),
            ("total_booster_used", Map.Props.Count(prop => helpful.Contains(prop.SpecialType))),
            ("total_bomb_used", Map.Props.Count(prop => prop.SpecialType == eSpecialProp.Special_Bomb)),
            ("is_booster_1_used", Brought(eItem.BOOST_TIMEUP, eTimeBoostType.INF_BOOST_TIME)),
            ("is_booster_2_used", Brought(eItem.BOOST_SIZEUP, eTimeBoostType.INF_BOOST_SIZE)),
            ("total_try_count", TryCount), ("try_count_in_a_session", TryCountThisSession), ("streak_bonus", Streak),
            ("streak_bonus_grade", Math.Clamp(Streak, 0, Facade.Spec.TWinningStreak.All.Max(row => row.count))), ("user_coin_balance", Gold),
            ("dynamic_type", types), ("dynamic_value", values));

        int Brought(eItem booster, eTimeBoostType endless) => !brought.Contains(booster) ? 0 : TimeContentManager.Inst.HasTimeBoost(endless) ? 2 : 1;
    }

    /// <summary>How this battle was made easier, and by how much.</summary>
    static (string Types, string Values) Relief()
    {
        var balance = DynamicBalanceManager.Inst;
        if (Facade.IsApplyFirstSessionDynamic) return ("session", $"{(int)(balance.BombReduceRate * 100)}");
        List<(string Type, int Value)> all = [];
        if (balance.BombReduceRate > 0) all.Add(("bomb", (int)MathF.Round(balance.BombReduceRate * 100)));
        if (balance.BombReduceRate > 0 && balance.TimeReduceValue > 0) all.Add(("time", (int)MathF.Round(balance.TimeReduceValue * 100)));
        return (string.Join(", ", all.Select(one => one.Type)), string.Join(", ", all.Select(one => one.Value.ToString(CultureInfo.InvariantCulture))));
    }

    public void SendAppEventStageEnd(string result, eFailType failType)
    {
        var powers = BattleSpecialAbilityManager.Inst;
        var open = Missions.Values.Where(mission => !mission.IsCompleted).ToArray();
        LogManager.Report("STAGE_END",
            ("result", result), ("result_grade", result == "clear" ? Stars : 0), ("fail_type", StageReports.Reason(failType)),
            ("total_try_count", TryCount), ("try_count_in_a_session", TryCountThisSession), ("playtime_in_seconds", (int)BattlePlayTime),
            ("streak_bonus", Streak), ("streak_bonus_grade", Streak),
            ("fever_activated", powers.FeverCount), ("fever_time", (int)powers.FeverTime), ("fever_bomb", powers.FeverEatBombCount),
            ("item_1_used", UIBattleItem.ItemUseCountSpeedUp), ("item_2_used", UIBattleItem.ItemUseCountNavigation),
            ("item_3_used", UIBattleItem.ItemUseCountSmallize), ("item_4_used", UIBattleItem.ItemUseCountStopWatch),
            ("total_item_used", UIBattleItem.Total), ("countinue_count", ContinueCount), ("moves_left", (int)Timer.LeftTime),
            ("goals_left_type_count", open.Length), ("goals_left", open.Sum(mission => mission.Left)),
            ("event_goods_earned", Earned(("gas", MileStonePoint), ("coin", BonusGold), ("animal", AnimalEatenCount))),
            ("booster_goods_earned", Earned(("clock", Eaten(eSpecialProp.Special_Clock)), ("lightning", Eaten(eSpecialProp.Special_Lightning)),
                ("fever", Eaten(eSpecialProp.Special_Fever)))),
            ("coin_earned", Facade.LobbyInitStageClearGold), ("user_coin_balance", Gold));

        int Eaten(eSpecialProp kind) => powers.DicSpecialPropEatenCount.GetValueOrDefault(kind);
    }

    static string Earned(params ReadOnlySpan<(string Name, int Count)> goods)
    {
        List<string> earned = [];
        foreach (var (name, count) in goods)
            if (count > 0) earned.Add($"{name} {count}");
        return string.Join(",", earned);
    }

    public void SendAppEventContinue(eFailType failType, int continueCost) => LogManager.STAGE_CONTINUE(
        DifficultyName, StageReports.Reason(failType), ContinueCount, continueCost, TryCount, TryCountThisSession, Gold);
}
