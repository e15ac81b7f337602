using Grpc.Core;

namespace Brasswick.gRPC;

/// <summary>Sends a queued request under its id.</summary>
public delegate AsyncUnaryCall<TResponse> AsyncUnaryCallDelegate<TRequest, TResponse>(TRequest request, string requestId);
