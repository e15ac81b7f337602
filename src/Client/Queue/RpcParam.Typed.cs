namespace Brasswick.gRPC;

/// <summary>
/// A call to be queued. Callers write the request alone, or a tuple of what they have. Without an id, a call that changes the
/// inventory gets one.
/// </summary>
public record struct RpcParam<T>(
    T Request, IGrpcMessageResponse? LocalServerResponse, string? RequestId, bool IsDirtyReady, InvocationSource InvocationSource)
    where T : class, IGrpcMessageRequest
{
    public static implicit operator RpcParam<T>(T request) => new(request, null, null, false, InvocationSource.Await);

    public static implicit operator RpcParam<T>((T Request, IGrpcMessageResponse? Local) call) => (call.Request, call.Local, null);

    public static implicit operator RpcParam<T>((T Request, IGrpcMessageResponse? Local, string? Id) call) => (call.Request, call.Local, call.Id, false);

    public static implicit operator RpcParam<T>((T Request, IGrpcMessageResponse? Local, string? Id, bool IsDirty) call) =>
        (call.Request, call.Local, call.Id, call.IsDirty, InvocationSource.Await);

    public static implicit operator RpcParam<T>((T Request, IGrpcMessageResponse? Local, string? Id, bool IsDirty, InvocationSource Source) call) =>
        new(call.Request, call.Local, call.Id, call.IsDirty, RpcParam.WithPrediction(call.Source, call.Local));

    /// <summary>A request of another type is an error.</summary>
    public static implicit operator RpcParam<T>(RpcParam call) =>
        new((T)call.Request, call.LocalServerResponse, call.RequestId, call.IsDirtyReady, call.InvocationSource);
}
