using Engine;
using Grpc.Core;
using Grpc.Core.Interceptors;

namespace Brasswick.gRPC;

/// <summary>The last to see a call: takes off the marks that are only for the client, and tells the frame of the answer to come.</summary>
public sealed class GrpcInterceptorInternalRpcCall : GrpcInterceptor
{
    /// <summary>Seconds. No answer is under way for so long, unless the machine has slept meanwhile.</summary>
    const double LongestWay = 30;

    public override int Order => int.MaxValue;

    public override AsyncUnaryCall<TResponse> AsyncUnaryCall<TRequest, TResponse>(
        TRequest request, ClientInterceptorContext<TRequest, TResponse> context, AsyncUnaryCallContinuation<TRequest, TResponse> continuation)
    {
        if (context.Options.Headers is { } headers) RemoveUnnecessaryHeaders(headers);
        var call = continuation(request, context);
        return new(HandleResponse(Background.Expect(call.ResponseAsync)), call.ResponseHeadersAsync, call.GetStatus, call.GetTrailers, call.Dispose);
    }

    /// <summary>An answer from before a long sleep tells the time of that evening. The clock has gone on, and the next answer sets it.</summary>
    static async Task<TResponse> HandleResponse<TResponse>(Task<TResponse> answer)
    {
        var sentAt = Time.Clock.Seconds;
        var response = await answer;
        if (Time.Clock.Seconds - sentAt > LongestWay && response is IGrpcMessageResponse { Status: { } status }) status.Timestamp = 0;
        return response;
    }

    static void RemoveUnnecessaryHeaders(Metadata headers)
    {
        for (var i = headers.Count - 1; i >= 0; i--)
            if (GrpcHeader.Key.IsNotSendKey(headers[i].Key))
                headers.RemoveAt(i);
    }
}
