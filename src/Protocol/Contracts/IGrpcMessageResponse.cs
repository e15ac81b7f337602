using Radu.Velmo.V1;

namespace Brasswick.gRPC;

/// <summary>The output of a call.</summary>
public interface IGrpcMessageResponse : IGrpcMessage
{
    ResponseStatus? Status { get; set; }

    /// <summary>What the call did to the inventory. Where the protocol has no field for it, it stays on the client.</summary>
    BaseInventoryFlowData? InventoryFlow { get; set; }

    /// <summary>True for every code but 200, and without a status.</summary>
    bool IsError { get; }
}

/// <summary>A response that knows its own type.</summary>
public interface IGrpcMessageResponse<TResponse> : IGrpcMessageResponse, IGrpcMessageDeepCloneable<TResponse>
    where TResponse : IGrpcMessageResponse<TResponse>;
