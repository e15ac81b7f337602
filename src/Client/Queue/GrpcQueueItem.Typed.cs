/*
 * Ties a queue item to its concrete request and response types. Set has to run first, because
 * sending and the request getters read what it stores. Afterwards the queue attaches a result:
 * SetResponse overwrites, while the cancel, connection and error setters only fill a gap, so an
 * answer already there survives them.
 */
using Google.Protobuf;
using Radu.Velmo.V1;

namespace Brasswick.gRPC;

/// <summary>A queued call that knows its messages.</summary>
public sealed class GrpcQueueItem<TRequest, TResponse> : GrpcQueueItem
    where TRequest : class, IGrpcMessageRequest
    where TResponse : class, IGrpcMessageResponse, new()
{
    GrpcQueueItemData<TRequest> _data;
    AsyncUnaryCallDelegate<TRequest, TResponse> _unaryCall = null!;
    TResponse? _response;

    public void Set(
        RpcParam<TRequest> param, string rpcName, AsyncUnaryCallDelegate<TRequest, TResponse> unaryCall, long serviceIdentifier, long rpcIdentifier)
    {
        _unaryCall = unaryCall;
        var hasInventoryFlow = param.Request.HasResponseInventoryFlow();
        // A given id is kept, so a stored call goes out again under the id of its row. Otherwise a
        // call that changes the inventory gets a new ordered id, whose ordinal order is the order
        // of the calls, and any other call gets an empty one.
        var requestId = param.RequestId ?? (hasInventoryFlow ? Ulid.NewOrderedUlid() : "");
        _data = new(param.Request, param.LocalServerResponse, requestId, rpcName, serviceIdentifier, rpcIdentifier);
        // Comes last because it sets State, which wakes whoever waits for a change; the data must
        // be in place by then.
        Begin(param.InvocationSource, hasInventoryFlow, param.IsDirtyReady);
    }

    public override async Task<IGrpcMessageResponse> RequestUnaryCall() => await _unaryCall(_data.Request, _data.RequestId);

    public override bool HasResponse() => _response != null;

    /// <summary>Never none: a call that ended without a response has the client's own.</summary>
    public TResponse GetResponse() => _response ??= Made(ResponseStatusExceptionType.Unknown);

    public override ResponseStatus? GetResponseStatus() => _response?.Status;
    public override BaseInventoryFlowData? GetInventoryFlow() => _response?.InventoryFlow;
    public override string GetRequestId() => _data.RequestId;
    public override IGrpcMessageRequest GetRequestMessage() => _data.Request;
    public override IGrpcMessageResponse? GetLocalServerResponseMessage() => _data.LocalServerResponse;
    public override string GetRpcName() => _data.RpcName;
    public override long GetServiceIdentifier() => _data.ServiceIdentifier;
    public override long GetRpcIdentifier() => _data.RpcIdentifier;

    /// <summary>
    /// Null or a response of another type clears the field. GrpcOfflineSync relies on this: after
    /// SetResponse(null), SetQueueCancelResponse supplies the cancelled response.
    /// </summary>
    public override void SetResponse(IGrpcMessageResponse? response) => _response = response as TResponse;

    public override void SetResponseFromInventoryFlow(BaseInventoryFlowData flow)
    {
        // True for no response as well as for an error. A successful answer is kept, and only the
        // flow is attached to it.
        if (_response is not { IsError: false })
        {
            _response = new TResponse();
            _response.MergeFrom(flow.Response);
            // Only successful calls leave a flow behind.
            _response.Status ??= ExceptionResponseUtility.GetResponseStatus(ResponseStatusExceptionType.Success).Clone();
        }
        _response.InventoryFlow = flow;
    }

    public override void SetQueueCancelResponse() => _response ??= Made(ResponseStatusExceptionType.QueueCancelled);

    /// <summary>
    /// The message is not carried into the response.
    /// </summary>
    public override void SetFailToConnectResponse(string? message) => _response ??= Made(ResponseStatusExceptionType.FailedToConnect);

    public override void SetErrorResponse(ResponseStatus? status)
    {
        // With a null status the item stays without a response, and GetResponse later makes the
        // Unknown one.
        if (status != null) _response ??= new TResponse { Status = status };
    }

    static TResponse Made(ResponseStatusExceptionType kind) => ExceptionResponseUtility.GetResponse<TResponse>(kind);
}
