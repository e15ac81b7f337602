using KR315.gRPC.Velmo;
using Radu.Velmo.V1;

public sealed partial class PopupLobbyLoginResult
{
    Action? onRetry;

    /// <summary>Fills the popup after it was shown.</summary>
    public void SetData(bool isSuccess, AuthPlatform platform, Action? onRetry)
    {
        this.onRetry = onRetry;
        (goSuccess.Active, goFail.Active) = (isSuccess, !isSuccess);
        (goSuccessGoogle.Active, goFailGoogle.Active) = (platform == AuthPlatform.Google, platform == AuthPlatform.Google);
        (goSuccessApple.Active, goFailApple.Active) = (platform == AuthPlatform.Apple, platform == AuthPlatform.Apple);
        (goSuccessFacebook.Active, goFailFacebook.Active) = (platform == AuthPlatform.Facebook, platform == AuthPlatform.Facebook);
        if (!isSuccess) txtReason.Text = GrpcManager.Instance.SignInFault.Localize();
    }

    void OnClickRetry()
    {
        Hide();
        onRetry?.Invoke();
    }
}
