using Grpc.Core;

namespace Brasswick.gRPC;

/// <summary>The connection to the server.</summary>
public interface IGrpcChannelController : IGrpcChannelContext
{
    /// <summary>Seconds that the server has for an answer.</summary>
    double Deadline { get; set; }

    /// <summary>The channel behind the interceptors.</summary>
    CallInvoker CallInvoker { get; }

    GrpcHeader Header { get; }
}
