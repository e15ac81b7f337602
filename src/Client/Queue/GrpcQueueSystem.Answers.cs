using Engine;
using Grpc.Core;
using Radu.Velmo.V1;
using static Brasswick.gRPC.GrpcInventoryFlowService;
using static Brasswick.gRPC.GrpcQueueItem;

namespace Brasswick.gRPC;

public sealed partial class GrpcQueueSystem
{
    readonly RetryDelay _searchDelay = new();
    Action<GrpcFailAction>? _processFailAction;

    /// <summary>Results that the client had predicted differently, since the start of the run.</summary>
    public int MismatchCount { get; private set; }

    internal Action<GrpcFailAction> GetProcessFailAction() => _processFailAction ??= ProcessFailAction;

    async Task ProcessQueueItemAsync(GrpcQueueItem item)
    {
        var mayHaveArrived = item.State == QueueItemState.DirtyReady;
        item.State = QueueItemState.Running;
        try
        {
            if (mayHaveArrived && item.HasInventoryFlow()) await HandleInventoryFlowCheckAsync(item);
            else await ProcessCleanReadyStateAsync(item);
        }
        catch (Exception error) when (!IsOver(item))
        {
            // One call must not stop all others. What the server has not accepted for sure is sent again after the next sign-in.
            Log.Exception(error, GetServiceAndRpcName(item));
            SetCompleted(item, deleteFromStorage: item.GetResponseStatus()?.Code == GrpcConstants.SuccessCode);
        }
        catch (Exception error)
        {
            if (error is not OperationCanceledException) Log.Exception(error, GetServiceAndRpcName(item));
        }
    }

    async Task ProcessCleanReadyStateAsync(GrpcQueueItem item)
    {
        await GrpcUnaryCallExecutor.ExecuteAsync(item);
        if (IsOver(item)) return;
        if (item.GrpcExceptionData != default || item.GetResponseStatus() is not { } status) await HandleGrpcExceptionAsync(item);
        else if (status.Code != GrpcConstants.SuccessCode) await HandleServerExceptionAsync(item, status);
        else await ProcessSuccessfulResponseAsync(item, isConfirmed: false);
    }

    async Task ProcessSuccessfulResponseAsync(GrpcQueueItem item, bool isConfirmed)
    {
        if (item.HasInventoryFlow() && item.GetInventoryFlow() is { } flow)
        {
            if (!IsLocalResponseValid(item))
            {
                MismatchCount++;
                _ledger.Correct(item, flow);
                SetCompleted(item, deleteFromStorage: true);
                await HandleClientExceptionInternalAsync(item, ClientErrorCode.LocalResponseMismatch);
                return;
            }
            if (_ledger.Accept(item, flow)) ReadInventoryAgain();
            if (!isConfirmed) _inventoryFlow.StartPhase3_ConfirmInventoryFlow();
        }
        await SetQueueItemCompleteAsync(item);
    }

    static bool IsLocalResponseValid(GrpcQueueItem item) => item.GetLocalServerResponseMessage() is not { } local
        || (local.InventoryFlow is { } predicted && predicted.IsEssentiallyEqual(item.GetInventoryFlow()));

    async Task SetQueueItemCompleteAsync(GrpcQueueItem item)
    {
        try
        {
            await responseHandler.OnHandleSuccessInternal(item.GetServiceIdentifier(), item.GetRpcName(), item.GetResponseStatus()?.Timestamp ?? 0);
        }
        catch (Exception error)
        {
            Log.Exception(error, GetServiceAndRpcName(item));
        }
        if (!IsOver(item)) SetCompleted(item, deleteFromStorage: true);
    }

    /// <summary>Asks the server whether it knows the call already. It is sent again only when the answer is a clear no.</summary>
    async Task HandleInventoryFlowCheckAsync(GrpcQueueItem item)
    {
        var (result, flow) = await _inventoryFlow.StartPhase2_CheckInventoryFlowAndConfirmIfHas(item.GetRequestId());
        if (IsOver(item)) return;
        switch (result)
        {
            case InventoryFlowResult.NotReached:
                _searchDelay.Reset();
                item.State = QueueItemState.CleanReady;
                break;
            case InventoryFlowResult.Success:
                _searchDelay.Reset();
                item.SetResponseFromInventoryFlow(flow!);
                item.GrpcExceptionData = default;
                await ProcessSuccessfulResponseAsync(item, isConfirmed: true);
                break;
            default:
                await _searchDelay.Wait(_loop.Token);
                item.State = QueueItemState.DirtyReady;
                break;
        }
    }

