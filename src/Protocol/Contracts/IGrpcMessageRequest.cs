namespace Brasswick.gRPC;

/// <summary>The input of a call.</summary>
public interface IGrpcMessageRequest : IGrpcMessage
{
    /// <summary>The call's own headers. They belong to the object, not to the message: never encoded, compared or cloned.</summary>
    GrpcAdditionalMetadata AdditionalMetadata { get; }

    /// <summary>Whether the call changes the inventory.</summary>
    bool HasResponseInventoryFlow();

    /// <summary>When the request was made, Unix seconds.</summary>
    long RequestTimestamp => AdditionalMetadata.SyncManifestTime;
}

/// <summary>A request that knows its own type.</summary>
public interface IGrpcMessageRequest<TRequest> : IGrpcMessageRequest, IGrpcMessageDeepCloneable<TRequest>
    where TRequest : IGrpcMessageRequest<TRequest>;

/// <summary>A request that knows its answer's type too.</summary>
public interface IGrpcMessageRequest<TRequest, TResponse> : IGrpcMessageRequest<TRequest>
    where TRequest : IGrpcMessageRequest<TRequest, TResponse>
    where TResponse : IGrpcMessageResponse<TResponse>;
