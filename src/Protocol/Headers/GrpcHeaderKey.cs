namespace Brasswick.gRPC;

/// <summary>The headers that a request brings along.</summary>
public static class GrpcHeaderKey
{
    public const string Version = "version";
    public const string SyncManifest = "sync-manifest";
    public const string NewInventoryInfo = "new-inventory-info";
    public const string SessionId = "session-id";
    public const string UseLastSyncManifest = "use-last-syncmanifest";
    public const string FireAndForget = "fire-and-forget";
}
