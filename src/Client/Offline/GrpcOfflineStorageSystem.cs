using System.Linq.Expressions;
using Engine;

namespace Brasswick.gRPC;

/// <summary>
/// The database of calls that the server has not confirmed. It shows those of the signed-in user alone; the others wait until theirs is back.
/// </summary>
public sealed class GrpcOfflineStorageSystem : InternalLiteDB, IGrpcOfflineStorageSystem
{
    const string AsideName = "g_storage_aside";

    readonly Func<uint> _getUid;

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
        return base.InsertOrReplace(row);
    }

    public bool DeleteById(string requestId) => DeleteById<GrpcOfflineStorageItem>(requestId);

    public int GetCount() => ExecuteDbOperationLiteDB(db => db.GetAutoMappedCollection<GrpcOfflineStorageItem>().Count(IsOwn()));

    public IReadOnlyCollection<string> GetItemIds() => ExecuteDbOperationLiteDB(db =>
        db.GetAutoMappedCollection<GrpcOfflineStorageItem>().Query().Where(IsOwn()).OrderBy(row => row.RequestId).Select(row => row.RequestId).ToArray()) ?? [];

    public GrpcOfflineStorageItem? GetItemById(string requestId) => FindById<GrpcOfflineStorageItem>(requestId);

    public void SetAside(string requestId) => ExecuteDbOperationLiteDB(db =>
    {
        Log.Warning("A stored call is damaged and will not be sent", requestId);
        var rows = db.GetCollection(GrpcOfflineStorageItem.TableName);
        if (rows.FindById(requestId) is { } row) db.GetCollection(AsideName).Upsert(row);
        return rows.Delete(requestId);
    });

    public void DeleteAll()
    {
        InventoryDB.Instance.DeleteAll<DBInventory>();
        InventoryInMemory.Instance.Clear();
        ExecuteDbOperationLiteDB(db => db.GetAutoMappedCollection<GrpcOfflineStorageItem>().DeleteMany(IsOwn()));
    }

    public override void Shutdown(GrpcShutdown type)
    {
        if (type == GrpcShutdown.DeleteOfflineData) DeleteAll();
        Close();
    }

    Expression<Func<GrpcOfflineStorageItem, bool>> IsOwn()
    {
        long uid = _getUid();
        return row => row.Uid == uid || row.Uid == 0;
    }
}
