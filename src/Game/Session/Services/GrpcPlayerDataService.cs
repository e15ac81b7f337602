using Brasswick.gRPC;
using Radu.Velmo.V1;

namespace KR315.gRPC.Velmo;

/// <summary>Data of any kind that the server keeps for a player.</summary>
[GrpcService(typeof(PlayerDataService.PlayerDataServiceClient))]
public sealed class GrpcPlayerDataService : GrpcPlayerDataServiceCore;
