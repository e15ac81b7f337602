using Brasswick.Analytics;
using Brasswick.Auth;
using Brasswick.gRPC;
using Content.Icons;
using Engine;
using KR315.gRPC.Velmo;
using Radu.Velmo.V1;
using Vov;
using Zanth.Module;
using Zanth.Pattern;

/// <summary>
/// The boot: every start and every soft restart goes through these steps in this order, and the cart drives along with them. What goes wrong is
/// told, and can be tried again.
/// </summary>
public sealed partial class SplashManager
{
    enum StepState { Success, Stop }

    const int FramesToSettle = 10;

    /// <summary>Seconds that a server may take to let the player in. Then the game goes on without it.</summary>
    const float Patience = 10;

    static GrpcManager Session => GrpcManager.Instance;

    [SceneTemplate("DN_Scenes/Splash")]
    static IEnumerable<SceneObject> Scene() => [Build(out _), new SceneObject("Handler") { new SplashSceneHandler() }];

    protected override void OnStart() => Init().RunAlone();

    async Task Init()
    {
        try
        {
            if (await Boot() == StepState.Success)
            {
                await Enter();
                return;
            }
        }
        catch (Exception error) when (error is not OperationCanceledException) { Log.Exception(error, "The game can't start"); }
        // A restart on the way has ended this boot: the next one has begun.
        if (IsRunning) await AskToRetry();
    }

    async Task<StepState> Boot()
    {
        Advance(0, until: .15f);
        await Wait.NextFrame(Life);
        PDManager.Prepare().RunAlone();
        PersistentRoot.Make();
        SettingInitialize();
        // After a restart there are no texts yet, and the first thing to say may be that no server answers. They are read while the picture settles.
        var ownData = SpecDataManager.Inst.IsInitialized ? Task.CompletedTask : GameStart.LoadOwnDataAside();
        for (int i = 0; i < FramesToSettle; i++) await Wait.NextFrame(Life);
        LanguageManager.Inst.Initialize();
        LanguageManager.Inst.OnLanguageChanged.Add(Typefaces.Choose);
        PopupManager.Inst.Initialize();
        await ownData;
        Advance(.15f, until: .7f);

        if (await GrpcInitialize() == StepState.Stop) return StepState.Stop;
        Advance(.6f, until: .8f);
        if (await DataInitialization() == StepState.Stop) return StepState.Stop;
        Advance(.8f, until: 1);
        Facade.stage = PDManager.Data.Stage.NextStage;
        InitializeManagers();
        await Wait.NextFrame(Life);
        IsInitialized = true;
        ApplyOptions();
        await CheckQuitStageFail();
        PDManager.Data.Info.CheckSendRetentionEvent();
        return StepState.Success;
    }

    /// <summary>What holds for the whole program.</summary>
    static void SettingInitialize()
    {
        LoadingStartUnixSec = Time.Clock.UtcMilliseconds / 1000;
        LogManager.loading_progress(0);
        IsInitialized = IsCheckQuitStageFail = false;
        Application.TargetFrameRate = 60;
        Application.StaysAwake = true;
        SingletonBehaviour.IsLock = false;
        Directory.CreateDirectory(Path.Combine(AppPaths.Data, "data"));
        Facade.InitSettings();
        SocialNetwork.Name = $"{AuthPlatform.Facebook}";
        SocialNetwork.Initialize().RunAlone();
        LogManager.loading_progress(1);
    }

    /// <summary>Signs the player in; design tables, texts and the inventory come with that.</summary>
    async Task<StepState> GrpcInitialize()
    {
        await Wait.Until(() => GrpcManager.Address.IsCompleted, Life); // of several starts in a row only the last takes the session
        Session.Shutdown(GrpcShutdown.Normal);
        if (!await Session.InitializeAsync()) return StepState.Stop;
        BwzAuth.SetUID(GrpcManager.Uid);
        BwzEvent.SetUID(GrpcManager.Uid);
        LogManager.SetFirebaseSetUserID($"{GrpcManager.Uid}");
        LogManager.progress(0, GrpcManager.IsNewUser);
        await Wait.NextFrame(Life);
        return StepState.Success;
    }

