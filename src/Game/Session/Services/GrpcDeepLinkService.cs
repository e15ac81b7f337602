using Brasswick.gRPC;
using Radu.Velmo.V1;

namespace KR315.gRPC.Velmo;

/// <summary>Gifts that a link brings.</summary>
[GrpcService(typeof(DeepLinkService.DeepLinkServiceClient))]
public sealed class GrpcDeepLinkService : GrpcDeepLinkServiceCore;
