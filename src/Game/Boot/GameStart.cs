using Content.Props;
using Content.Sound;
using Dunnick.InGame;
using Engine;

/// <summary>Gets the program ready: what lasts as long as the process, and the way into the game or into one of its scenes.</summary>
public static class GameStart
{
    static bool isReady;

    /// <summary>Opens what is played instead of the lobby, from behind a closed cover.</summary>
    internal static Func<Task>? Opening { get; private set; }

    /// <summary>Starts the game as players do.</summary>
    /// <param name="stage">Goes straight into this one.</param>
    /// <param name="language">Null leaves the player's own choice.</param>
    /// <param name="opening">Opens something else to play, from behind a closed cover.</param>
    public static void Play(int? stage = null, LanguageManager.eLanguage? language = null, Func<Task>? opening = null)
    {
        Opening = stage is { } number ? () => StraightToStage.Open(number) : opening;
        PrepareProcess();
        Script.Restart = UniversalSceneHandler.GoToPreSplash;
        if (language is { } wanted) LanguageManager.Inst.ChangeLanguage(wanted);
        Scenes.Load("PreSplash" + SceneTemplateAttribute.Suffix);
    }

    /// <summary>True also when the tables can't be read: the start has more to say about that.</summary>
    public static bool HasStage(int number) => !LoadOwnData() || Facade.Spec.StageInfo.Get(number) != null;

    /// <summary>Everything that a scene needs which is opened by itself, without a player: tables, texts and the managers of the shell.</summary>
    /// <returns>False when the game's data can't be read.</returns>
    public static bool Prepare(LanguageManager.eLanguage? language = null)
    {
        PrepareProcess();
        if (!LoadOwnData()) return false;
        LanguageManager.Inst.Initialize();
        if (language is { } wanted) LanguageManager.Inst.ChangeLanguage(wanted);
        Typefaces.Choose();
        LanguageManager.Inst.OnLanguageChanged.Add(Typefaces.Choose);
        PersistentRoot.Make();
        foreach (var manager in (IManager[])[PopupManager.Inst, SoundManager.Inst, TutorialManager.Inst, FxManager.Inst, UIFxManager.Inst, ResourceManager.Inst])
            manager.Initialize();
        SplashManager.ApplyOptions();
        return true;
    }

    static void PrepareProcess()
    {
        if (isReady) return;
        isReady = true;
        R3.ObservableSystem.RegisterUnhandledExceptionHandler(error => Log.Exception(error));
        var workshop = new PropWorkshop(AppPaths.Cache);
        workshop.RemoveOld();
        PropTemplates.Register(workshop);
        StandIn.Translate = SpecDataManager.Inst.FromEnglish;
        Adverts.Film = AdvertClip.Play;
        Store.Sheet = StoreSheet.Ask;
        ResourceManager.PropTemplate = Facade.PropDB.GetProp;
        Surroundings.Show();
        Script.Switch("language", name => LanguageManager.Inst.ChangeLanguage(Enum.Parse<LanguageManager.eLanguage>(name)));
        if (Host.HasWindow) LoadSounds().RunAlone();
    }

    static async Task LoadSounds()
    {
        await foreach (var sound in new SoundBank(AppPaths.Cache).Load()) Audio.Add(sound);
    }

    /// <summary>The tables and texts that the program was shipped with.</summary>
    internal static bool LoadOwnData() => Use(SpecDataManager.Inst.LoadFromResource());

    /// <summary>Loads the tables and texts that the program was shipped with while a picture moves: reading them takes longer than a frame.</summary>
    internal static async Task LoadOwnDataAside()
    {
        _ = SpecDbStreamingLoader.Instance; // it is an object of the scene, which a worker may use and not make
        Use(await Background.Make(SpecDataManager.Inst.LoadFromResource));
    }

    static bool Use(bool isLoaded)
    {
        if (!isLoaded) return false;
        SpecDataManager.Inst.InitSpecData();
        SpecDataManager.Inst.InitLocalizeData(SpecDataResourceLoader.GetSpecLanguage() ?? "");
        return SpecDataManager.Inst.Initialize();
    }
}
