using Brasswick.gRPC;
using Radu.Velmo.V1;

namespace KR315.gRPC.Velmo;

/// <summary>Guilds, who is in them, and the hearts that members send each other.</summary>
[GrpcService(typeof(CustomGuildService.CustomGuildServiceClient))]
public sealed class GrpcCustomGuildService : GrpcCustomGuildServiceCore;
