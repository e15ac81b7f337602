using Brasswick.gRPC;
using Engine;
using Radu.Velmo.V1;
using Zanth.Utils;

namespace KR315.gRPC.Velmo;

/// <summary>The live events that run in seasons: their start and the rewards on the way.</summary>
[GrpcService(typeof(SeasonEventService.SeasonEventServiceClient))]
public sealed class GrpcSeasonEventService : GrpcSeasonEventServiceCore
{
    /// <summary>The server has refused a claim: it has noted something else of a season than the game.</summary>
    public static Relay OnRefused { get; } = new();

    /// <summary>That has happened since the game started, perhaps before anybody listened.</summary>
    public static bool HasRefused { get; private set; }

    static GrpcSeasonEventService() => StaticState.OnReset(() =>
    {
        HasRefused = false;
        OnRefused.RemoveAll();
    });

    internal static void TellRefusal()
    {
        HasRefused = true;
        OnRefused.Dispatch();
    }

    /// <summary>
    /// The player takes part in the open season of an event. Answers with what the server has noted of the player there, however long that takes;
    /// with nothing when it says no, or when the game ends before.
    /// </summary>
    public async Task<SeasonEventInfo?> StartAsync(eGameEventType eventType)
    {
        var response = await Begin(new SeasonEventStartRequest { EventType = (uint)eventType }, StartAsync, _ => { }).Answer;
        return response.IsError ? null : response.EventInfo;
    }

    public Task<SeasonEventRewardMilestoneResponse> RewardMilestoneAsync(
        eGameEventType eventType, int seasonId, IReadOnlyList<string> rewardIds, string at, string atDetail) =>
        RewardAllMilestoneAsync(eventType, seasonId, rewardIds, at, [.. rewardIds.Select(_ => atDetail)]);

    /// <inheritdoc cref="RewardAllMilestone"/>
    public Task<SeasonEventRewardMilestoneResponse> RewardAllMilestoneAsync(
        eGameEventType eventType, int seasonId, IReadOnlyList<string> rewardIds, string at, IReadOnlyList<string> atDetail) =>
        Task.FromResult(RewardAllMilestone(eventType, seasonId, rewardIds, at, atDetail));

    /// <param name="atDetail">One for each reward.</param>
    public SeasonEventRewardMilestoneResponse RewardAllMilestone(
        eGameEventType eventType, int seasonId, IReadOnlyList<string> rewardIds, string at, IReadOnlyList<string> atDetail) =>
        Begin(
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
            })
        .Predicted;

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
