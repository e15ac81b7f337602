using System.Diagnostics.CodeAnalysis;
using Engine;
using static Brasswick.gRPC.GrpcQueueItem;

namespace Brasswick.gRPC;

/// <summary>
/// The one line in which calls wait for the server: one is sent at a time, the next in a later frame. This half lets them in;
/// the other deals with the answers.
/// </summary>
public sealed partial class GrpcQueueSystem(
    IGrpcResponseHandler responseHandler,
    IGrpcOfflineStorageSystem offlineStorageSystem,
    IGrpcChannelController channelController,
    IGrpcServiceAccessor serviceAccessor,
    GrpcManagerBase grpcManager) : IGrpcQueueSystem, IShutdown
{
    readonly List<GrpcQueueItem> _queue = [];
    readonly List<GrpcQueueItem> _pendingItems = [];
    readonly CancellationTokenSource _loop = new();
    InventoryLedger _ledger = null!;
    GrpcInventoryFlowService _inventoryFlow = null!;
    InvocationSource _allowedSource = InvocationSource.All;

    /// <summary>Set for good once the queue goes down: it takes nothing new.</summary>
    bool _isPreprocessShutdown;

    public bool IsShutdown { get; private set; }

    public GrpcQueueItem? CurrentQueueItem => _queue.Count > 0 ? _queue[0] : null;

    /// <summary>Calls that the server has not answered yet.</summary>
    public int Count => _queue.Count + _pendingItems.Count;

    /// <summary>Starts the loop that sends.</summary>
    internal void Initialize(GrpcInventoryFlowService inventoryFlowService, InventoryLedger ledger)
    {
        _inventoryFlow = inventoryFlowService;
        _ledger = ledger;
        UpdateAsync(_loop.Token).RunAlone();
    }

    public void EnqueueQueueItem(GrpcQueueItem item) => AdmitAsync(item).RunAlone();

    async Task AdmitAsync(GrpcQueueItem item)
    {
        // A caller that waits can be told no. A predicted call can't: the player has seen its result.
        if (item.Source == InvocationSource.Await && !_isPreprocessShutdown)
        {
            if (grpcManager.IsServerSyncRequired && !channelController.Header.IsRealSession)
            {
                await Wait.NextFrame();
                SetCanceledQueueItemCompleted(item, false);
                return;
            }
            var isConnected = NetworkUtility.IsConnected();
            if (!isConnected) await Wait.NextFrame();
            if (!isConnected || (channelController.Header.IsFakeSession && !await WaitForDeadlineSeconds()))
            {
                item.SetFailToConnectResponse(null);
                if (!IsShutdown) responseHandler.OnHandleEnqueuePopup().RunAlone();
                item.State = QueueItemState.Complete;
                return;
            }
        }
        if (_isPreprocessShutdown)
        {
            await Wait.NextFrame();
            SetCanceledQueueItemCompleted(item, false);
            return;
        }

        if (ShouldSaveQueueItem(item))
            offlineStorageSystem.InsertOrReplace(new GrpcOfflineStorageItem(
                item.GetRequestId(), item.GetServiceIdentifier(), item.GetRpcIdentifier(), item.GetRequestMessage(), item.GetLocalServerResponseMessage()));
        (IsAllowed(item) ? _queue : _pendingItems).Add(item);
        if (item.Source == InvocationSource.Await && !item.HasInventoryFlow()) await LimitWait(item);
    }

    /// <summary>
    /// Behind a call that the server doesn't take, a question would wait for ever. Once the line has stood still for as long as an answer may take,
    /// the question leaves it unsent, and its caller hears that the server was not reached. On its way it has a deadline of its own.
    /// </summary>
    async Task LimitWait(GrpcQueueItem question)
    {
        while (question.State != QueueItemState.Complete)
        {
            var (first, end) = (CurrentQueueItem, Time.Real + grpcManager.Deadline);
            await Wait.While(() => CurrentQueueItem == first && Time.Real < end);
            if (CurrentQueueItem != first || question.State == QueueItemState.Running) continue;
            question.SetFailToConnectResponse(null);
            SetCompleted(question, deleteFromStorage: false);
        }
    }

    bool IsAllowed(GrpcQueueItem item) => _allowedSource switch
    {
        InvocationSource.Nothing => false,
        InvocationSource.FlagStorageSystem => item.Source.HasFlag(InvocationSource.FlagStorageSystem),
        _ => true,
    };

    /// <summary>Only what changes the inventory must survive the program.</summary>
    static bool ShouldSaveQueueItem(GrpcQueueItem item) => item.HasInventoryFlow();

    public void StartBlockingQueue(InvocationSource allowedSource) => _allowedSource = allowedSource;

    public void StopBlockingQueue()
    {
        if (IsShutdown) return;
        _allowedSource = InvocationSource.All;
        _queue.AddRange(_pendingItems);
        _pendingItems.Clear();
    }

    public GrpcQueueItem? DeleteQueueItem(string? requestId) =>
        string.IsNullOrEmpty(requestId) ? null : DeleteQueueItems([requestId])?.FirstOrDefault();

    public IReadOnlyList<GrpcQueueItem>? DeleteQueueItems(IReadOnlyCollection<string>? requestIds)
    {
        if (requestIds is null or { Count: 0 } || IsShutdown) return null;
        var ids = requestIds.ToHashSet();
        var removed = _queue.Where(item => ids.Contains(item.GetRequestId())).ToArray();
        _queue.RemoveAll(removed.Contains);
        return removed;
    }

    public void CancelWaiting()
    {
        foreach (var item in _queue.Concat(_pendingItems).Where(item => item.State != QueueItemState.Running).ToArray())
            SetCanceledQueueItemCompleted(item, false);
    }

    /// <summary>The waiting, parked or running call with this id.</summary>
    internal GrpcQueueItem? Find(string requestId) => _queue.Concat(_pendingItems).FirstOrDefault(item => item.GetRequestId() == requestId);

    public async Task<bool> WaitForDeadlineSeconds()
    {
        var start = Time.Real;
        while (!IsShutdown)
        {
            if (NetworkUtility.IsConnected() && !channelController.Header.IsFakeSession) return true;
            if (grpcManager.Deadline <= Time.Real - start) return false;
            await Wait.NextFrame();
        }
        return false;
    }

    async Task UpdateAsync(CancellationToken token)
    {
        while (true)
        {
            await Wait.NextFrame(token);
            if (IsReadyToProcess(out var item)) await ProcessQueueItemAsync(item);
        }
    }

    bool IsReadyToProcess([NotNullWhen(true)] out GrpcQueueItem? item)
    {
        item = CurrentQueueItem;
        return item is { State: QueueItemState.CleanReady or QueueItemState.DirtyReady }
            && channelController.Header.IsRealSession && NetworkUtility.IsConnected();
    }

    public void Shutdown(GrpcShutdown type)
    {
        if (IsShutdown) return;
        IsShutdown = _isPreprocessShutdown = true;
        _allowedSource = InvocationSource.Nothing;
        // What is stored is sent after the next start; its callers need not wait for that.
        foreach (var item in _queue.Concat(_pendingItems).ToArray()) SetCanceledQueueItemCompleted(item, false);
        _loop.Cancel();
    }
}
