namespace Brasswick.gRPC;

/// <summary>Finds services by the numbers that stored calls keep.</summary>
public interface IGrpcServiceAccessor
{
    GrpcServiceBase? GetService(long serviceIdentifier);

    /// <summary>The full protocol name; empty for an unknown service.</summary>
    string GetServiceName(long serviceIdentifier);

    /// <summary>The procedure's short name; empty when the service or the procedure is unknown.</summary>
    string GetRpcName(long serviceIdentifier, long rpcIdentifier);
}
