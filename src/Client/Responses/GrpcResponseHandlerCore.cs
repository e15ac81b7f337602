using Engine;
using Grpc.Core;
using Radu.Velmo.V1;

namespace Brasswick.gRPC;

/// <summary>
/// Decides what becomes of failed calls: the framework's rules, which the game may override. Whatever happens in a decision, the
/// queue hears exactly one action of each.
/// </summary>
public abstract partial class GrpcResponseHandlerCore : IGrpcResponseHandler
{
    protected const string ButtonOk = "Velmo_Button_OK";
    protected const string ButtonRestart = "Velmo_Button_Restart";
    protected const string ButtonRetryOnce = "Velmo_Button_RetryOnce";

    readonly RetryDelay _retryDelay = new();
    bool _hasRetryDelayChanged;

    protected GrpcResponseHandlerCore()
    {
    }

    protected GrpcResponseHandlerCore(GrpcManagerBase grpcManager) => _grpcManager = grpcManager;

    protected GrpcManagerBase _grpcManager { get; private set; } = null!;

    /// <summary>Only the first manager counts.</summary>
    public void SetGrpcManager(GrpcManagerBase? grpcManager) => _grpcManager ??= grpcManager!;

    Task IGrpcResponseHandler.OnHandleSuccessInternal(long serviceIdentifier, string methodName, uint timestamp)
    {
        if (timestamp != 0) GrpcSyncManifestMetadata.GrpcDateTimeOffset?.SetTime(timestamp);
        OnHandleSuccess(serviceIdentifier, methodName, timestamp);
        SettleRetryDelay();
        return Task.CompletedTask;
    }

    Task IGrpcResponseHandler.OnHandleServerExceptionInternal(
        ResponseStatus responseStatus, long serviceIdentifier, string methodName, InvocationSource invocationSource, Action<GrpcFailAction> callback)
    {
        OnExceptionForLog("OnHandleServerExceptionInternal", FullName(serviceIdentifier, methodName),
            _grpcManager.ResponseStatusCode.GetMessageKey(responseStatus.Code), invocationSource.ToString());
        return Decide(callback, GrpcFailAction.Skip, mustNotBeLost: false,
            wrapper => HandleServerException(responseStatus, serviceIdentifier, methodName, invocationSource, wrapper));
    }

    Task IGrpcResponseHandler.OnHandleGrpcExceptionInternal(
        StatusCode statusCode, string? message, long serviceIdentifier, string methodName, InvocationSource invocationSource,
        bool hasInventoryFlow, Action<GrpcFailAction> callback)
    {
        OnExceptionForLog("OnHandleGrpcExceptionInternal", FullName(serviceIdentifier, methodName), statusCode.ToString(), invocationSource.ToString());
        return Decide(callback, GrpcFailAction.MoveToSplashAndRetry, mustNotBeLost: invocationSource != InvocationSource.Await,
            wrapper => OnHandleGrpcException(statusCode, message, serviceIdentifier, methodName, invocationSource, hasInventoryFlow, wrapper));
    }

    async Task IGrpcResponseHandler.OnHandleClientExceptionInternal(ClientErrorCode errorCode)
    {
        OnExceptionForLog("OnHandleClientExceptionInternal", "", errorCode.ToString(), "");
        await HandleClientException(errorCode);
        SettleRetryDelay();
    }

    async Task IGrpcResponseHandler.OnHandleEnqueuePopup() =>
        await _grpcManager.Popup.ShowMessage(GrpcStatusCodeToMessageKey(StatusCode.Unavailable), ButtonOk);

    /// <summary>Runs a decision. One that chooses nothing is answered for; one that breaks never costs a call that must not be lost.</summary>
    async Task Decide(Action<GrpcFailAction> callback, GrpcFailAction fallback, bool mustNotBeLost, Func<ActionWrapper, Task> decide)
    {
        using var wrapper = new ActionWrapper(callback);
        try
        {
            await decide(wrapper);
        }
        catch (Exception error)
        {
            Log.Exception(error);
            fallback = GrpcFailAction.Skip;
            if (mustNotBeLost && !wrapper.IsInvoked)
            {
                fallback = GrpcFailAction.Retry;
                await WaitNextRetryDelay();
            }
        }
        SettleRetryDelay();
        if (!wrapper.IsInvoked) wrapper.Invoke(fallback);
    }

