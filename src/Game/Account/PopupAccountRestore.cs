/*
 * Lets the player restore a deleted account or leave it, both through the same runner.
 */
using Engine;
using KR315.gRPC.Velmo;

public sealed partial class PopupAccountRestore
{
    readonly OneAtATime answer = new();

    void OnClickRestore() => answer.Run(async () =>
    {
        // A failed restore shows a toast without hiding the popup.
        if (!await GrpcManager.Instance.RestoreAndGoSplashAsync())
            PopupManager.ShowToast(GrpcManager.Instance.SignInFault.Localize()).RunAlone();
    });

    void OnClickCancel() => answer.Run(async () =>
    {
        await GrpcManager.Instance.LeaveDeletedAccount();
        Hide();
    });
}
