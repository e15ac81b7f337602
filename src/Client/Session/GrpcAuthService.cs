using Engine;
using Radu.Velmo.V1;
using AuthClient = Radu.Velmo.V1.AuthService.AuthServiceClient;

namespace Brasswick.gRPC;

/// <summary>Signs the user in. A known user plays on at once, on a local session, while the server is still being asked.</summary>
[GrpcService(typeof(AuthClient))]
public sealed class GrpcAuthService : GrpcAuthServiceCore, IShutdown
{
    readonly CompositeDisposable _disposables = new();
    GrpcLobbyService _grpcLobbyService = null!;
    AuthServiceRefresh? _authServiceRefresh;
    Task<SmartLoginResult>? _signIn;
    Task _authenticatingBehind = Task.CompletedTask;

    /// <summary>Counts sign-ins and logouts: an answer to an earlier one comes too late.</summary>
    int _attempt;

    public GrpcAuthService() =>
        MessageBroker.Default.Subscribe<MsgServerHealthCheckRecoveryDetected>(_ => SignInOnReturn().RunAlone()).AddTo(_disposables);

    protected internal override void SetOtherServices(IReadOnlyList<GrpcServiceBase> services) =>
        _grpcLobbyService = services.OfType<GrpcLobbyService>().Last();

    /// <summary>What a sign-in has tried, and what of it succeeded.</summary>
    [Flags]
    public enum SmartLoginResult
    {
        FlagTryAuthenticate = 1,
        FlagAuthenticateSuccess = 2,
        FlagTryCreate = 4,
        FlagCreateSuccess = 8,
        FlagCreateFail = 16,
        CannotAutoLogin = 0,
        AuthenticateFail = FlagTryAuthenticate,
        OnlyAuthenticateSuccess = FlagTryAuthenticate | FlagAuthenticateSuccess,
        AuthenticateSuccessAndCreateFail = OnlyAuthenticateSuccess | FlagTryCreate,
        AuthenticateSuccessAndCreateSuccess = AuthenticateSuccessAndCreateFail | FlagCreateSuccess,
        OnlyCreateSuccess = FlagTryCreate | FlagCreateSuccess,
        OnlyCreateFail = FlagTryCreate | FlagCreateFail,
        InvalidArgument = FlagCreateFail,
    }

    public AuthenticateData AuthenticateData => DataBundle.AuthenticateData;

    public bool CanAutoLogin => DataBundle.AuthLocalData.AuthDataListForAutoLogin.Count > 0;

    /// <summary>One of the accounts that this device signs in with.</summary>
    public AuthData? KnownAccount => DataBundle.AuthLocalData.AuthDataListForAutoLogin.FirstOrDefault();

    public bool IsLoggedIn(AuthPlatform authPlatform) => DataBundle.AuthLocalData.IsExist(authPlatform);

    internal bool IsServerSyncRequired() => DataBundle.AuthLocalData.IsServerSyncRequired();

    internal void SetServerSyncRequired(bool isRequired)
    {
        DataBundle.AuthLocalData.SetServerSyncRequired(isRequired);
        DataBundle.SaveAuthLocalData();
    }

    /// <summary>Signs in with the accounts known on this device. However many ask at once, the server is asked once.</summary>
    public Task<SmartLoginResult> SmartLoginAsync() =>
        _signIn is { IsCompleted: false } || (_signIn != null && !_authenticatingBehind.IsCompleted)
            ? _signIn
            : _signIn = SmartLoginAsync(AuthPlatform.Unspecified, "");

    /// <summary>Signs in and links the account given, or, when signed in already, only links it.</summary>
    public async Task<SmartLoginResult> SmartLoginAsync(AuthPlatform authPlatform, string authId)
    {
        var account = authPlatform == AuthPlatform.Unspecified || string.IsNullOrEmpty(authId)
            ? null
            : new AuthData { Platform = authPlatform, AuthId = authId };
        if (!ChannelController.Header.IsRealSession)
            return CanAutoLogin ? await SmartLoginExistUser(account) : await SmartLoginFirstLaunch(account);
        if (account == null) return SmartLoginResult.InvalidArgument;
        return await CreateAsync(account) ? SmartLoginResult.OnlyCreateSuccess : SmartLoginResult.OnlyCreateFail;
    }

