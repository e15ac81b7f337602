using Brasswick.gRPC;
using Radu.Velmo.V1;

namespace KR315.gRPC.Velmo;

/// <summary>Rankings of players.</summary>
[GrpcService(typeof(PlayerRankingService.PlayerRankingServiceClient))]
public sealed class GrpcPlayerRankingService : GrpcPlayerRankingServiceCore;