    async Task HandleGrpcExceptionAsync(GrpcQueueItem item)
    {
        var failure = item.GrpcExceptionData;
        if (item.HasInventoryFlow())
        {
            await HandleInventoryFlowCheckAsync(item);
            if (item.State != QueueItemState.CleanReady) return;
            if (failure.StatusCode == StatusCode.OK)
            {
                await _searchDelay.Wait(_loop.Token);
                return;
            }
        }
        await responseHandler.OnHandleGrpcExceptionInternal(
            failure.StatusCode, failure.Message, item.GetServiceIdentifier(), item.GetRpcName(), item.Source, item.HasInventoryFlow(),
            GetProcessFailAction());
        // The server may still get to a call that its caller has given up.
        if (item.HasInventoryFlow() && item.State == QueueItemState.Complete) ReadInventoryAgain();
    }

    async Task HandleServerExceptionAsync(GrpcQueueItem item, ResponseStatus status)
    {
        var (_, rpcName) = GetServiceAndRpcName(item);
        await responseHandler.OnHandleServerExceptionInternal(status, item.GetServiceIdentifier(), rpcName, item.Source, GetProcessFailAction());
        if (item.State != QueueItemState.Complete || item.GetLocalServerResponseMessage() == null) return;
        _ledger.Correct(item, new BaseInventoryFlowData());
        ReadInventoryAgain();
    }

    async Task HandleClientExceptionInternalAsync(GrpcQueueItem item, ClientErrorCode errorCode)
    {
        if (item.GetLocalServerResponseMessage() is { Status: not null, InventoryFlow: not null } local)
            grpcManager.Analyze.SendAndForget(item.GetResponseStatus()?.TraceId ?? "", local);
        await responseHandler.OnHandleClientExceptionInternal(errorCode);
    }

    void ReadInventoryAgain()
    {
        if (!IsShutdown) grpcManager.PlayerInventory.ReadAgainAsync().RunAlone();
    }

    void ProcessFailAction(GrpcFailAction failAction)
    {
        if (IsShutdown) return;
        switch (failAction)
        {
            case GrpcFailAction.Skip:
                Skip();
                break;
            case GrpcFailAction.Retry:
                TryAgain();
                break;
            case GrpcFailAction.CancelAll:
                EndAll(deleteFromStorage: true);
                break;
            case GrpcFailAction.CancelAllAndMoveToSplash:
                EndAll(deleteFromStorage: true);
                grpcManager.Shutdown(GrpcShutdown.DeleteOfflineData);
                grpcManager.MoveToSplash();
                break;
            case GrpcFailAction.MoveToSplashAndRetry:
                EndAll(deleteFromStorage: false);
                grpcManager.Shutdown(GrpcShutdown.Normal); // or the way to the splash would delete what is still to be sent
                grpcManager.MoveToSplash();
                break;
        }
    }

    void Skip()
    {
        if (CurrentQueueItem is not { State: QueueItemState.CleanReady or QueueItemState.Running } item) return;
        item.SetFailToConnectResponse(null);
        SetCompleted(item, deleteFromStorage: true);
    }

    void TryAgain()
    {
        if (CurrentQueueItem is { State: QueueItemState.CleanReady or QueueItemState.Running } item) item.State = QueueItemState.DirtyReady;
    }

    /// <summary>The end of this queue: a restart follows.</summary>
    void EndAll(bool deleteFromStorage)
    {
        _isPreprocessShutdown = true;
        CurrentQueueItem?.SetFailToConnectResponse(null);
        foreach (var item in _queue.ToArray()) SetCanceledQueueItemCompleted(item, deleteFromStorage);
        foreach (var item in _pendingItems.ToArray()) SetCanceledQueueItemCompleted(item, false);
    }

    void SetCanceledQueueItemCompleted(GrpcQueueItem item, bool deleteFromStorage)
    {
        item.SetQueueCancelResponse();
        SetCompleted(item, deleteFromStorage);
    }

    /// <summary>The one way out of the queue. It resumes whoever waits for the call.</summary>
    void SetCompleted(GrpcQueueItem item, bool deleteFromStorage)
    {
        if (deleteFromStorage && item.HasInventoryFlow()) offlineStorageSystem.DeleteById(item.GetRequestId());
        _queue.Remove(item);
        _pendingItems.Remove(item);
        item.State = QueueItemState.Complete;
    }

    /// <summary>Whether the call was settled by somebody else while this queue waited for something.</summary>
    bool IsOver(GrpcQueueItem item) => IsShutdown || item.State == QueueItemState.Complete;

    (string Service, string Rpc) GetServiceAndRpcName(GrpcQueueItem item) => (
        serviceAccessor.GetServiceName(item.GetServiceIdentifier()),
        serviceAccessor.GetRpcName(item.GetServiceIdentifier(), item.GetRpcIdentifier()));
}
