using Brasswick.gRPC;
using Radu.Velmo.V1;

namespace Client.Tests;

/// <summary>A call that fails wherever it is touched.</summary>
sealed class BrokenItem : GrpcQueueItem
{
    public override Task<IGrpcMessageResponse> RequestUnaryCall() => throw new NotSupportedException();
    public override bool HasResponse() => throw new NotSupportedException();
    public override void SetResponseFromInventoryFlow(BaseInventoryFlowData flow) => throw new NotSupportedException();
    public override void SetErrorResponse(ResponseStatus? status) => throw new NotSupportedException();
    public override void SetQueueCancelResponse()
    {
    }
    public override void SetFailToConnectResponse(string? message)
    {
    }
    public override void SetResponse(IGrpcMessageResponse? response)
    {
    }
    public override ResponseStatus? GetResponseStatus() => null;
    public override BaseInventoryFlowData? GetInventoryFlow() => null;
    public override IGrpcMessageRequest GetRequestMessage() => throw new NotSupportedException();
    public override IGrpcMessageResponse? GetLocalServerResponseMessage() => null;
    public override string GetRpcName() => "";
    public override string GetRequestId() => "";
    public override long GetServiceIdentifier() => 0;
    public override long GetRpcIdentifier() => 0;
}
