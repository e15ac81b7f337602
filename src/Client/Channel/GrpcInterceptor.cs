using Grpc.Core.Interceptors;

namespace Brasswick.gRPC;

/// <summary>Sees every call on its way out.</summary>
public abstract class GrpcInterceptor : Interceptor
{
    /// <summary>Lower ones see a call first.</summary>
    public abstract int Order { get; }
}
