/*
 * Sends a call straight over the channel and turns a failed sending into a response with an error
 * status. ExecuteAsync first checks the connection and reports the outcome to the response
 * handler, whereas ExecuteWithoutHandlerAsync does neither. Both go through Send, which prepares
 * the header shared through the channel controller.
 */
using Engine;
using Grpc.Core;
using Radu.Velmo.V1;

namespace Brasswick.gRPC;

/// <summary>Sends the calls that must not wait in the queue. They are never stored and never sent again.</summary>
public sealed class GrpcDirectCallExecutor(IGrpcChannelController channelController, IGrpcResponseHandler responseHandler, long serviceIdentifier)
{
    public async Task<TResponse> ExecuteAsync<TRequest, TResponse>(
        GrpcServiceBase.AsyncUnaryCallDelegate<TRequest, TResponse> call, TRequest request, string methodName, BoolWrapper? hasErrorHandled)
        where TRequest : class, IGrpcMessageRequest
        where TResponse : class, IGrpcMessageResponse, new()
    {
        // Without a connection the handler is not told; the caller just gets the client's Unknown
        // response.
        if (!NetworkUtility.IsConnected()) return Unknown<TResponse>();
        TResponse? response;
        try
        {
            response = await Send(call, request);
            // Thrown inside the try so that a missing status takes the same path as a failed call.
            // The code below may then rely on Status. A null response passes this test and is
            // dealt with after the try.
            if (response is { Status: null }) throw new InvalidDataException("The server's answer has no status.");
        }
        catch (Exception error)
        {
            // Anything but an RpcException counts as Unknown, so the handler hears of it too. Only
            // an RpcException that carries OK skips the handler.
            var statusCode = (error as RpcException)?.StatusCode ?? StatusCode.Unknown;
            if (statusCode != StatusCode.OK)
                await responseHandler.OnHandleGrpcExceptionDirect(statusCode, error.Message, serviceIdentifier, methodName, hasErrorHandled);
            // The handler may have decided to play on without the server.
            return methodName == AuthService.AuthServiceClient.MethodName_Authenticate && channelController.Header.IsFakeSession
                ? ExceptionResponseUtility.GetResponse<TResponse>(ResponseStatusExceptionType.FakeLoginSuccess)
                : Failed<TResponse>(error);
        }
        if (response == null) return Unknown<TResponse>();
        try
        {
            // The handler is awaited before the caller gets the response, so its work is done by
            // then.
            if (response.IsError)
                await responseHandler.OnHandleServerExceptionInternal(
                    response.Status!, serviceIdentifier, methodName, InvocationSource.Internal, GrpcServiceBase.GetProcessNothing());
            else
                await responseHandler.OnHandleSuccessInternal(serviceIdentifier, methodName, response.Status!.Timestamp);
        }
        catch (Exception error)
        {
            // The server has answered, whatever the game makes of it.
            Log.Exception(error, methodName);
        }
        return response;
    }

    /// <summary>
    /// An answer without a status is returned as it is, since nothing here reads it.
    /// </summary>
    public async Task<TResponse> ExecuteWithoutHandlerAsync<TRequest, TResponse>(
        GrpcServiceBase.AsyncUnaryCallDelegate<TRequest, TResponse> call, TRequest request)
        where TRequest : class, IGrpcMessageRequest
        where TResponse : class, IGrpcMessageResponse, new()
    {
        try
        {
            return await Send(call, request) ?? Unknown<TResponse>();
        }
        catch (Exception error)
        {
            return Failed<TResponse>(error);
        }
    }

    async Task<TResponse?> Send<TRequest, TResponse>(GrpcServiceBase.AsyncUnaryCallDelegate<TRequest, TResponse> call, TRequest request)
        where TRequest : class, IGrpcMessageRequest
    {
        // Cleared before the call options are made, so that an id left in the shared header does
        // not stay there for this call.
        channelController.Header.RequestId = null;
        return await call(request, channelController.GetCallOptions(request));
    }

    static TResponse Unknown<TResponse>() where TResponse : class, IGrpcMessageResponse, new() =>
        ExceptionResponseUtility.GetResponse<TResponse>(ResponseStatusExceptionType.Unknown);

    /// <summary>
    /// An RpcException keeps its code and message, for example Unavailable stays Unavailable. The
    /// InvalidDataException for a missing status becomes Unknown, with the full error text as its
    /// message.
    /// </summary>
    static TResponse Failed<TResponse>(Exception error) where TResponse : class, IGrpcMessageResponse, new() => error is RpcException transport
        ? ExceptionResponseUtility.GetGrpcExceptionResponse<TResponse>(transport.StatusCode, transport.Message)
        : ExceptionResponseUtility.GetGrpcExceptionResponse<TResponse>(StatusCode.Unknown, error.ToString());
}
