namespace Brasswick.gRPC;

/// <summary>Sends stored calls again.</summary>
public interface IGrpcOfflineSync
{
    /// <summary>True when every stored call was dealt with, false when it ended early.</summary>
    Task<bool> Sync();

    IGrpcOfflineStorageSystem OfflineStorageSystem { get; }
}
