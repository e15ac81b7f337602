using Engine;
using static Brasswick.gRPC.GrpcOfflineStorageItem;
using static Brasswick.gRPC.GrpcQueueItem;

namespace Brasswick.gRPC;

/// <summary>
/// After each sign-in, sends the stored calls in the order in which they were made. Everything new waits behind them, and
/// whoever still waits for one of them gets its answer.
/// </summary>
public sealed class GrpcOfflineSync : IGrpcOfflineSync, IShutdown
{
    readonly IGrpcServiceAccessor _serviceAccessor;
    readonly IGrpcMessageParser _messageParser;
    readonly IGrpcQueueSystem _queueSystem;
    readonly GrpcManagerBase _grpcManager;
    readonly CompositeDisposable _disposables = new();
    Task<bool>? _running;
    bool _isShutdown;

    public GrpcOfflineSync(
        IGrpcServiceAccessor serviceAccessor, IGrpcMessageParser messageParser, IGrpcOfflineStorageSystem offlineStorageSystem,
        IGrpcQueueSystem queueSystem, GrpcManagerBase grpcManager)
    {
        (_serviceAccessor, _messageParser, OfflineStorageSystem, _queueSystem, _grpcManager) =
            (serviceAccessor, messageParser, offlineStorageSystem, queueSystem, grpcManager);
        MessageBroker.Default.Subscribe<MsgAuthenticateSuccess>(OnAuthenticateSuccess).AddTo(_disposables);
        MessageBroker.Default.Subscribe<MsgLogout>(_ => Forget()).AddTo(_disposables);
    }

    public IGrpcOfflineStorageSystem OfflineStorageSystem { get; }

    /// <summary>A sign-in in the middle of it changes nothing: the calls go on under the new session.</summary>
    public Task<bool> Sync() => _running is { IsCompleted: false } ? _running : _running = SyncAll();

    public void Shutdown(GrpcShutdown type)
    {
        _isShutdown = true;
        _disposables.Dispose();
    }

    void OnAuthenticateSuccess(MsgAuthenticateSuccess message)
    {
        if (!message.AuthenticateData.IsDeviceIdChanged)
        {
            Sync().RunAlone();
            return;
        }
        var isPlaying = InventoryInMemory.Instance.InventoryDatas.Count > 0;
        Forget();
        if (!isPlaying) return;
        // What the game holds is older than what the other device has saved, and must not be saved over it. A new user has no other device.
        if (message.AuthenticateData.IsNewUser) _grpcManager.PlayerInventory.ReadAgainAsync().RunAlone();
        else _grpcManager.ProcessQueueFailAction(GrpcFailAction.CancelAllAndMoveToSplash);
    }

    /// <summary>What was played by another user, or before another device went on, must not reach the account signed in next.</summary>
    void Forget()
    {
        _queueSystem.CancelWaiting();
        OfflineStorageSystem.DeleteAll();
    }

    async Task<bool> SyncAll()
    {
        if (OfflineStorageSystem.GetCount() == 0) return true;
        var waiting = new Dictionary<string, GrpcQueueItem>();
        _queueSystem.StartBlockingQueue(InvocationSource.FlagStorageSystem);
        try
        {
            // A call that is on its way stays the queue's business. It was sent before all others.
            var running = _queueSystem.CurrentQueueItem is { State: QueueItemState.Running } item ? item.GetRequestId() : null;
            var ids = OfflineStorageSystem.GetItemIds().Where(id => id != running).ToArray();
            foreach (var removed in _queueSystem.DeleteQueueItems(ids) ?? []) waiting.Add(removed.GetRequestId(), removed);

            var isFirst = true;
            foreach (var id in ids)
            {
                if (_isShutdown) return false;
                waiting.Remove(id, out var caller);
                var response = await SyncRow(id, isFirst, caller != null);
                isFirst = false;
                if (caller is { State: not QueueItemState.Complete })
                {
                    caller.SetResponse(response);
                    caller.SetQueueCancelResponse();
                    caller.State = QueueItemState.Complete;
                }
                // The queue has given up: there will be another start.
                if (response is { IsError: true } && !IsRefused(response)) return false;
            }
            return true;
        }
        catch (Exception error)
        {
            Log.Exception(error, "Stored calls stay for the next sign-in");
            return false;
        }
        finally
        {
            foreach (var caller in waiting.Values)
            {
                caller.SetQueueCancelResponse();
                caller.State = QueueItemState.Complete;
            }
            _queueSystem.StopBlockingQueue();
        }
    }

    async Task<IGrpcMessageResponse?> SyncRow(string requestId, bool isFirst, bool hasCaller)
    {
        if (OfflineStorageSystem.GetItemById(requestId) is not { } row) return null;
        // Without a prediction nobody counts on the call but its caller. Only the first may have reached the server.
        if (row.LocalServerResponseMessageData.Length == 0 && !isFirst && !hasCaller)
        {
            OfflineStorageSystem.DeleteById(requestId);
            return null;
        }
        var local = row.Deserialize(_messageParser, MessageType.Response) as IGrpcMessageResponse;
        IGrpcMessageResponse? response;
        try
        {
            response = await Send(row, local, isFirst);
        }
        catch (InvalidDataException error)
        {
            Log.Exception(error, requestId);
            OfflineStorageSystem.SetAside(requestId);
            _grpcManager.PlayerInventory.ReadAgainAsync().RunAlone();
            return null;
        }
        if (response != null && IsRefused(response) && local is { Status: not null, InventoryFlow: not null })
            _grpcManager.Analyze.SendAndForget(response.Status!.TraceId, local);
        return response;
    }

    /// <summary>Whether the server itself has said no. Its codes are above success, those of the client and of the transport below.</summary>
    static bool IsRefused(IGrpcMessageResponse response) => response.Status?.Code > GrpcConstants.SuccessCode;

    Task<IGrpcMessageResponse?> Send(GrpcOfflineStorageItem row, IGrpcMessageResponse? local, bool mayHaveArrived)
    {
        if (!row.IsValidate()) throw new InvalidDataException("The stored call is damaged.");
        if (_serviceAccessor.GetRpcName(row.ServiceIdentifier, row.RpcIdentifier) == "")
            throw new InvalidDataException("The stored call is for an unknown procedure.");
        if (row.Deserialize(_messageParser, MessageType.Request) is not IGrpcMessageRequest request)
            throw new InvalidDataException("The stored request cannot be read.");
        return _serviceAccessor.GetService(row.ServiceIdentifier)!.RpcMethod(
            row.RpcIdentifier, new RpcParam(request, local, row.RequestId, mayHaveArrived, InvocationSource.StorageSystem));
    }
}
