using Engine;

namespace Brasswick.gRPC;

/// <summary>The database of calls that the server has not confirmed.</summary>
public sealed class GrpcOfflineStorageSystem : InternalLiteDB, IGrpcOfflineStorageSystem
{
    const string AsideName = "g_storage_aside";

    public GrpcOfflineStorageSystem() : base("[GrpcStorageSystem]", "storage")
    {
        if (LastOrDefault<GrpcOfflineStorageItem>() is { } newest) Ulid.ContinueAfter(newest.RequestId);
        // Until the first new move, the time of play is that of the oldest move the server does not know.
        if (FirstOrDefault<GrpcOfflineStorageItem>() is { } oldest)
            GrpcCommonValue.SetLastSyncManifestMetadataBase64(
                GrpcAdditionalMetadata.FromBase64String(oldest.RequestBase64AdditionalMetadata)?.Get(GrpcHeader.Key.SyncManifest));
    }

    public bool InsertOrReplace(GrpcOfflineStorageItem row) => base.InsertOrReplace(row);

    public bool DeleteById(string requestId) => DeleteById<GrpcOfflineStorageItem>(requestId);

    public int GetCount() => Count<GrpcOfflineStorageItem>();

    public IReadOnlyCollection<string> GetItemIds() => ExecuteDbOperationLiteDB(db =>
        db.GetAutoMappedCollection<GrpcOfflineStorageItem>().Query().OrderBy(row => row.RequestId).Select(row => row.RequestId).ToArray()) ?? [];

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
        DeleteAll<GrpcOfflineStorageItem>();
    }

    public override void Shutdown(GrpcShutdown type)
    {
        if (type == GrpcShutdown.DeleteOfflineData) DeleteAll();
        Close();
    }
}
