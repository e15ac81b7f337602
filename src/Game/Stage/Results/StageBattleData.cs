using Dunnick.InGame;
using KR315.gRPC.Velmo;

/// <summary>Reports how a numbered stage ends, whatever its rules are. Its results hold at once; the server follows.</summary>
public sealed class StageBattleData(IBattle battle) : BattleDataBase
{
    public override async Task ClearStage()
    {
        int stage = Facade.stage;
        var (record, player) = (PDManager.Data.Stage, PDManager.Data.Info);
        bool isFirstTry = record.FailStackCount == 0;
        bool isRenew = record.TrySetClearedStage(stage);
        bool isStreakOpen = stage >= (int)SpecCall.Option(eOption.LOCK_STAGE_WINNING_STREAK) - 1;
        bool isInCompetition = IsCounted(eItem.INDIVIDUAL_COMPETITION_INFO), isInRace = IsCounted(eItem.RACE_INFO);
        var points = RewardDefaultMilestoneItems(new(stage, battle.Stars, battle.TicketGatheredCount));

        var response = await GrpcManager.Instance.MainStage.ClearAsync(
            stage, isStreakOpen, isInCompetition, isInRace, (uint)battle.BonusGold, points, "StageClear", $"Stage_{stage}");
        if (!ItemSystem.CatchResponse(response)) return;

        Facade.LobbyInitStageClearGold = (int)(response.InventoryFlow.Rewards.FirstOrDefault(reward => reward.ItemId == (uint)eItem.GOLD)?.ChangeCount ?? 0);
        player.AddWinStreak();
        player.AddLevelBoxCount(1);
        if (isFirstTry) player.AddFirstTryWins();
        LogProgressEvent();
        battle.SendAppEventStageEnd("clear", eFailType.NONE);
        if (isRenew) AppEventHelper.SendStateInfoAppEvent();
        PDManager.SaveImmediately();
        Facade.IsPrevClearGame = true;
        Facade.stage = record.NextStage;
    }

    static bool IsCounted(eItem counter) => LiveEvents.All.Any(live => live.Counter == counter);

    public override async Task FailStage()
    {
        if (await ReportFail("StageFail")) await DoAfaterFailStage(false);
    }

    /// <summary>The first stages cost nothing. All others are lost.</summary>
    public override async Task LeaveStage()
    {
        if (!InGameManager.CostsHeart(Facade.stage)) return;
        await ReportFail("StageExit");
        await DoAfaterFailStage(false);
    }

    async Task<bool> ReportFail(string at)
    {
        int stage = Facade.stage;
        PDManager.Data.Stage.FailStage();
        return ItemSystem.CatchResponse(await GrpcManager.Instance.MainStage.FailAsync(battle.CostsHeart, stage, at, $"Stage_{stage}"));
    }
}
