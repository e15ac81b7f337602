using Brasswick.gRPC;
using Radu.Velmo.V1;

namespace KR315.gRPC.Velmo;

/// <summary>The race against made-up opponents.</summary>
[GrpcService(typeof(RaceService.RaceServiceClient))]
public sealed class GrpcRaceService : GrpcRaceServiceCore
{
    const string Reward = "RaceReward";

    /// <summary>Waits for the server: it chooses the opponents.</summary>
    public Task<RaceStartResponse> StartAsync() => StartAsync(new RaceStartRequest());

    public Task<RaceFailResponse> FailAsync() => Predict(new RaceFailRequest(), FailAsync, _ => { });

    public Task<RaceClearResponse> ClearAsync(IEnumerable<EventRaceReward> specRewards) => Predict(new RaceClearRequest(), ClearAsync, changes =>
    {
        foreach (var reward in specRewards) changes.Grant((eItem)reward.ItemId, (uint)reward.ItemCount, Reward, Reward);
    });
}
