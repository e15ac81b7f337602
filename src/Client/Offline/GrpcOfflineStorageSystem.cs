using Engine;

namespace Brasswick.gRPC;

/// <summary>
/// The database of calls that the server has not confirmed. It shows those of the signed-in user alone; the others wait until theirs is back.
/// A full disk may refuse or lose what is written, but within a run that changes no answer.
/// </summary>
public sealed class GrpcOfflineStorageSystem : InternalLiteDB, IGrpcOfflineStorageSystem
{
    const string AsideName = "g_storage_aside";

    readonly Func<uint> _getUid;

    /// <summary>What this run has stored, and nothing for each call that it has deleted.</summary>
    readonly Dictionary<string, GrpcOfflineStorageItem?> _changed = [];

    public GrpcOfflineStorageSystem(Func<uint> getUid) : base("[GrpcStorageSystem]", "storage")
    {
        _getUid = getUid;
        if (LastOrDefault<GrpcOfflineStorageItem>() is { } newest) Ulid.ContinueAfter(newest.RequestId);
        // Until the first new move, the time of play is that of the oldest move the server does not know.
        if (GetItemIds().FirstOrDefault() is { } first && GetItemById(first) is { } oldest)
            GrpcCommonValue.SetLastSyncManifestMetadataBase64(
                GrpcAdditionalMetadata.FromBase64String(oldest.RequestBase64AdditionalMetadata)?.Get(GrpcHeader.Key.SyncManifest));
    }

    public bool InsertOrReplace(GrpcOfflineStorageItem row)
    {
        if (row.Uid == 0) row.Uid = _getUid();
        _changed[row.RequestId] = row;
        return base.InsertOrReplace(row);
    }

    public bool DeleteById(string requestId)
    {
        _changed[requestId] = null;
        return DeleteById<GrpcOfflineStorageItem>(requestId);
    }

    public int GetCount() => GetItemIds().Count;

    public IReadOnlyCollection<string> GetItemIds()
    {
        long uid = _getUid();
        var kept = ExecuteDbOperationLiteDB(db => db.GetAutoMappedCollection<GrpcOfflineStorageItem>().Query()
            .Where(row => row.Uid == uid || row.Uid == 0).Select(row => row.RequestId).ToArray()) ?? [];
        var made = from row in _changed.Values where row?.Uid == uid || row?.Uid == 0 select row.RequestId;
        return [.. kept.Where(id => !_changed.ContainsKey(id)).Concat(made).Order(StringComparer.Ordinal)];
    }

    public GrpcOfflineStorageItem? GetItemById(string requestId) =>
        _changed.TryGetValue(requestId, out var row) ? row : FindById<GrpcOfflineStorageItem>(requestId);

    public void SetAside(string requestId)
    {
        _changed[requestId] = null;
        ExecuteDbOperationLiteDB(db =>
        {
            Log.Warning("A stored call is damaged and will not be sent", requestId);
            var rows = db.GetCollection(GrpcOfflineStorageItem.TableName);
            if (rows.FindById(requestId) is { } row) db.GetCollection(AsideName).Upsert(row);
            return rows.Delete(requestId);
        });
    }

    public void DeleteAll()
    {
        InventoryDB.Instance.DeleteAll<DBInventory>();
        InventoryInMemory.Instance.Clear();
        foreach (var requestId in GetItemIds()) DeleteById(requestId);
    }

    public override void Shutdown(GrpcShutdown type)
    {
        if (type == GrpcShutdown.DeleteOfflineData) DeleteAll();
        Close();
    }
}
