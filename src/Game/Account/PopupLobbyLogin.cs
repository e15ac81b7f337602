using KR315.gRPC.Velmo;
using Radu.Velmo.V1;

public sealed partial class PopupLobbyLogin
{
    readonly OneAtATime sign = new();

    public override void Show()
    {
        base.Show();
        UpdateView();
    }

    void UpdateView()
    {
        var session = GrpcManager.Instance;
        btnGoogle.SetDone(session.IsLinked(AuthPlatform.Google));
        btnApple.SetDone(session.IsLinked(AuthPlatform.Apple));
        btnFacebook.SetDone(session.IsLinked(AuthPlatform.Facebook));
        btnApple.Active = SpecCall.Option(eOption.ENABLE_LOGIN_GOOGLE_APPLE) != 0;
        btnFacebook.Active = SpecCall.Option(eOption.ENABLE_LOGIN_GOOGLE_FACEBOOK) != 0;
    }

    void OnClickBtnGoogle() => SignIn(AuthPlatform.Google);
    void OnClickBtnApple() => SignIn(AuthPlatform.Apple);
    void OnClickBtnFacebook() => SignIn(AuthPlatform.Facebook);

    void SignIn(AuthPlatform platform) => sign.Run(async () =>
    {
        await AccountLink.With(platform);
        UpdateView();
    });
}
