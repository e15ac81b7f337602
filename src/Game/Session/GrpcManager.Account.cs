using Brasswick.gRPC;
using Brasswick.PlatformAuth;
using Engine;
using Radu.Velmo.V1;
using Zanth.Module;
using static Brasswick.gRPC.GrpcAuthService;

namespace KR315.gRPC.Velmo;

// Who the player is: the sign-in, linked accounts, and the ways out of an account.
public sealed partial class GrpcManager
{
    const string Deletion = "DeleteAccount", AccountTaken = "PlatformAlreadyBindUser";

    /// <summary>The account that the last sign-in came with.</summary>
    CachedAuthData? underWay;

    /// <summary>The account for the next sign-in, or one to be restored. It is in memory only.</summary>
    CachedAuthData? cachedAuthData;

    /// <summary>An account at a company, or a guest's. Without an id the ones that this device knows are meant.</summary>
    sealed record CachedAuthData(AuthPlatform AuthPlatform, string AuthId);

    public bool HasCachedAuthData => cachedAuthData != null;

    /// <summary>The last sign-in found its account in the hands of another player, and has asked what to do about it.</summary>
    public bool IsDuplicateLogin { get; set; }

    /// <summary>What the server has said against the last account; 0 when nothing.</summary>
    internal uint AccountRefusal { get; set; }

    /// <summary>How the company has ended the last sign-in.</summary>
    EnumSignResult companyAnswer;

    /// <summary>Why the last sign-in has failed, as the key of a text.</summary>
    public string SignInFault => (companyAnswer, AccountRefusal) switch
    {
        (EnumSignResult.FAIL, _) => "Login_Fail_Cancelled",
        (EnumSignResult.FAIL_NOT_FOUND_BROWSER, _) => "Login_Fail_NoBrowser",
        (_, 0) => "Velmo_Grpc_Unavailable",
        (_, (uint)AuthErrorCode.AuthInvalidAuthPlatform) => "Login_Fail_Taken",
        var (_, code) => ResponseStatusCode.GetMessageKey(code),
    };

    /// <summary>The last sign-in has ended in a question of its own.</summary>
    public bool HasAskedAboutAccount => IsDuplicateLogin || AccountRefusal == (uint)AuthErrorCode.AuthInactiveUser;

    /// <summary>The player can sign in with an account at this company.</summary>
    public bool IsLinked(AuthPlatform platform) => !IsShutdown && Auth.IsLoggedIn(platform);

    /// <summary>A guest on this device, and no account that would survive it.</summary>
    bool IsGuestOnly => Uid != 0 && Auth.IsLoggedIn(AuthPlatform.Guest)
        && !Auth.IsLoggedIn(AuthPlatform.Apple) && !Auth.IsLoggedIn(AuthPlatform.Google) && !Auth.IsLoggedIn(AuthPlatform.Facebook);

    /// <summary>Signs the player in, or links an account to the user who is signed in.</summary>
    /// <param name="authPlatform">Unspecified means the accounts that this device knows. When there are none, a new guest begins.</param>
    public override async Task<AuthenticateData?> Authenticate(AuthPlatform authPlatform)
    {
        (IsDuplicateLogin, companyAnswer, AccountRefusal) = (false, EnumSignResult.SUCCESS, 0);
        if (IsShutdown || !Lobby.IsVersionChecked) return null;
        if (TimeSystem.Inst.IsInitialized) TimeSystem.Inst.SetTimeScaleDefaultAll();

        if ((cachedAuthData ?? await PlatformLogin(authPlatform)) is not { } account) return null;
        var result = await SmartLogin(account);
        if (result == SmartLoginResult.CannotAutoLogin) return await Authenticate(AuthPlatform.Guest);
        if (!HasFailed(result))
        {
            // A new device has heard of one account only.
            if (Auth.AuthenticateData is { IsDeviceIdChanged: true, IsNewUser: false }) await Auth.ListAsync(saveToLocal: true);
            return Auth.AuthenticateData;
        }
        if (IsGuestOnly && AccountRefusal == (uint)AuthErrorCode.AuthInvalidAuthPlatform) await AskToSwitch(account);
        return null;
    }

    /// <summary>Whoever has no user yet can only wait for the server.</summary>
    async Task<SmartLoginResult> SmartLogin(CachedAuthData account)
    {
        underWay = account;
        var end = ShutdownCancellationToken;
        for (var delay = new RetryDelay(); ; await delay.Wait(end))
        {
            var result = account.AuthPlatform == AuthPlatform.Unspecified
                ? await Auth.SmartLoginAsync()
                : await Auth.SmartLoginAsync(account.AuthPlatform, account.AuthId);
            if (Uid != 0 || AccountRefusal != 0 || !HasFailed(result)) return result;
        }
    }

    static bool HasFailed(SmartLoginResult result) =>
        result == SmartLoginResult.InvalidArgument
        || (result.HasFlag(SmartLoginResult.FlagTryAuthenticate) && !result.HasFlag(SmartLoginResult.FlagAuthenticateSuccess))
        || (result.HasFlag(SmartLoginResult.FlagTryCreate) && !result.HasFlag(SmartLoginResult.FlagCreateSuccess));

