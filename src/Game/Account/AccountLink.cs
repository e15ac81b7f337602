using Engine;
using KR315.gRPC.Velmo;
using Radu.Velmo.V1;

/// <summary>Links the player's account with one at a company, and tells how that went.</summary>
static class AccountLink
{
    const string Waiting = "AccountLink";

    static GrpcManager Session => GrpcManager.Instance;

    /// <param name="linked">Called as soon as the account is linked, also when that takes another try.</param>
    public static async Task With(AuthPlatform platform, Action linked)
    {
        if (!PopupManager.CheckNetwork() || Session.IsLinked(platform)) return;
        bool isLinked = await Link(platform);
        if (isLinked) linked();
        // A taken account and a deleted one have their own questions.
        if (isLinked || !Session.HasAskedAboutAccount) await ShowResult(isLinked, platform, linked);
    }

    static async Task<bool> Link(AuthPlatform platform)
    {
        LoadingManager.AddRequest(Waiting, eLoadingType.SOFT_WAIT_BLOCK);
        try
        {
            if (await Session.Authenticate(platform) == null) return false;
            if (platform == AuthPlatform.Facebook) await WearPicture();
            return true;
        }
        finally { LoadingManager.RemoveRequest(Waiting); }
    }

    /// <summary>Whoever comes from the social network looks here as there.</summary>
    static async Task WearPicture()
    {
        await FacebookPictureManager.Inst.UploadMyProfileToServer();
        PDManager.Data.Info.SetAvatarId(Facade.FACEBOOK_PROFILE_AVATAR_ID);
        PDManager.SaveImmediately();
        PDManager.Data.Info.SyncServerProfileIdx().RunAlone();
    }

    static async Task ShowResult(bool isSuccess, AuthPlatform platform, Action linked)
    {
        if (await PopupManager.Show<PopupLobbyLoginResult>() is { } result)
            result.SetData(isSuccess, platform, () => With(platform, linked).RunAlone());
    }
}