    async Task<SmartLoginResult> SmartLoginExistUser(AuthData? account)
    {
        var request = new AuthenticateRequest { AuthPlatformList = { DataBundle.AuthLocalData.AuthDataListForAutoLogin } };
        var attempt = BeginAttempt();
        var response = IsServerSyncRequired() ? await AuthenticateDirectAsync(request) : FakeThenAuthenticate(request, attempt);
        if (attempt != _attempt) return SmartLoginResult.AuthenticateFail;
        if (account != null && response.Status?.Code == (uint)VelmoResponseStatus.AuthServiceIncludingNotRegisteredPlatform)
            return SmartLoginResult.InvalidArgument;
        if (!AfterAuthenticate(response, null)) return SmartLoginResult.AuthenticateFail;
        if (account == null) return SmartLoginResult.OnlyAuthenticateSuccess;
        return await CreateAsync(account)
            ? SmartLoginResult.AuthenticateSuccessAndCreateSuccess
            : SmartLoginResult.AuthenticateSuccessAndCreateFail;
    }

    async Task<SmartLoginResult> SmartLoginFirstLaunch(AuthData? account)
    {
        if (account == null) return SmartLoginResult.CannotAutoLogin;
        var attempt = BeginAttempt();
        var response = await AuthenticateDirectAsync(new AuthenticateRequest { AuthPlatformList = { account } });
        return attempt == _attempt && AfterAuthenticate(response, account)
            ? SmartLoginResult.OnlyAuthenticateSuccess
            : SmartLoginResult.AuthenticateFail;
    }

    /// <summary>A server that answers again may fall silent at the next call.</summary>
    async Task SignInOnReturn()
    {
        if (await SmartLoginAsync() == SmartLoginResult.AuthenticateFail) GoOnOffline();
    }

    /// <summary>Goes on with the local session until the server answers again. One that a later sign-in has got meanwhile stays.</summary>
    internal void GoOnOffline()
    {
        if (ChannelController.Header.IsRealSession) return;
        AuthenticateOffline();
        _grpcLobbyService.StartHealthCheck();
    }

    int BeginAttempt()
    {
        ChannelController.Header.SessionId = "";
        return ++_attempt;
    }

    Task<AuthenticateResponse> AuthenticateDirectAsync(AuthenticateRequest request) => DirectRequestCall<AuthenticateRequest, AuthenticateResponse>(
        ServiceClient!.AuthenticateAsync, request, AuthClient.MethodName_Authenticate, new BoolWrapper());

    /// <summary>Answers at once with the user as the device knows it, and asks the server behind the player's back.</summary>
    AuthenticateResponse FakeThenAuthenticate(AuthenticateRequest request, int attempt)
    {
        AuthenticateOffline();
        _authenticatingBehind = AuthenticateBehind();
        _authenticatingBehind.RunAlone();
        return new AuthenticateResponse
        {
            Status = ExceptionResponseUtility.GetResponseStatus(ResponseStatusExceptionType.FakeLoginSuccess),
            Data = new AuthenticateData { SessionId = GrpcConstants.FakeSessionId, Uid = AuthenticateData.Uid },
        };

        async Task AuthenticateBehind()
        {
            // The local sign-in comes first, however fast the server is.
            await Wait.NextFrame(ShutdownToken);
            var response = await AuthenticateDirectAsync(request);
            if (attempt != _attempt) return;
            AfterAuthenticate(response, null);
            // The server's return starts the next sign-in.
            if (!ChannelController.Header.IsRealSession) _grpcLobbyService.StartHealthCheck();
        }
    }

