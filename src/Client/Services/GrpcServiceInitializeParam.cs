namespace Brasswick.gRPC;

/// <summary>What every service client is given at the start.</summary>
/// <param name="ShutdownToken">Ends with the run.</param>
sealed record GrpcServiceInitializeParam(
    IGrpcChannelController GrpcChannelController,
    IGrpcQueueSystem GrpcQueueSystem,
    IDataBundle DataBundle,
    IGrpcResponseHandler GrpcResponseHandler,
    InventoryLedger InventoryLedger,
    CancellationToken ShutdownToken);
