using Grpc.Core;

namespace Brasswick.gRPC;

/// <summary>How a call failed on its way. The default means that it did not.</summary>
public readonly record struct GrpcExceptionData(StatusCode StatusCode, string? Message);
