using Engine;
using KR315.gRPC.Velmo;

public sealed partial class PopupAccountRestore
{
    readonly OneAtATime answer = new();

    [Template("Popup/RestoreAccount/PopupLobbySetting_Delete")]
    static SceneObject Make()
    {
        var root = Build(out var popup);
        popup.popupType = ePopupType.ACCOUNT_RESTORE;
        popup.closeByEscapeType = ePopupEscapeType.BLOCK_ESCAPE;
        return root;
    }

    void OnClickRestore() => answer.Run(async () =>
    {
        if (!await GrpcManager.Instance.RestoreAndGoSplashAsync())
            PopupManager.ShowToast(GrpcManager.Instance.SignInFault.Localize()).RunAlone();
    });

    void OnClickCancel() => answer.Run(async () =>
    {
        await GrpcManager.Instance.LeaveDeletedAccount();
        Hide();
    });
}