    /// <summary>The game's word on a client error.</summary>
    protected virtual Task HandleClientException(ClientErrorCode errorCode)
    {
        switch (errorCode)
        {
            case ClientErrorCode.LocalResponseMismatch:
                _grpcManager.PlayerInventory.ReadAgainAsync().RunAlone(); // the queue waits for this answer, and the reading for the queue
                break;
            case ClientErrorCode.UpdateRequired:
                _grpcManager.Auth.SetServerSyncRequired(true);
                break;
        }
        return Task.CompletedTask;
    }

    protected abstract void OnHandleSuccess(long serviceIdentifier, string methodName, uint timestamp);

    /// <summary>Hears of every failure, for whoever keeps records.</summary>
    protected virtual void OnExceptionForLog(string exceptionType, string rpcMethodName, string errorMessage, string invocationSource)
    {
    }

    /// <summary>What becomes of a call that the server has refused.</summary>
    protected virtual async Task HandleServerException(
        ResponseStatus responseStatus, long serviceIdentifier, string methodName, InvocationSource invocationSource, ActionWrapper callbackWrapped)
    {
        switch (responseStatus.Code)
        {
            case GrpcConstants.ClientErrorCode:
            case (uint)VelmoResponseStatus.AuthServiceIncludingNotRegisteredPlatform:
            case (uint)VelmoResponseStatus.PlayerDataServiceNotFound:
            case (uint)VelmoResponseStatus.ShopServiceDuplicateOrderId:
                callbackWrapped.Invoke(GrpcFailAction.Skip);
                break;
            case (uint)VelmoResponseStatus.AuthServiceBanned:
            case (uint)VelmoResponseStatus.AuthServiceInactiveUser:
            case (uint)VelmoResponseStatus.AuthServiceNotFoundUser:
                _grpcManager.Auth.LogoutData();
                _grpcManager.ExpireSession();
                await HandleServerException_RestartWithPopup(responseStatus.Code, callbackWrapped);
                break;
            case (uint)VelmoResponseStatus.PlayerInventoryServiceInvalidError:
            case (uint)VelmoResponseStatus.UserInventoryServiceInvalidError:
                await HandleServerException_RestartWithPopup(responseStatus.Code, callbackWrapped);
                break;
            default:
                await HandleException_SkipWithPopup(_grpcManager.ResponseStatusCode.GetMessageKey(responseStatus.Code), callbackWrapped);
                break;
        }
    }

    /// <summary>
    /// What becomes of a queued call that has failed on its way. A stored call is known by its flag: most of them have a
    /// prediction, too.
    /// </summary>
    protected virtual async Task OnHandleGrpcException(
        StatusCode statusCode, string? message, long serviceIdentifier, string methodName, InvocationSource invocationSource,
        bool hasInventoryFlow, ActionWrapper callback)
    {
        var isStored = invocationSource.HasFlag(InvocationSource.FlagStorageSystem);
        var isPredicted = invocationSource == InvocationSource.LocalServer;
        var isAwaited = invocationSource == InvocationSource.Await;
        switch (statusCode)
        {
            case StatusCode.InvalidArgument:
                await HandleGrpcException_CancelOneAndRestartWithPopup(statusCode, callback);
                break;
            case StatusCode.PermissionDenied:
                await HandleGrpcException_RestartWithPopup(statusCode, callback.Invoke);
                break;
            case StatusCode.Unauthenticated when isPredicted:
                await HandleGrpcException_Unauthenticated_LocalServer(callback);
                break;
            case StatusCode.Unauthenticated when isAwaited:
                await HandleGrpcException_RestartWithPopup(statusCode, callback.Invoke);
                break;
            case StatusCode.Unauthenticated:
                // An old session is no reason to lose what was played: a new one sends it.
                _grpcManager.ExpireSession();
                callback.Invoke(GrpcFailAction.MoveToSplashAndRetry);
                break;
            // Whatever else may stand between game and server, the page of a hotel's network as well as a full disk: it passes.
            case var _ when isStored || isPredicted:
                await WaitNextRetryDelay();
                callback.Invoke(GrpcFailAction.Retry);
                break;
            case StatusCode.DeadlineExceeded or StatusCode.Unavailable when isAwaited:
                await HandleGrpcException_SkipOrRetryOnceWithPopup(statusCode, callback);
                break;
            case var _ when isAwaited:
                await HandleException_SkipWithPopup(GrpcStatusCodeToMessageKey(statusCode), callback);
                break;
        }
    }

