namespace Brasswick.gRPC;

/// <summary>What a shutdown leaves behind.</summary>
public enum GrpcShutdown
{
    Normal = 0,
    /// <summary>Calls that the server has not confirmed are given up; the next start reads everything from the server.</summary>
    DeleteOfflineData = 1,
}
