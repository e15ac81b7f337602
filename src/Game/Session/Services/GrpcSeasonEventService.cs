using Brasswick.gRPC;
using Engine;
using Radu.Velmo.V1;
using Zanth.Utils;

namespace KR315.gRPC.Velmo;

/// <summary>The live events that run in seasons: their start and the rewards on the way.</summary>
[GrpcService(typeof(SeasonEventService.SeasonEventServiceClient))]
public sealed class GrpcSeasonEventService : GrpcSeasonEventServiceCore
{
    /// <summary>The player has entered a season.</summary>
    public SeasonEventStartResponse Start(eGameEventType eventType, int seasonId, int milestonePoint, DateTime startAt, DateTime endAt)
    {
        var response = Predict(new SeasonEventStartRequest { EventType = (uint)eventType }, StartAsync, _ => { }).GetAwaiter().GetResult();
        response.EventInfo = Describe(eventType, seasonId, milestonePoint, startAt, endAt);
        return response;
    }

    public Task<SeasonEventRewardMilestoneResponse> RewardMilestoneAsync(
        eGameEventType eventType, int seasonId, IReadOnlyList<string> rewardIds, string at, string atDetail) =>
        RewardAllMilestoneAsync(eventType, seasonId, rewardIds, at, [.. rewardIds.Select(_ => atDetail)]);

    /// <param name="atDetail">One for each reward.</param>
    public Task<SeasonEventRewardMilestoneResponse> RewardAllMilestoneAsync(
        eGameEventType eventType, int seasonId, IReadOnlyList<string> rewardIds, string at, IReadOnlyList<string> atDetail) =>
        Predict(
            new SeasonEventRewardMilestoneRequest { EventType = (uint)eventType, SeasonId = (uint)seasonId, RewardIds = { rewardIds } },
            RewardMilestoneAsync,
            changes =>
            {
                for (var i = 0; i < rewardIds.Count; i++)
                {
                    var reward = Facade.Spec.Tables.EventMilestoneReward[rewardIds[i]]
                        ?? throw new InvalidOperationException($"There is no event reward {rewardIds[i]}.");
                    changes.Grant((eItem)reward.ItemId, (uint)reward.ItemCount, at, atDetail[i]);
                }
            });

    /// <summary>Answers with what the game knows of a season, and lets the server know that it was asked for.</summary>
    public Task<SeasonEventGetResponse> GetAsync(eGameEventType eventType, int seasonId, int milestonePoint, DateTime startAt, DateTime endAt)
    {
        GetAsync(new SeasonEventGetRequest { EventType = (uint)eventType, IsInPeriod = true }).RunAlone();
        return Task.FromResult(new SeasonEventGetResponse
        {
            Status = ExceptionResponseUtility.GetResponseStatus(ResponseStatusExceptionType.Success),
            EventInfo = Describe(eventType, seasonId, milestonePoint, startAt, endAt),
        });
    }

    /// <summary>The seasons that are open, as the server sees them.</summary>
    public Task<SeasonEventListResponse> ListAsync() => ListAsync(new SeasonEventListRequest { IsInPeriod = true });

    static SeasonEventInfo Describe(eGameEventType eventType, int seasonId, int milestonePoint, DateTime startAt, DateTime endAt) => new()
    {
        EventType = (uint)eventType,
        SeasonId = (uint)seasonId,
        MilestonePoint = (uint)milestonePoint,
        StartedAt = (uint)startAt.ToUnixTimestamp(),
        EndedAt = (uint)endAt.ToUnixTimestamp(),
    };
}
