using Dunnick.Common;
using Engine;
using KR315.gRPC.Velmo;

namespace Dunnick.InGame;

/// <content>What a player needs and brings along to enter a stage.</content>
public sealed partial class InGameManager
{
    const int FirstStageWithHeart = 3;

    /// <summary>Losing one of the first stages costs nothing.</summary>
    public static bool CostsHeart(int stage) => stage >= FirstStageWithHeart;

    /// <summary>The player has won in a row and knows of it.</summary>
    public static bool CostsStreak =>
        Facade.stage >= (int)SpecCall.Option(eOption.LOCK_STAGE_WINNING_STREAK) && ItemSystem.GetAmount(eItem.WINNING_STREAK) > 0;

    /// <summary>Asked before every start and retry. False without a heart; chosen boosters that the player doesn't have are left out.</summary>
    public static bool CheckStartConsumedItems()
    {
        if (!HasHeart()) return false;
        Facade.CurrentBoostList.RemoveAll(item => PreBooster.Of(item) is not { } booster || booster is { IsEndless: false, Amount: 0 });
        return true;
    }

    /// <summary>Whoever has none is offered some.</summary>
    public static bool HasHeart()
    {
        if (ItemSystem.CanUse(eItem.HEART, 1) || TimeContentManager.Inst.HasTimeBoost(eTimeBoostType.INF_HEART)) return true;
        PopupManager.Show(ePopupType.LOBBY_HEART_BUY).RunAlone();
        return false;
    }

    /// <summary>Null when the server doesn't let the player in.</summary>
    static async Task<InGameEnterInfo?> MakeInGameEnterInfo()
    {
        var row = RowOf(Facade.stage) ?? throw new InvalidOperationException($"There is no stage {Facade.stage}.");
        TimeContentManager.Inst.UpdateBoost();
        if (!await StartToServer(Facade.stage)) return null;
        bool isAdBoost = Facade.IsAdBoost;
        Facade.IsAdBoost = false;
        return new()
        {
            StageInfo = row,
            Boosters = [.. Facade.CurrentBoostList],
            IsAdBoost = isAdBoost,
            CurrentStreakCount = (int)ItemSystem.GetAmount(eItem.WINNING_STREAK),
            CurrentChallengeInfo = Tickets(),
            IsInfHeart = TimeContentManager.Inst.HasTimeBoost(eTimeBoostType.INF_HEART),
        };
    }

    /// <summary>The server takes the boosters that are brought along. From now on, closing the game loses the stage.</summary>
    internal static async Task<bool> StartToServer(int stage)
    {
        if (GrpcManager.Instance.MainStage is not { } server) return true; // a stage that is only shown has no player
        uint[] paid = [.. Facade.CurrentBoostList.Where(item => PreBooster.Of(item) is { IsEndless: false, IsFree: false }).Select(item => (uint)item)];
        if (!ItemSystem.CatchResponse(await server.StartAsync(stage, paid, "StageStart", $"Stage_{stage}")))
        {
            Log.Error($"The server does not let the player into stage {stage}.");
            return false;
        }
        PDManager.Data.Stage.StartPlaying(CostsHeart(stage) && !TimeContentManager.Inst.HasTimeBoost(eTimeBoostType.INF_HEART));
        PDManager.SaveImmediately();
        return true;
    }

    /// <summary>For adverts and reports: one more stage is played.</summary>
    internal static void CountPlay()
    {
        (Facade.IsGameStart, Facade.IsPrevClearGame) = (true, false);
        if (AdNetworkManager.IsUnlockInterstitialAd(false))
        {
            PDManager.Data.Info.AddAdStagePlayCount();
            PDManager.SaveImmediately();
        }
        LogManager.play_count();
    }

    /// <summary>Between two and four tickets lie in every stage while their event runs.</summary>
    static InGameChallengeInfo Tickets()
    {
        var ticket = LiveEvents.Ticket;
        return ticket == PropType.None ? default : new(ticket, Dice.Int(2, 5));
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
