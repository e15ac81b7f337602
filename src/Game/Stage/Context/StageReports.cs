namespace Dunnick.InGame;

/// <summary>What is reported of each try: its start, its continues and its end.</summary>
public static class StageReports
{
    static int TryCount => PDManager.Data.Stage.FailStackCount + 1;
    static int TryCountThisSession => PDManager.Data.Stage.FailStackCountThisSession + 1;
    static int Streak => (int)ItemSystem.GetAmount(eItem.WINNING_STREAK);
    static uint Gold => ItemSystem.GetAmount(eItem.GOLD);

    public static void SendAppEventStageStart(this InGameContext stage) => LogManager.STAGE_START(
        Difficulty(stage), stage.EnterInfo!.Boosters.Length, Brought(eItem.BOOST_TIMEUP, eTimeBoostType.INF_BOOST_TIME),
        Brought(eItem.BOOST_SIZEUP, eTimeBoostType.INF_BOOST_SIZE), TryCount, TryCountThisSession, Streak,
        Math.Min(Streak, Facade.Spec.TWinningStreak.All.Max(row => row.count)), Gold);

    /// <param name="result">"clear", "fail" or "exit".</param>
    public static void SendAppEventStageEnd(this InGameContext stage, string result, eFailType failType)
    {
        var open = Array.FindAll(stage.Missions!, mission => !mission.IsComplete);
        LogManager.STAGE_END(
            result, failType == eFailType.NONE ? stage.GetCurrentStarCount() : 0, Reason(failType), TryCount, TryCountThisSession, (int)stage.PlayTime,
            Streak, UIBattleItem.ItemUseCountSpeedUp, UIBattleItem.ItemUseCountNavigation, UIBattleItem.ItemUseCountSmallize,
            UIBattleItem.ItemUseCountStopWatch, UIBattleItem.Total, stage.RetryCount, (int)stage.LimitTime, open.Length,
            stage.Missions!.Sum(mission => mission.Remaining), stage.TicketGatheredCount > 0 ? $"ticket {stage.TicketGatheredCount}" : "",
            Facade.LobbyInitStageClearGold, Gold);
    }

    /// <param name="continueCost">The gold that it cost; 0 for an advert, and for the first time.</param>
    public static void SendAppEventContinue(this InGameContext stage, eFailType failType, int continueCost) => LogManager.STAGE_CONTINUE(
        Difficulty(stage), Reason(failType), stage.RetryCount, continueCost, TryCount, TryCountThisSession, Gold);

    static string Difficulty(InGameContext stage) => stage.EnterInfo!.StageInfo.Difficulty switch
    {
        global::Difficulty.VeryHard => "2_VeryHard",
        global::Difficulty.Hard => "1_Hard",
        _ => "0_Normal",
    };

    internal static string Reason(eFailType failType) => failType switch
    {
        eFailType.NONE => "0",
        eFailType.BOMB => "SlotFull",
        eFailType.QUIT => "Quit",
        _ => "TimeOut",
    };

    /// <summary>0 when it was not brought along, 2 when it is endless at the moment.</summary>
    static int Brought(eItem booster, eTimeBoostType endless) =>
        !Facade.CurrentBoostList.Contains(booster) ? 0 : TimeContentManager.Inst.HasTimeBoost(endless) ? 2 : 1;
}
