using System.Runtime.CompilerServices;
using Radu.Velmo.V1;

namespace Brasswick.gRPC;

/// <summary>One call on its way through the queue. Awaiting it waits until it is complete.</summary>
public abstract class GrpcQueueItem
{
    TaskCompletionSource? _changed;
    bool _hasInventoryFlow;

    /// <summary>How far a call has come.</summary>
    public enum QueueItemState
    {
        CleanReady = 0,
        /// <summary>Ready, but the server may know it already.</summary>
        DirtyReady = 1,
        Running = 2,
        Complete = 3,
    }

    /// <summary>How the last attempt failed on its way.</summary>
    public GrpcExceptionData GrpcExceptionData { get; set; }

    public InvocationSource Source { get; private set; }

    public QueueItemState State
    {
        get;
        set
        {
            field = value;
            var changed = _changed;
            _changed = null;
            changed?.SetResult();
        }
    }

    /// <summary>Whether the call changes the inventory.</summary>
    public bool HasInventoryFlow() => _hasInventoryFlow;

    /// <summary>The caller waits no longer. From now on the call is tried until it is answered, as one is whose result the player has seen.</summary>
    public void GoOnAlone() => Source |= InvocationSource.FlagLocalServer;

    public async Task WaitSetValueAsync(QueueItemState targetValue)
    {
        while (State != targetValue) await (_changed ??= new()).Task;
    }

    public TaskAwaiter GetAwaiter() => WaitSetValueAsync(QueueItemState.Complete).GetAwaiter();

    public abstract Task<IGrpcMessageResponse> RequestUnaryCall();
    public abstract bool HasResponse();

    /// <summary>
    /// Takes the flow that the server has recorded for the call. Without the server's own answer, the response is made again from
    /// the one kept with the flow.
    /// </summary>
    public abstract void SetResponseFromInventoryFlow(BaseInventoryFlowData flow);

    public abstract void SetQueueCancelResponse();
    public abstract void SetFailToConnectResponse(string? message);
    public abstract void SetResponse(IGrpcMessageResponse? response);

    /// <summary>Only when there is no response yet.</summary>
    public abstract void SetErrorResponse(ResponseStatus? status);

    public abstract ResponseStatus? GetResponseStatus();
    public abstract string GetRpcName();
    public abstract long GetServiceIdentifier();
    public abstract long GetRpcIdentifier();
    public abstract BaseInventoryFlowData? GetInventoryFlow();
    public abstract string GetRequestId();
    public abstract IGrpcMessageRequest GetRequestMessage();
    public abstract IGrpcMessageResponse? GetLocalServerResponseMessage();

    protected void Begin(InvocationSource source, bool hasInventoryFlow, bool isDirtyReady)
    {
        Source = source;
        _hasInventoryFlow = hasInventoryFlow;
        State = isDirtyReady ? QueueItemState.DirtyReady : QueueItemState.CleanReady;
    }
}
