using Content;
using Content.Props;
using Content.Sound;
using Engine;

/// <summary>Gets data, toys and sounds ready before the first scene.</summary>
public static class GameStart
{
    static readonly Lazy<Font> chinese = new(() => Fonts.Load("NotoSansTC"));

    /// <summary>False when the game's data can't be read; then nothing else has happened, and it can be tried again.</summary>
    /// <param name="language">Null leaves the player's own choice.</param>
    public static bool Prepare(LanguageManager.eLanguage? language = null)
    {
        if (!SpecDataManager.Inst.LoadFromResource()) return false;
        R3.ObservableSystem.RegisterUnhandledExceptionHandler(error => Log.Exception(error));
        SpecDataManager.Inst.InitSpecData();
        SpecDataManager.Inst.InitLocalizeData(SpecDataResourceLoader.GetSpecLanguage() ?? "");
        LanguageManager.Inst.Initialize();
        if (language is { } wanted) LanguageManager.Inst.ChangeLanguage(wanted);
        LanguageManager.Inst.OnLanguageChanged.Add(ChooseFonts);
        ChooseFonts();
        Physics.Gravity = new(0, -(float)SpecCall.Option(eOption.GRAVITY), 0);

        var workshop = new PropWorkshop(AppPaths.Cache);
        workshop.RemoveOldEditions();
        PropTemplates.Register(workshop);
        Assets.Instantiate(PersistentRoot.Key + TemplateAttribute.Suffix);
        PopupManager.Inst.Initialize();
        SoundManager.Inst.Initialize();
        if (Host.HasWindow) LoadSounds().RunAlone();
        return true;
    }

    /// <summary>The Japanese letters of the usual typeface look foreign to Chinese readers.</summary>
    static void ChooseFonts() => Fonts.First = LanguageManager.Inst.language == LanguageManager.eLanguage.cn_t ? chinese.Value : null;

    static async Task LoadSounds()
    {
        await foreach (var sound in new SoundBank(AppPaths.Cache).Load()) Audio.Add(sound);
    }
}
