using Engine;
using Grpc.Core;
using Grpc.Core.Interceptors;

namespace Brasswick.gRPC;

/// <summary>The last to see a call: takes off the marks that are only for the client, and tells the frame of the answer to come.</summary>
public sealed class GrpcInterceptorInternalRpcCall : GrpcInterceptor
{
    public override int Order => int.MaxValue;

    public override AsyncUnaryCall<TResponse> AsyncUnaryCall<TRequest, TResponse>(
        TRequest request, ClientInterceptorContext<TRequest, TResponse> context, AsyncUnaryCallContinuation<TRequest, TResponse> continuation)
    {
        if (context.Options.Headers is { } headers) RemoveUnnecessaryHeaders(headers);
        var call = continuation(request, context);
        return new(Background.Expect(call.ResponseAsync), call.ResponseHeadersAsync, call.GetStatus, call.GetTrailers, call.Dispose);
    }

    static void RemoveUnnecessaryHeaders(Metadata headers)
    {
        for (var i = headers.Count - 1; i >= 0; i--)
            if (GrpcHeader.Key.IsNotSendKey(headers[i].Key))
                headers.RemoveAt(i);
    }
}
