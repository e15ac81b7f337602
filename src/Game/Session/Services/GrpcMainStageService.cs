using Brasswick.gRPC;
using Design.Rules;
using Radu.Velmo.V1;

namespace KR315.gRPC.Velmo;

/// <summary>Tells the server how a stage goes. The results hold at once.</summary>
[GrpcService(typeof(MainStageService.MainStageServiceClient))]
public sealed class GrpcMainStageService : GrpcMainStageServiceCore
{
    /// <summary>Where the server sees the player.</summary>
    public Task<CurrentMainStageResponse> CurrentStageAsync() => CurrentStageAsync(new CurrentMainStageRequest());

    public Task<MainStageStartResponse> StartAsync(int stage, IReadOnlyList<uint> preBoosterIds, string at, string atDetail) =>
        Predict(new MainStageStartRequest { StageId = (uint)stage, PreBoosterIds = { preBoosterIds } }, StartAsync, changes =>
        {
            foreach (var booster in preBoosterIds) changes.Take((eItem)booster, 1, at, atDetail);
            changes.BeginStage();
        });

    public Task<MainStageUseInGameItemResponse> UseInGameItemAsync(eItem itemType, string at, string atDetail) =>
        Predict(new MainStageUseInGameItemRequest { InGameItemId = (uint)itemType }, UseInGameItemAsync, changes => changes.Take(itemType, 1, at, atDetail));

    /// <summary>Goes on after a lost try, for gold.</summary>
    public Task<MainStageExtraTryResponse> ExtraTryAsync(int stage, string at, string atDetail) =>
        Predict(new MainStageExtraTryRequest { StageId = (uint)stage }, ExtraTryAsync, changes =>
            changes.Take(eItem.GOLD, Amounts.ContinuePrice(Facade.Spec.Tables), at, atDetail));

    /// <param name="isAddwinningStreak">Whether the clear counts for the streak; likewise for the two events.</param>
    /// <param name="extraGold">Gold found in the stage.</param>
    /// <param name="milestoneItems">Points for live events, gathered in the stage.</param>
    public Task<MainStageClearResponse> ClearAsync(
        int stage, bool isAddwinningStreak, bool isAddCompetition, bool isAddRace, uint extraGold, IEnumerable<MilestoneItem> milestoneItems,
        string at, string atDetail) =>
        Predict(new MainStageClearRequest { StageId = (uint)stage, ExtraGold = extraGold, MilestoneItems = { milestoneItems } }, ClearAsync, changes =>
        {
            changes.Grant(eItem.GOLD, Amounts.ClearGold(Facade.Spec.Tables), at, atDetail);
            if (isAddwinningStreak) changes.Grant(eItem.WINNING_STREAK, 1, at, atDetail);
            if (isAddCompetition) changes.Grant(eItem.INDIVIDUAL_COMPETITION_INFO, 1, at, atDetail);
            if (isAddRace) changes.Grant(eItem.RACE_INFO, 1, at, atDetail);
            changes.Grant(eItem.GOLD, extraGold, at, atDetail);
        });

    /// <summary>Ends the winning streak.</summary>
    /// <param name="useHeart">Whether the try costs a heart.</param>
    public Task<MainStageFailResponse> FailAsync(bool useHeart, int stage, string at, string atDetail) =>
        Predict(new MainStageFailRequest { StageId = (uint)stage }, FailAsync, changes =>
        {
            if (useHeart) changes.Reporting(at, atDetail, changes.LoseStage);
            changes.Take(eItem.WINNING_STREAK, changes.Held((int)eItem.WINNING_STREAK), at, atDetail);
        });
}
