using Brasswick.gRPC;
using Engine;
using Radu.Velmo.V1;

namespace KR315.gRPC.Velmo;

/// <summary>What becomes of a call that went wrong. What the player sees wrongly is read again; nothing is asked.</summary>
public sealed class GrpcResponseHandler(GrpcManager manager) : GrpcResponseHandlerCore(manager)
{
    /// <summary>Seconds. On a full disk nearly everything fails.</summary>
    const double WarningInterval = 60;

    static readonly string claim = SeasonEventService.SeasonEventServiceClient.MethodName_RewardMilestone;

    double nextWarning;

    protected override async Task HandleServerException(
        ResponseStatus responseStatus, long serviceIdentifier, string methodName, InvocationSource invocationSource, ActionWrapper callbackWrapped)
    {
        if (serviceIdentifier == manager.Auth.ServiceIdentifier) manager.AccountRefusal = responseStatus.Code;
        if (serviceIdentifier == manager.SeasonEvent.ServiceIdentifier && methodName == claim) GrpcSeasonEventService.TellRefusal();
        switch ((VelmoResponseStatus)responseStatus.Code)
        {
            case VelmoResponseStatus.AuthServiceInactiveUser:
                manager.KeepRefusedAccount();
                callbackWrapped.Invoke(GrpcFailAction.Skip);
                await PopupManager.Show(ePopupType.ACCOUNT_RESTORE); // other calls don't wait for the answer
                break;
            case VelmoResponseStatus.PlayerServiceAlreadyDeleted:
                GrpcManager.RemoveLocalData();
                callbackWrapped.Invoke(GrpcFailAction.CancelAllAndMoveToSplash);
                break;
            // Another device has gone on with this player. Whoever sits here says who plays: by themselves the two would throw each other out in turns.
            case VelmoResponseStatus.PlayerInventoryServiceInvalidError:
                callbackWrapped.Invoke(GrpcFailAction.Skip);
                if (PopupManager.IsOpened(ePopupType.COMMON)) break; // whatever else was played here is refused as well
                await GrpcManager.Ask(
                    "Notice_Title".Localize(), manager.ResponseStatusCode.GetMessageKey(responseStatus.Code).Localize(),
                    (ButtonRestart.Localize(), manager.MoveToSplash), null);
                break;
            // The window that asks for a nickname says so itself.
            case VelmoResponseStatus.PlayerServiceNicknameNotChanged or VelmoResponseStatus.PlayerServiceNicknameAlreadyExist:
                callbackWrapped.Invoke(GrpcFailAction.Skip);
                break;
            default:
                await base.HandleServerException(responseStatus, serviceIdentifier, methodName, invocationSource, callbackWrapped);
                break;
        }
    }

    protected override Task HandleClientException(ClientErrorCode errorCode)
    {
        if (errorCode == ClientErrorCode.DiskFull && AppPaths.IsFull && Time.Real >= nextWarning && SpecDataManager.Inst.IsInitialized)
        {
            nextWarning = Time.Real + WarningInterval;
            PopupManager.ShowToast("Toast_DiskFull".Localize()).RunAlone();
        }
        if (errorCode is not (ClientErrorCode.DiskFull or ClientErrorCode.UpdateRequired)) manager.PlayerInventoryListAllAsync(true).RunAlone();
        return Task.CompletedTask;
    }

    protected override void OnHandleSuccess(long serviceIdentifier, string methodName, uint timestamp)
    {
    }
}