    protected static string GrpcStatusCodeToMessageKey(StatusCode statusCode) => $"Velmo_Grpc_{statusCode}";

    /// <summary>The next pause in milliseconds. Pauses grow while one failure follows the other.</summary>
    protected int GetNextRetryDelay()
    {
        _hasRetryDelayChanged = true;
        return _retryDelay.Next();
    }

    protected void SetRetryDelayToZero() => _retryDelay.Reset();

    protected bool HasRetryDelayChanged()
    {
        var hasChanged = _hasRetryDelayChanged;
        _hasRetryDelayChanged = false;
        return hasChanged;
    }

    protected async Task HandleException_SkipWithPopup(string message, ActionWrapper callback)
    {
        if (await _grpcManager.Popup.ShowMessage(message, ButtonOk) == 0) callback.Invoke(GrpcFailAction.Skip);
    }

    /// <summary>Starts the game anew. The stored calls wait for its sign-in.</summary>
    protected async Task HandleGrpcException_RestartWithPopup(StatusCode statusCode, Action<GrpcFailAction> callback)
    {
        _grpcManager.ExpireSession();
        if (await _grpcManager.Popup.ShowMessage(GrpcStatusCodeToMessageKey(statusCode), ButtonRestart) == 0) callback(GrpcFailAction.MoveToSplashAndRetry);
    }

    protected async Task HandleGrpcException_CancelOneAndRestartWithPopup(StatusCode statusCode, ActionWrapper callback)
    {
        _grpcManager.ExpireSession();
        callback.Invoke(GrpcFailAction.Skip);
        if (await _grpcManager.Popup.ShowMessage(GrpcStatusCodeToMessageKey(statusCode), ButtonRestart) == 0)
            _grpcManager.ProcessQueueFailAction(GrpcFailAction.MoveToSplashAndRetry);
    }

    protected async Task HandleGrpcException_SkipOrRetryOnceWithPopup(StatusCode statusCode, ActionWrapper callback)
    {
        var answer = await _grpcManager.Popup.ShowMessage(GrpcStatusCodeToMessageKey(statusCode), ButtonOk, ButtonRetryOnce);
        if (answer is 0 or 1) callback.Invoke(answer == 0 ? GrpcFailAction.Skip : GrpcFailAction.Retry);
    }

    protected async Task HandleServerException_RestartWithPopup(uint code, ActionWrapper callback)
    {
        if (await _grpcManager.Popup.ShowMessage(_grpcManager.ResponseStatusCode.GetMessageKey(code), ButtonRestart) == 0)
            callback.Invoke(GrpcFailAction.CancelAllAndMoveToSplash);
    }

    async Task HandleGrpcException_Unauthenticated_LocalServer(ActionWrapper callback)
    {
        _grpcManager.ExpireSession();
        if (await SignInAgain()) await Wait.NextFrame();
        callback.Invoke(GrpcFailAction.Retry);
    }

    /// <summary>Without success, the game goes on with the local session.</summary>
    async Task<bool> SignInAgain()
    {
        var result = await _grpcManager.Auth.SmartLoginAsync();
        if (result.HasFlag(GrpcAuthService.SmartLoginResult.OnlyAuthenticateSuccess)) return true;
        _grpcManager.Auth.GoOnOffline();
        return false;
    }

    async Task WaitNextRetryDelay() => await Wait.RealSeconds(GetNextRetryDelay() / 1000f);

    void SettleRetryDelay()
    {
        if (!HasRetryDelayChanged()) SetRetryDelayToZero();
    }

    string FullName(long serviceIdentifier, string methodName) => $"{_grpcManager.GetServiceName(serviceIdentifier)}.{methodName}";
}
