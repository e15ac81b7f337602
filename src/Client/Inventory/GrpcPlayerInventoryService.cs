using System.Diagnostics.CodeAnalysis;
using Engine;
using Radu.Velmo.V1;

namespace Brasswick.gRPC;

/// <summary>The player's inventory: reads it as a whole, and then answers from memory.</summary>
[GrpcService(typeof(PlayerInventoryService.PlayerInventoryServiceClient))]
public sealed class GrpcPlayerInventoryService : GrpcPlayerInventoryServiceCore
{
    const string UseListAll = "Use ListAllAsync.";
    const string UseGet = "Use Get or TryGet.";

    GrpcAuthService _grpcAuthService = null!;
    GrpcUserInventoryService _grpcUserInventoryService = null!;
    Task<IGrpcMessageResponse>? _reading;
    Task<IGrpcMessageResponse>? _nextReading;
    bool _isStale;
    bool _isReadingAgain;

    static InventoryInMemory Memory => InventoryInMemory.Instance;

    protected internal override void SetOtherServices(IReadOnlyList<GrpcServiceBase> services)
    {
        _grpcAuthService = services.OfType<GrpcAuthService>().Last();
        _grpcUserInventoryService = services.OfType<GrpcUserInventoryService>().Last();
    }

    /// <summary>Whether the device has an inventory that the game can go on with when the server is out of reach.</summary>
    internal bool IsOnDevice => _grpcAuthService.AuthenticateData.Uid != 0 && InventoryDB.Instance.Table<DBInventory>() is { Count: > 0 };

    /// <summary>
    /// Loads the whole inventory, from the device when that copy can be trusted, else from the server. Until it is complete, the
    /// game keeps the one it has. While stored calls are still to be sent, or when the server can't be reached, the device's copy
    /// comes first and the server's follows.
    /// </summary>
    /// <param name="itemIds">Items that the player must have a row of. Without one, the copy on the device is too old.</param>
    /// <param name="isForce">Asks the server in any case.</param>
    public async Task<IGrpcMessageResponse> ListAllAsync(IReadOnlyList<uint>? itemIds, bool isForce)
    {
        if (isForce || GetStoredRows(itemIds) is not { } rows) return await ReadFromServerOnce();
        if (_grpcAuthService.IsServerSyncRequired())
        {
            // The server's list would come behind all stored calls, and they may take minutes. Their results are known already.
            if (OfflineSync.OfflineStorageSystem.GetCount() == 0)
            {
                var read = await ReadFromServerOnce();
                if (!read.IsError || GetStoredRows(itemIds) is not { } kept) return read;
                rows = kept;
                _grpcAuthService.SetServerSyncRequired(false);
            }
            ReadAgainAsync().RunAlone();
        }
        InventoryLedger.Load(rows);
        return new PlayerInventoryListResponse
        {
            Status = ExceptionResponseUtility.GetResponseStatus(ResponseStatusExceptionType.Success),
            ItemList =
            {
                Memory.InventoryDatas.Select(row => new PlayerInventoryInfo { Id = row.InventoryId, ItemId = row.ItemId, Count = row.Count, Metadata = row.Metadata }),
            },
        };
    }

    /// <summary>Saves new texts of the player's records. They hold at once; the server follows.</summary>
    public Task<PlayerInventoryDiffResponse> DiffAsync(IEnumerable<(uint ItemId, string Metadata)> records)
    {
        using var pooled = GrpcInventoryAction.Pool.Get(out var action);
        foreach (var (itemId, metadata) in records)
            if (Memory.TryGetInventoryData(itemId, out var row))
                action.SetChange(row.InventoryId, itemId, metadata);
        var request = action.ToDiffRequest("");
        var predicted = action.ToLocalResponse<PlayerInventoryDiffResponse>();
        DiffAsync(request, predicted).RunAlone();
        return Task.FromResult(predicted);
    }

    public InventoryData? Get(string inventoryId) => TryGet(inventoryId, out var row) ? row : null;

    public bool TryGet(string inventoryId, [NotNullWhen(true)] out InventoryData? row) => Memory.TryGetInventoryData(inventoryId, out row);

    /// <summary>The row of an item. Items with a row for each piece have no such row: see <see cref="FindAll"/>.</summary>
    public InventoryData? Get(uint itemId, bool isUnique) => TryGet(itemId, isUnique, out var row) ? row : null;

