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
        bool isLinked = false;
        foreach (var (button, platform) in new[]
        {
            (btnGoogle, AuthPlatform.Google), (btnApple, AuthPlatform.Apple), (btnFacebook, AuthPlatform.Facebook),
        })
        {
            button.SetDone(session.IsLinked(platform));
            isLinked |= session.IsLinked(platform);
        }
        txtDesc.Text = (isLinked ? "Login_Desc_Done" : "Login_Desc").Localize();
        btnApple.Active = SpecCall.Option(eOption.ENABLE_LOGIN_GOOGLE_APPLE) != 0;
        btnFacebook.Active = SpecCall.Option(eOption.ENABLE_LOGIN_GOOGLE_FACEBOOK) != 0;
    }

    void OnClickBtnGoogle() => SignIn(AuthPlatform.Google);
    void OnClickBtnApple() => SignIn(AuthPlatform.Apple);
    void OnClickBtnFacebook() => SignIn(AuthPlatform.Facebook);

    void SignIn(AuthPlatform platform) => sign.Run(() => AccountLink.With(platform, UpdateView));
}
