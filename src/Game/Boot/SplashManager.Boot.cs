using Engine;
using Zanth.Pattern;

/// <summary>
/// The boot: every start and every soft restart goes through these steps in this order, and the cart drives along with them. What goes wrong is
/// told, and can be tried again.
/// </summary>
public sealed partial class SplashManager
{
    enum StepState { Success, Stop }

    const int FramesToSettle = 10;

    [SceneTemplate("DN_Scenes/Splash")]
    static IEnumerable<SceneObject> Scene() => [Build(out _), new SceneObject("Handler") { new SplashSceneHandler() }];

    protected override void OnStart() => Init().RunAlone();

    async Task Init()
    {
        try
        {
            if (await Boot() == StepState.Success) await Enter();
            else await AskToRetry();
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Exception(error, "The game can't start");
            await AskToRetry();
        }
    }

    async Task<StepState> Boot()
    {
        await Wait.NextFrame(Life);
        Assets.Instantiate(PersistentRoot.Key + TemplateAttribute.Suffix);
        SettingInitialize();
        for (int i = 0; i < FramesToSettle; i++) await Wait.NextFrame(Life);
        LanguageManager.Inst.Initialize();
        LanguageManager.Inst.OnLanguageChanged.Add(Typefaces.Choose);
        PopupManager.Inst.Initialize();
        progress = .1f;

        if (await GrpcInitialize() == StepState.Stop) return StepState.Stop;
        progress = .6f;
        await Wait.NextFrame(Life);
        InitializeManagers();
        await Wait.NextFrame(Life);
        IsInitialized = true;
        ApplyOptions();
        progress = 1;
        return StepState.Success;
    }

    /// <summary>What holds for the whole program.</summary>
    static void SettingInitialize()
    {
        IsInitialized = IsCheckQuitStageFail = false;
        Application.TargetFrameRate = 60;
        Application.StaysAwake = true;
        SingletonBehaviour.IsLock = false;
        LoadingStartUnixSec = Time.Clock.UtcMilliseconds / 1000;
        Directory.CreateDirectory(Path.Combine(AppPaths.Data, "data"));
        Facade.InitSettings();
    }

    async Task<StepState> GrpcInitialize()
    {
        await Wait.NextFrame(Life);
        return GameStart.LoadOwnData() ? StepState.Success : StepState.Stop;
    }

    /// <summary>Later managers ask earlier ones.</summary>
    static void InitializeManagers()
    {
        SoundManager.Inst.Initialize();
        FxManager.Inst.Initialize();
        UIFxManager.Inst.Initialize();
        ResourceManager.Inst.Initialize();
        IsCheckQuitStageFail = true;
    }

    /// <summary>The options of the design tables that the engine has to know.</summary>
    internal static void ApplyOptions() => Physics.Gravity = new(0, -(float)SpecCall.Option(eOption.GRAVITY), 0);

    /// <summary>The cart drives off, and the game begins behind the cover.</summary>
    async Task Enter()
    {
        await Arrive();
        if (GameStart.Stage is not { } stage) UniversalSceneHandler.GoToLobby();
        else UniversalSceneHandler.Cover(Facade.ScreenFadeInOutLoading!, () => StraightToStage.Open(stage).RunAlone());
    }

    /// <summary>Nobody is left in front of a picture that has stopped moving.</summary>
    async Task AskToRetry()
    {
        var (title, text, retry) = SpecDataManager.Inst.IsInitialized
            ? ("NetworkError_Title".Localize(), "Velmo_Lobby_CheckVersionError".Localize(), "Velmo_Button_RetryOnce".Localize())
            : ("Sorry!", "The game's data could not be read. Please try again, or install the game anew.", "Try again");
        if (await PopupManager.Show(ePopupType.COMMON) is PopupCommon popup)
            popup.SetData(title, text, (true, retry, UniversalSceneHandler.GoToPreSplash), (false, "", null));
    }
}
