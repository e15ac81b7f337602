namespace Brasswick.gRPC;

/// <summary>Failures that the client finds by itself.</summary>
public enum ClientErrorCode
{
    /// <summary>The server's result differs from the one the player has seen already.</summary>
    LocalResponseMismatch = 0,
    DiskFull = 1,
    UpdateRequired = 2,
    UpdateOptional = 3,
}