    public bool TryGet(uint itemId, bool isUnique, [NotNullWhen(true)] out InventoryData? row) => isUnique
        ? throw new InvalidOperationException("GetInventoryByItemId메서드는 IsUnique타입을 지원하지 않습니다.")
        : Memory.TryGetInventoryData(itemId, out row);

    public bool TryGet(uint itemId, [NotNullWhen(true)] out List<InventoryData>? rows)
    {
        rows = [.. FindAll(itemId)];
        if (rows.Count == 0) rows = null;
        return rows != null;
    }

    public IEnumerable<InventoryData> FindAll(uint itemId) => Memory.InventoryDatas.Where(row => row.ItemId == itemId);

    /// <summary>Reads the inventory until it succeeds, because what the player sees of it may be wrong.</summary>
    internal async Task ReadAgainAsync()
    {
        _isStale = true;
        if (_isReadingAgain) return;
        _isReadingAgain = true;
        try
        {
            var delay = new RetryDelay();
            while (_isStale)
            {
                _isStale = false;
                if (!(await ListAllAsync(null, true)).IsError) continue;
                _isStale = true;
                await delay.Wait(ShutdownToken);
            }
        }
        finally
        {
            _isReadingAgain = false;
        }
    }

    /// <summary>The device's copy, if it is this user's latest and complete.</summary>
    IReadOnlyList<DBInventory>? GetStoredRows(IReadOnlyList<uint>? itemIds)
    {
        if (_grpcAuthService.AuthenticateData is { IsNewUser: true } or { IsDeviceIdChanged: true }) return null;
        if (InventoryDB.Instance.Table<DBInventory>() is not { Count: > 0 } rows) return null;
        return itemIds?.All(itemId => rows.Any(row => row.ItemId == itemId)) == false ? null : rows;
    }

    /// <summary>However many ask at once, one read runs, and at most one after it: what was wrong before a read began is right after it.</summary>
    Task<IGrpcMessageResponse> ReadFromServerOnce()
    {
        // When a read ends, the first to hear of it may ask again before the next one has begun.
        if (_nextReading != null) return _nextReading;
        if (_reading is not { IsCompleted: false }) return _reading = ReadFromServer();
        return _nextReading = ReadNext(_reading);

        async Task<IGrpcMessageResponse> ReadNext(Task running)
        {
            await running.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
            _nextReading = null;
            return await (_reading = ReadFromServer());
        }
    }

    async Task<IGrpcMessageResponse> ReadFromServer()
    {
        if (!await GrpcQueueSystem.WaitForDeadlineSeconds())
            return ExceptionResponseUtility.GetResponse<PlayerInventoryListResponse>(ResponseStatusExceptionType.FailedToConnect);
        InventoryLedger.BeginRead();
        try
        {
            var user = await _grpcUserInventoryService.ListAllAsync();
            if (user.IsError) return user;
            var player = await InventoryPages.ReadAllAsync(
                page => base.ListAsync(new PlayerInventoryListRequest { Pagination = page }), response => response.Meta, response => response.ItemList,
                row => InventoryLedger.AddRead(row.Id, row.ItemId, row.Count, row.Metadata));
            if (player.IsError) return player;
            // Everybody owns something: this was meant for another call, and would take all that the device knows.
            if (player.ItemList.Count == 0) return ExceptionResponseUtility.GetResponse<PlayerInventoryListResponse>(ResponseStatusExceptionType.Unknown);
            InventoryLedger.EndRead([.. user.ItemList.Select(row => row.Id), .. player.ItemList.Select(row => row.Id)]);
            _grpcAuthService.SetServerSyncRequired(false);
            return player;
        }
        finally
        {
            InventoryLedger.AbandonRead();
        }
    }

    [Obsolete(UseListAll)]
    public new Task<PlayerInventoryListResponse> ListAsync(PlayerInventoryListRequest request) => throw new InvalidOperationException();

    [Obsolete(UseGet)]
    public new Task<PlayerInventoryGetResponse> GetAsync(PlayerInventoryGetRequest request) => throw new InvalidOperationException();

    [Obsolete(UseGet)]
    public new Task<PlayerInventoryUseResponse> UseAsync(PlayerInventoryUseRequest request) => throw new InvalidOperationException();
}
