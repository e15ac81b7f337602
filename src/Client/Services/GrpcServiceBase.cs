using Engine;
using Grpc.Core;

namespace Brasswick.gRPC;

/// <summary>
/// Base of every service client. Between it and the hand-written service stands a generated core, which turns each procedure into
/// calls through the queue.
/// </summary>
public abstract partial class GrpcServiceBase
{
    static readonly Action<GrpcFailAction> _processNothing = ProcessNothing;

    GrpcDirectCallExecutor _directCalls = null!;

    /// <summary>Sends a request at once, past the queue.</summary>
    public delegate AsyncUnaryCall<TResponse> AsyncUnaryCallDelegate<TRequest, TResponse>(TRequest request, CallOptions options);

    public abstract long ServiceIdentifier { get; }

    /// <summary>The full protocol name.</summary>
    public abstract string ServiceName { get; }

    protected internal IGrpcChannelController ChannelController { get; private set; } = null!;
    protected internal IGrpcQueueSystem GrpcQueueSystem { get; private set; } = null!;
    protected internal IDataBundle DataBundle { get; private set; } = null!;
    protected internal IGrpcResponseHandler ResponseHandler { get; private set; } = null!;
    internal IGrpcOfflineSync OfflineSync { get; private set; } = null!;
    internal InventoryLedger InventoryLedger { get; private set; } = null!;

    /// <summary>Ends with the run; waits that have nobody else to end them take it.</summary>
    protected CancellationToken ShutdownToken { get; private set; }

    /// <summary>Called once all clients exist.</summary>
    protected internal virtual void SetOtherServices(IReadOnlyList<GrpcServiceBase> services)
    {
    }

    protected abstract void SetGrpc(ClientBase client);

    /// <summary>Sends a stored request of the procedure with this identifier; none when there is no such procedure.</summary>
    public abstract Task<IGrpcMessageResponse?> RpcMethod(long rpcIdentifier, RpcParam param);

    /// <summary>The short name of a procedure; empty for an unknown identifier.</summary>
    public abstract string RpcName(long rpcIdentifier);

    internal void Initialize(GrpcServiceInitializeParam param, Type serviceType, IGrpcOfflineSync offlineSync)
    {
        ChannelController = param.GrpcChannelController;
        GrpcQueueSystem = param.GrpcQueueSystem;
        DataBundle = param.DataBundle;
        ResponseHandler = param.GrpcResponseHandler;
        InventoryLedger = param.InventoryLedger;
        ShutdownToken = param.ShutdownToken;
        OfflineSync = offlineSync;
        SetGrpc((ClientBase)Activator.CreateInstance(serviceType, ChannelController.CallInvoker)!);
        _directCalls = new GrpcDirectCallExecutor(ChannelController, ResponseHandler, ServiceIdentifier);
    }

    /// <summary>Goes on with the local session: the game plays on predicted results, and nothing is sent.</summary>
    internal void AuthenticateOffline() => ChannelController.Header.IsFakeSession = true;

    /// <summary>The callback of calls that no queue waits for.</summary>
    internal static Action<GrpcFailAction> GetProcessNothing() => _processNothing;

    protected CallOptions GetClientCallOptions() => ChannelController.GetClientCallOptions(false);

    internal CallOptions GetClientCallOptionsFireAndForget() => ChannelController.GetClientCallOptions(true);

    /// <summary>
    /// The way of every queued call: makes an item of it, hands it to the queue and waits for its response. Whoever waits for a change of the
    /// inventory hears after the deadline that the server was not reached, and goes on. The call stays in the queue, and what comes of it shows in
    /// the inventory.
    /// </summary>
    protected async Task<TResponse> QueueAsync<TRequest, TResponse>(
        RpcParam<TRequest> param, string rpcName, AsyncUnaryCallDelegate<TRequest, TResponse> call, long rpcIdentifier)
        where TRequest : class, IGrpcMessageRequest
        where TResponse : class, IGrpcMessageResponse, new()
    {
        var item = new GrpcQueueItem<TRequest, TResponse>();
        item.Set(param, rpcName, Send, ServiceIdentifier, rpcIdentifier);
        GrpcQueueSystem.EnqueueQueueItem(item);
        var answer = Answer();
        if (item.Source == InvocationSource.Await && item.HasInventoryFlow())
        {
            var end = Time.Real + ChannelController.Deadline;
            await Wait.While(() => !answer.IsCompleted && Time.Real < end);
            if (!answer.IsCompleted)
            {
                item.GoOnAlone();
                return ExceptionResponseUtility.GetResponse<TResponse>(ResponseStatusExceptionType.FailedToConnect);
            }
        }
        return await answer;

        async Task<TResponse> Answer()
        {
            await item;
            return item.GetResponse();
        }

        AsyncUnaryCall<TResponse> Send(TRequest request, string requestId)
        {
            ChannelController.Header.RequestId = requestId;
            return call(request, ChannelController.GetCallOptions(request));
        }
    }

    /// <summary>Sends a request past the queue. Every failure ends in a response, too.</summary>
    protected Task<TResponse> DirectRequestCall<TRequest, TResponse>(
        AsyncUnaryCallDelegate<TRequest, TResponse> call, TRequest request, string methodName, BoolWrapper? hasErrorHandled = null)
        where TRequest : class, IGrpcMessageRequest
        where TResponse : class, IGrpcMessageResponse, new() =>
        _directCalls.ExecuteAsync(call, request, methodName, hasErrorHandled);

    /// <summary>Sends a request past the queue, and the response handler hears nothing of it.</summary>
    protected Task<TResponse> DirectRequestWithoutHandlerCall<TRequest, TResponse>(AsyncUnaryCallDelegate<TRequest, TResponse> call, TRequest request)
        where TRequest : class, IGrpcMessageRequest
        where TResponse : class, IGrpcMessageResponse, new() =>
        _directCalls.ExecuteWithoutHandlerAsync(call, request);

    static void ProcessNothing(GrpcFailAction failAction)
    {
    }
}