    bool AfterAuthenticate(AuthenticateResponse response, AuthData? account)
    {
        // Without a session nobody is signed in, whatever else the answer says: it may be another call's.
        if (response is { IsError: false, Data: { SessionId: not "" } data })
        {
            if (account != null) DataBundle.AuthLocalData.Add(account);
            ChannelController.Header.SessionId = data.SessionId;
            DataBundle.SetAuthenticateData(data);
            DataBundle.SaveAuthLocalData();
            if (!ChannelController.Header.IsRealSession)
            {
                MessageBroker.Default.Publish(new MsgFakeAuthenticateSuccess { AuthenticateData = data });
                return true;
            }
            (_authServiceRefresh ??= new AuthServiceRefresh(this)).Start();
            MessageBroker.Default.Publish(new MsgAuthenticateSuccess { AuthenticateData = data });
            return true;
        }
        if (ChannelController.Header.IsFakeSession) return true;
        ChannelController.Header.SessionId = "";
        return false;
    }

    async Task<bool> CreateAsync(AuthData account)
    {
        if (IsLoggedIn(account.Platform) || ChannelController.Header.IsFakeSession) return false;
        var response = await CreateAsync(new CreateRequest { Platform = account.Platform, AuthId = account.AuthId });
        if (response.IsError)
        {
            // The server's list tells what is linked after all.
            await ListAsync(saveToLocal: true);
            return false;
        }
        if (IsLoggedIn(account.Platform)) return true;
        DataBundle.AuthLocalData.Add(account);
        DataBundle.SaveAuthLocalData();
        return true;
    }

    /// <summary>The linked accounts; none without the server's session.</summary>
    public async Task<ListResponse?> ListAsync(bool saveToLocal)
    {
        if (!ChannelController.Header.IsRealSession) return null;
        var response = await ListAsync(new ListRequest());
        if (!saveToLocal || response.IsError) return response;
        DataBundle.AuthLocalData.ClearAndAddAll(response.ItemList);
        DataBundle.SaveAuthLocalData();
        return response;
    }

    public async Task<UnregisterResponse> UnregisterAsync()
    {
        var response = await UnregisterAsync(new UnregisterRequest());
        if (!response.IsError) LogoutData();
        return response;
    }

    public async Task<AuthDeleteResponse> DeleteAsync()
    {
        var response = await DeleteAsync(new AuthDeleteRequest());
        if (!response.IsError) LogoutData();
        return response;
    }

    public Task<RestoreResponse> RestoreAsync(AuthPlatform authPlatform, string authId) => DirectRequestCall<RestoreRequest, RestoreResponse>(
        ServiceClient!.RestoreAsync, new RestoreRequest { AuthPlatformList = { new AuthData { Platform = authPlatform, AuthId = authId } } },
        AuthClient.MethodName_Restore);

    public bool Logout() => TryLogout();

    public bool TryLogout()
    {
        if (!ChannelController.Header.IsRealSession) return false;
        LogoutData();
        return true;
    }

    public void ForceLogout() => LogoutData();

    /// <summary>Logs out in favour of this account: the next sign-in is with it. Whenever the program ends, the device knows one of the two.</summary>
    public void LogoutFor(AuthData account)
    {
        DataBundle.SetAuthenticateData(new AuthenticateData());
        DataBundle.AuthLocalData.ClearAndAddAll([account]);
        DataBundle.SaveAuthLocalData();
        EndSignIn();
    }

    internal void LogoutData()
    {
        DataBundle.Delete();
        DataBundle.LoadOrCreate();
        EndSignIn();
    }

    void EndSignIn()
    {
        BeginAttempt();
        _signIn = null;
        MessageBroker.Default.Publish(new MsgLogout());
    }

    /// <summary>Keeps the session. False when the server says that the player has gone on elsewhere; without its word he plays here.</summary>
    public async Task<bool> RefreshAsync()
    {
        if (!ChannelController.Header.IsRealSession) return true;
        var response = await DirectRequestCall<RefreshRequest, RefreshResponse>(
            ServiceClient!.RefreshAsync, new RefreshRequest(), AuthClient.MethodName_Refresh);
        return response.Status?.Code != (uint)VelmoResponseStatus.PlayerInventoryServiceInvalidError;
    }

    public void Shutdown(GrpcShutdown type)
    {
        _attempt++;
        if (type == GrpcShutdown.DeleteOfflineData) SetServerSyncRequired(true);
        _authServiceRefresh?.Stop();
        _authServiceRefresh = null;
        _disposables.Dispose();
    }
}