    /// <summary>The account is another player's: a guest may become that player, and lose what is here.</summary>
    async Task AskToSwitch(CachedAuthData account)
    {
        IsDuplicateLogin = true;
        LogManager.ISSUE_CHECK(AccountTaken);
        Analyze.LogAndForget(AccountTaken, AnalyzeClientLogRequest.Types.LogLevel.Debug);
        await Ask(
            "DuplicateLogin_Title".Localize(), "DuplicateLogin_Desc".Localize(),
            ("Common_Yes".Localize(), Switch), ("Common_No".Localize(), CloseQuestion));

        // Without a connection the player would lose this account and not get the other.
        void Switch()
        {
            CloseQuestion();
            if (PopupManager.CheckNetwork()) PrepareAuthOterAndLogOut(account.AuthPlatform, account.AuthId);
        }
    }

    // ---- accounts at companies ------------------------------------------------------------------------------------------

    /// <summary>The account to sign in with; none when the company gave none.</summary>
    async Task<CachedAuthData?> PlatformLogin(AuthPlatform platform)
    {
        if (platform == AuthPlatform.Unspecified || Auth.IsLoggedIn(platform)) return new(platform, "");
        var id = platform == AuthPlatform.Guest ? Guid.NewGuid().ToString() : await PlatformAuthAsync(platform);
        return string.IsNullOrEmpty(id) ? null : new(platform, id);
    }

    async Task<string?> PlatformAuthAsync(AuthPlatform platform)
    {
        (companyAnswer, var user) = platform switch
        {
            AuthPlatform.Google => await BrasswickPlatformAuth.GoogleSignIn(),
            AuthPlatform.Apple => await BrasswickPlatformAuth.AppleSignin(),
            AuthPlatform.Facebook => await BrasswickPlatformAuth.FacebookSignin(),
            _ => (EnumSignResult.FAIL, null),
        };
        return user?.UserId;
    }

    void OnAuthentication(AuthenticateType type, AuthenticateData data) => ClearCachedAuthData().RunAlone();

    /// <summary>Forgets the kept account in the next frame: it serves one sign-in.</summary>
    public async Task ClearCachedAuthData()
    {
        if (!HasCachedAuthData) return;
        await Wait.NextFrame();
        cachedAuthData = null;
    }

    /// <summary>The server knows the account of the last sign-in as a deleted one: it can be restored.</summary>
    internal void KeepRefusedAccount() => cachedAuthData =
        underWay is { AuthId: not "" } ? underWay : Auth.KnownAccount is { } known ? new(known.Platform, known.AuthId) : null;

    // ---- out of an account ----------------------------------------------------------------------------------------------

    /// <summary>Leaves the player's account. With another one to go on with the game starts again, without it ends.</summary>
    public void PrepareAuthOterAndLogOut(AuthPlatform platform, string id)
    {
        Shutdown(GrpcShutdown.DeleteOfflineData);
        if (platform == AuthPlatform.Unspecified || id == "")
        {
            LogOutAndGoSplash();
            return;
        }
        Auth.LogoutFor(new() { Platform = platform, AuthId = id });
        RemoveLocalData();
        // The other account is the same person's, with the same ears and the same language.
        Facade.KeepSettings();
        LanguageManager.Inst.KeepLanguage();
        MoveToSplash();
    }

    /// <summary>Forgets the player on this device and ends the game.</summary>
    public void LogOutAndGoSplash()
    {
        Auth.ForceLogout();
        RemoveLocalData();
        Application.Quit();
    }

    public static void RemoveLocalData() => Preferences.DeleteAll();

    /// <summary>Gives the account up. On success the game ends.</summary>
    public async Task<bool> DeleteAccount()
    {
        if (TimeSystem.Inst.IsInitialized) TimeSystem.Inst.SetTimeScaleDefaultAll();
        LoadingManager.AddRequest(Deletion, eLoadingType.HARD_BLOCK);
        try
        {
            if ((await Auth.UnregisterAsync()).IsError) return false;
        }
        finally
        {
            LoadingManager.RemoveRequest(Deletion);
        }
        PrepareAuthOterAndLogOut(AuthPlatform.Unspecified, "");
        return true;
    }

    /// <summary>Brings back the deleted account of the last sign-in and starts the game again with it.</summary>
    public async Task<bool> RestoreAndGoSplashAsync()
    {
        AccountRefusal = 0;
        if (cachedAuthData is not { } account || (await Auth.RestoreAsync(account.AuthPlatform, account.AuthId)).IsError) return false;
        cachedAuthData = Auth.IsLoggedIn(account.AuthPlatform) ? null : account; // what this device knows signs in by itself
        MoveToSplash();
        return true;
    }

    /// <summary>The deleted account stays deleted. Who only tried to link it plays on; for the one whose it was the game ends.</summary>
    public async Task LeaveDeletedAccount()
    {
        bool isOwn = Uid == 0 || cachedAuthData is not { } refused || Auth.IsLoggedIn(refused.AuthPlatform);
        await ClearCachedAuthData();
        if (isOwn) LogOutAndGoSplash();
    }
}
