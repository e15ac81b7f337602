using Brasswick.gRPC;
using Radu.Velmo.V1;

namespace KR315.gRPC.Velmo;

/// <summary>The competition. The server decides who is left in it, so every call waits for its answer.</summary>
[GrpcService(typeof(CompetitionService.CompetitionServiceClient))]
public sealed class GrpcCompetitionService : GrpcCompetitionServiceCore
{
    public Task<CompetitionStartResponse> StartAsync() => StartAsync(new CompetitionStartRequest());

    public Task<CompetitionFailResponse> FailAsync() => FailAsync(new CompetitionFailRequest());

    public Task<CompetitionClearResponse> ClearAsync() => ClearAsync(new CompetitionClearRequest());
}
