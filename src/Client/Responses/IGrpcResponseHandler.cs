using Grpc.Core;
using Radu.Velmo.V1;

namespace Brasswick.gRPC;

/// <summary>Decides what becomes of calls. Whoever asks waits for the answer.</summary>
public interface IGrpcResponseHandler
{
    Task OnHandleSuccessInternal(long serviceIdentifier, string methodName, uint timestamp);

    /// <summary>The server has refused a call. The callback is told what the queue does with it, exactly once.</summary>
    Task OnHandleServerExceptionInternal(
        ResponseStatus responseStatus, long serviceIdentifier, string methodName, InvocationSource invocationSource, Action<GrpcFailAction> callback);

    Task OnHandleClientExceptionInternal(ClientErrorCode errorCode);

    /// <summary>A queued call has failed on its way. The callback is told what the queue does with it, exactly once.</summary>
    Task OnHandleGrpcExceptionInternal(
        StatusCode statusCode, string? message, long serviceIdentifier, string methodName, InvocationSource invocationSource,
        bool hasInventoryFlow, Action<GrpcFailAction> callback);

    /// <summary>A call outside the queue has failed on its way. The flag is set when nobody else has to care.</summary>
    Task OnHandleGrpcExceptionDirect(
        StatusCode statusCode, string? message, long serviceIdentifier, string methodName, BoolWrapper? hasErrorHandled);

    /// <summary>A call that someone waits for was made without a network.</summary>
    Task OnHandleEnqueuePopup();
}
