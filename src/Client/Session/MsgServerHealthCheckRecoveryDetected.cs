using Radu.Velmo.V1;

namespace Brasswick.gRPC;

/// <summary>The server answers again.</summary>
public sealed class MsgServerHealthCheckRecoveryDetected
{
    public required CheckVersionResponse CheckVersionResponse { get; set; }
}
