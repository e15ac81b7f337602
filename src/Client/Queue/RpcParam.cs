namespace Brasswick.gRPC;

/// <summary>A call as the offline store knows it: the request's type is found out later.</summary>
public record struct RpcParam(
    IGrpcMessageRequest Request, IGrpcMessageResponse? LocalServerResponse, string? RequestId, bool IsDirtyReady, InvocationSource InvocationSource)
{
    public InvocationSource InvocationSource { get; set; } = WithPrediction(InvocationSource, LocalServerResponse);

    /// <summary>A source says that there is a prediction when there is one.</summary>
    internal static InvocationSource WithPrediction(InvocationSource source, IGrpcMessageResponse? localServerResponse) =>
        localServerResponse == null ? source & ~InvocationSource.FlagLocalServer : source | InvocationSource.FlagLocalServer;
}
