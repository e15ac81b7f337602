using Grpc.Core;
using Grpc.Net.Client;

namespace Brasswick.gRPC;

/// <summary>What a call needs of the connection.</summary>
public interface IGrpcChannelContext
{
    /// <summary>The common headers, and the configured time to answer.</summary>
    CallOptions GetClientCallOptions(bool isFireAndForget);

    /// <summary>The bare channel: calls made on it pass no interceptor.</summary>
    GrpcChannel Channel { get; }
}
