namespace Brasswick.gRPC;

/// <summary>Keeps the calls of the signed-in user that the server has not confirmed, also over the end of the program.</summary>
public interface IGrpcOfflineStorageSystem : IShutdown
{
    bool InsertOrReplace(GrpcOfflineStorageItem row);
    bool DeleteById(string requestId);
    int GetCount();

    /// <summary>The ids in the order in which the calls were made.</summary>
    IReadOnlyCollection<string> GetItemIds();

    GrpcOfflineStorageItem? GetItemById(string requestId);

    /// <summary>Forgets a row that cannot be used, but keeps it for whoever looks into it.</summary>
    void SetAside(string requestId);

    /// <summary>Deletes the calls and the local inventory, which holds their results.</summary>
    void DeleteAll();
}
