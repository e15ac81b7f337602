using Brasswick.gRPC;
using Design.Rules;
using Radu.Velmo.V1;

namespace KR315.gRPC.Velmo;

/// <summary>The season pass's last payment.</summary>
[GrpcService(typeof(SeasonPassService.SeasonPassServiceClient))]
public sealed class GrpcSeasonPassService : GrpcSeasonPassServiceCore
{
    /// <param name="bonus">
    /// What the season still owes, one entry for each reward: two boxes or boosts of a kind pay twice. Only what the player sees may be
    /// added up.
    /// </param>
    public SeasonPassRewardFinalBonusResponse RewardFinalBonus(
        eGameEventType eventType, int seasonId, bool isPremium, IReadOnlyList<ItemCount> bonus, string at, string atDetail) =>
        Begin(
            new SeasonPassRewardFinalBonusRequest { EventType = (uint)eventType, SeasonId = (uint)seasonId }, RewardFinalBonusAsync,
            changes => changes.Reporting(at, atDetail, () => SeasonPassRules.Settle(changes, Facade.Spec.Tables, bonus, isPremium)))
        .Predicted;
}
