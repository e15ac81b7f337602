using Server.Calls;
using static Radu.Velmo.V1.MainStageErrorCode;

namespace Server.Services;

/// <summary>The way through the stages: what they cost, and what they give.</summary>
sealed class MainStageCalls(GameServerSettings settings) : MainStageService.MainStageServiceBase
{
    /// <summary>The first stages cost no heart.</summary>
    const uint FirstStageWithHeart = 3;

    public override Task<CurrentMainStageResponse> CurrentStage(CurrentMainStageRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        return Task.FromResult(new CurrentMainStageResponse { StageId = call.Player.Cleared + 1, WinningStreak = call.Count(eItem.WINNING_STREAK) });
    }

    public override Task<MainStageStartResponse> Start(MainStageStartRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        CheckStage(call, request.StageId);
        var boosters = request.PreBoosterIds.Select(id => (eItem)id).ToList();
        Refusal.If(boosters.Exists(booster => booster is not (eItem.BOOST_TIMEUP or eItem.BOOST_SIZEUP)), MainStageInvalidInGameItemId);
        foreach (var (booster, count) in boosters.CountBy(booster => booster))
        {
            Refusal.If(call.Count(booster) < count, MainStageInGameItemNotEnough);
            call.Take(booster, (uint)count);
        }
        var isFree = HeartsAreInfinite(call);
        Refusal.If(request.StageId >= FirstStageWithHeart && !isFree && call.Count(eItem.HEART) == 0, MainStageHeartNotEnough);
        call.Changes.BeginStage();
        call.Player = call.Player with { Stage = request.StageId, StartedAt = call.Now, StartedFree = isFree };
        return Task.FromResult(new MainStageStartResponse());
    }

    public override Task<MainStageUseInGameItemResponse> UseInGameItem(MainStageUseInGameItemRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        var item = (eItem)request.InGameItemId;
        Refusal.If(item is < eItem.ITEM_SMALLIZE or > eItem.ITEM_SPEEDUP, MainStageInvalidInGameItemId);
        Refusal.If(call.Count(item) == 0, MainStageInGameItemNotEnough);
        call.Take(item, 1);
        return Task.FromResult(new MainStageUseInGameItemResponse());
    }

    public override Task<MainStageExtraTryResponse> ExtraTry(MainStageExtraTryRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        var price = Amounts.ContinuePrice(call.Tables);
        Refusal.If(call.Count(eItem.GOLD) < price, PlayerInventoryErrorCode.PlayerInventoryNotEnoughItem);
        call.Take(eItem.GOLD, price);
        return Task.FromResult(new MainStageExtraTryResponse());
    }

    public override Task<MainStageClearResponse> Clear(MainStageClearRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        Refusal.If(request.StageId == 0, MainStageInvalidStageId);
        if (IsOlderSave(call)) Import(call, request.StageId);
        else ClearStage(call, request);
        return Task.FromResult(new MainStageClearResponse());
    }

    public override Task<MainStageFailResponse> Fail(MainStageFailRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        var player = call.Player;
        var costsHeart = request.StageId >= FirstStageWithHeart && player.Stage == request.StageId && !player.StartedFree && !HeartsAreInfinite(call);
        if (costsHeart || call.Predicts(eItem.HEART) == true) call.Changes.LoseStage();
        call.Take(eItem.WINNING_STREAK, call.Count(eItem.WINNING_STREAK));
        call.Player = player with { Stage = 0 };
        return Task.FromResult(new MainStageFailResponse());
    }

    void ClearStage(Call call, MainStageClearRequest request)
    {
        CheckStage(call, request.StageId);
        var player = call.Player;
        if (player.Stage != request.StageId) call.Log.Note($"Stage {request.StageId} was not started");

        var extraGold = call.Limit(request.ExtraGold, settings.MaxExtraGold, "extra gold");
        call.Changes.Grant((int)eItem.GOLD, Amounts.ClearGold(call.Tables, extraGold));
        foreach (var counter in StageCounters.Due(call, request.StageId))
            if (call.Predicts(counter) != false) call.Changes.Grant((int)counter, 1);
        EventPoints.Add(call, request.MilestoneItems);
        call.Player = player with { Cleared = Math.Max(player.Cleared, request.StageId), Clears = player.Clears + 1, Stage = 0 };
    }

    static void CheckStage(Call call, uint stage)
    {
        Refusal.If(stage > int.MaxValue || call.Tables.StageInfo[(int)stage] is null, MainStageStageNotFound);
        Refusal.If(stage > call.Player.Cleared + 1, MainStagePrevStageNotCleared);
    }

    // The game of an older save reports the stage reached as one clear, before the player has done anything here.
    static bool IsOlderSave(Call call) => call.Player.IsUntouched && call.Headers.Predicted is { Count: 1 } items && items.Contains((int)eItem.GOLD);

    static void Import(Call call, uint stage)
    {
        call.Changes.Grant((int)eItem.GOLD, Amounts.ClearGold(call.Tables));
        call.Player = call.Player with { Cleared = Math.Min(stage, (uint)call.Tables.StageInfo.All.Count) };
    }

    static bool HeartsAreInfinite(Call call) => call.Record<HeartRecord>(eItem.HEART).Infinite.Runs(call.Earlier);
}
