using Grpc.Core;
using AuthClient = Radu.Velmo.V1.AuthService.AuthServiceClient;
using LobbyClient = Radu.Velmo.V1.LobbyService.LobbyServiceClient;

namespace Brasswick.gRPC;

// The calls that do not go through the queue. There is nothing to retry: it is about the session and the way on.
public abstract partial class GrpcResponseHandlerCore
{
    /// <summary>What a direct call is for.</summary>
    public enum DirectCallType
    {
        AuthProcessBeforeSession = 0,
        InventoryFlowProcess = 1,
        SpecProcess = 2,
        AuthRefreshProcess = 3,
        Other = 4,
    }

    async Task IGrpcResponseHandler.OnHandleGrpcExceptionDirect(
        StatusCode statusCode, string? message, long serviceIdentifier, string methodName, BoolWrapper? hasErrorHandled)
    {
        OnExceptionForLog("OnHandleGrpcExceptionDirect", FullName(serviceIdentifier, methodName), statusCode.ToString(), "");
        var type = GetDirectCallType(serviceIdentifier, methodName);
        switch (statusCode)
        {
            case StatusCode.InvalidArgument:
                hasErrorHandled?.Value = true;
                _grpcManager.ProcessQueueFailAction(GrpcFailAction.MoveToSplashAndRetry);
                break;
            case StatusCode.PermissionDenied:
                await HandleGrpcException_RestartWithPopup(statusCode, _grpcManager.ProcessQueueFailAction);
                break;
            case StatusCode.Unauthenticated when type == DirectCallType.InventoryFlowProcess:
                _grpcManager.ExpireSession();
                await SignInAgain();
                break;
            case StatusCode.Unauthenticated when type == DirectCallType.AuthRefreshProcess:
                await HandleGrpcException_RestartWithPopup(statusCode, _grpcManager.ProcessQueueFailAction);
                break;
            case StatusCode.Unauthenticated:
                break;
            default:
                if (type != DirectCallType.AuthProcessBeforeSession) break;
                var canPlayOffline = !_grpcManager.Auth.IsServerSyncRequired();
                if (canPlayOffline) _grpcManager.Auth.GoOnOffline();
                hasErrorHandled?.Value = canPlayOffline;
                break;
        }
    }

    DirectCallType GetDirectCallType(long serviceIdentifier, string methodName)
    {
        if (string.IsNullOrEmpty(methodName)) return DirectCallType.Other;
        if (serviceIdentifier == _grpcManager.Lobby.ServiceIdentifier && methodName == LobbyClient.MethodName_CheckVersion)
            return DirectCallType.AuthProcessBeforeSession;
        if (serviceIdentifier == _grpcManager.Auth.ServiceIdentifier)
            return methodName switch
            {
                _ when methodName == AuthClient.MethodName_Authenticate => DirectCallType.AuthProcessBeforeSession,
                _ when methodName == AuthClient.MethodName_Refresh => DirectCallType.AuthRefreshProcess,
                _ => DirectCallType.Other,
            };
        if (serviceIdentifier == _grpcManager.Spec.ServiceIdentifier) return DirectCallType.SpecProcess;
        return serviceIdentifier == _grpcManager.InventoryFlow.ServiceIdentifier ? DirectCallType.InventoryFlowProcess : DirectCallType.Other;
    }
}
