using Grpc.Core;
using Grpc.Core.Interceptors;

namespace Brasswick.gRPC;

/// <summary>
/// The first to see a call. A call made under an old session goes out under the present one, and calls that are no moves of the
/// player repeat the manifest of the last move.
/// </summary>
public sealed class GrpcInterceptorInternal(GrpcHeader header) : GrpcInterceptor
{
    public override int Order => 0;

    public override AsyncUnaryCall<TResponse> AsyncUnaryCall<TRequest, TResponse>(
        TRequest request, ClientInterceptorContext<TRequest, TResponse> context, AsyncUnaryCallContinuation<TRequest, TResponse> continuation)
    {
        if (context.Options.Headers is { } headers)
        {
            RefreshSessionId(headers);
            RefreshLastSyncManifest(headers);
            SetLastSyncManifest(headers);
        }
        return continuation(request, context);
    }

    void RefreshSessionId(Metadata headers)
    {
        if (headers.Get(GrpcHeader.Key.SessionId) is not { } entry || entry.Value == header.SessionId) return;
        headers.Remove(entry);
        headers.Add(GrpcHeader.Key.SessionId, header.SessionId);
    }

    static void RefreshLastSyncManifest(Metadata headers)
    {
        if (headers.Get(GrpcHeader.Key.UseLastSyncManifest) is not { } mark) return;
        headers.Remove(mark);
        if (headers.Get(GrpcHeader.Key.SyncManifest) is { } made) headers.Remove(made);
        headers.Add(GrpcHeader.Key.SyncManifest, GrpcCommonValue.GetLastSyncManifestMetadataBase64());
    }

    static void SetLastSyncManifest(Metadata headers)
    {
        if (headers.Get(GrpcHeader.Key.SyncManifest) is { } sent) GrpcCommonValue.SetLastSyncManifestMetadataBase64(sent.Value);
    }
}
