using Brasswick.gRPC;
using Radu.Velmo.V1;

namespace KR315.gRPC.Velmo;

/// <summary>The jetpack event's flights.</summary>
[GrpcService(typeof(JetpackFlyingService.JetpackFlyingServiceClient))]
public sealed class GrpcJetpackFlyingService : GrpcJetpackFlyingServiceCore
{
    /// <summary>The flight has ended; the player owns no less than before.</summary>
    public Task<JetpackFlyingFailResponse> FailAsync() => Predict(new JetpackFlyingFailRequest(), FailAsync, _ => { });
}
