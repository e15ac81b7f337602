namespace Brasswick.gRPC;

/// <summary>What a queued call consists of.</summary>
public readonly record struct GrpcQueueItemData<T>(
    T Request, IGrpcMessageResponse? LocalServerResponse, string RequestId, string RpcName, long ServiceIdentifier, long RpcIdentifier);
