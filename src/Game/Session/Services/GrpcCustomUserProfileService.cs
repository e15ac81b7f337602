using Brasswick.gRPC;
using Radu.Velmo.V1;

namespace KR315.gRPC.Velmo;

/// <summary>The avatar, the frame and the picture that others see.</summary>
[GrpcService(typeof(CustomUserProfileService.CustomUserProfileServiceClient))]
public sealed class GrpcCustomUserProfileService : GrpcCustomUserProfileServiceCore;