    /// <summary>Loads the player's records and compares them with the server's.</summary>
    async Task<StepState> DataInitialization()
    {
        await WaitForServer();
        if (!PDManager.Inst.SetPlayerData()) return StepState.Stop;
        LogManager.loading_progress(8);
        var player = PDManager.Data;
        await player.Stage.SyncServerStage();
        player.Info.SyncServerProfileIdx().RunAlone(); // nobody has to wait for a picture
        FacebookPictureManager.Inst.GetMyProfileFromServer(canRetry: true).RunAlone();
        player.Info.ResetFirstSessionAdData();
        LogManager.loading_progress(9);
        Facade.IsApplyFirstSessionDynamic = Facade.FirstSessionSec != 0
            && TimeSystem.Inst.CurrentUnixTimestamp >= Facade.FirstSessionSec + (long)SpecCall.Option(eOption.SESSION_DYNAMIC_INTERVAL_SEC);
        player.Info.AddTotalSessionCount();
        player.Stage.ResetFailStackCountThisSession();
        await Wait.NextFrame(Life);
        return StepState.Success;
    }

    /// <summary>
    /// With a network, the game begins with the server's own session. A server that does not answer keeps nobody out, unless both sides have to
    /// compare first what the player owns.
    /// </summary>
    async Task WaitForServer()
    {
        while (true)
        {
            double end = Time.Real + Patience;
            await Wait.Until(() => !IsWaiting() || Time.Real >= end, Life);
            if (!IsWaiting() || !Session.IsServerSyncRequired) return;
            await PopupManager.ShowNetworkErrorPopup("NetworkError_Desc".Localize(), (int)Grpc.Core.StatusCode.Unavailable);
            await Session.Authenticate(AuthPlatform.Unspecified);
        }

        static bool IsWaiting() => Session is { IsFakeSession: true, StartsAlone: false } && NetworkUtility.IsConnected();
    }

    /// <summary>Later managers ask earlier ones, so the order stays.</summary>
    static void InitializeManagers()
    {
        AppsflyerManager.AppsflyerInit();
        SoundManager.Inst.Initialize();
        TutorialManager.Inst.Initialize(); // ends before the pools that it takes things from
        FxManager.Inst.Initialize();
        UIFxManager.Inst.Initialize();
        PDManager.Inst.Initialize();
        ResourceManager.Inst.Initialize();
        ItemSystem.Inst.Initialize();
        TimeContentManager.Inst.Initialize();
        DynamicBalanceManager.Inst.Initialize();
        RedDotManager.Inst.Initialize();
        ShopManager.Inst.Initialize();
        LogManager.loading_progress(10);
        LogManager.LOGIN();
        PDManager.Data.Info.SetLastLogInAppEventSendTimeSec();
        LiveEvents.Initialize();
        ContentResetManager.Inst.Initialize();
        LogManager.loading_progress(11);
        AdNetworkManager.AdNetworkInit();
        LogManager.loading_progress(12);
        LogManager.loading_progress(13);
    }

    /// <summary>The options of the design tables that the engine has to know.</summary>
    internal static void ApplyOptions() => Physics.Gravity = new(0, -(float)SpecCall.Option(eOption.GRAVITY), 0);

    /// <summary>The cart drives off, and the game begins behind the cover.</summary>
    async Task Enter()
    {
        await Arrive();
        if (GameStart.Opening is not { } open) UniversalSceneHandler.GoToLobby();
        else UniversalSceneHandler.Cover(Facade.ScreenFadeInOutLoading!, () => open().RunAlone());
    }

    /// <summary>Nobody is left in front of a picture that has stopped moving.</summary>
    async Task AskToRetry()
    {
        var (title, text, retry) = SpecDataManager.Inst.IsInitialized
            ? (OwnServer.Fault is { } fault ? ("Notice_Title".Localize(), fault.Localize(), "Velmo_Button_RetryOnce".Localize())
                : ("NetworkError_Title".Localize(), "Velmo_Lobby_CheckVersionError".Localize(), "Velmo_Button_RetryOnce".Localize()))
            : ("Sorry!", "The game's data could not be read. Please try again, or install the game anew.", "Try again");
        if (await PopupManager.Show<PopupCommon>() is not { } popup) return;
        popup.SetData(title, text, (true, retry, UniversalSceneHandler.GoToPreSplash), (false, "", null));
        popup.ShowPicture(Emblems.Oops);
    }
}
