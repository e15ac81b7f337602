using Brasswick.BadWordFilter;
using Design.Rules;
using Engine;
using Zanth.Pattern;
using Zanth.Utils;

/// <summary>The language of the player's texts, and the names a player may take in any of them.</summary>
public sealed class LanguageManager : Singleton<LanguageManager>, IManager
{
    const string LANGUAGE_KEY = "Language";

    public enum eLanguage
    {
        none = 0,
        en = 1,
        kr = 2,
        cn_t = 3,
        jp = 4,
        de = 5,
        ru = 6,
        es = 7,
        pt = 8,
        fr = 9,
    }

    readonly List<TextLocalizer> listEnabledTextLocalizer = [];
    readonly List<TextLocalizeInfo> listTextLocalizeInfo = [];

    /// <summary>Dispatched after all shown texts have changed their language.</summary>
    public Relay OnLanguageChanged { get; } = new();

    public eLanguage language { get; private set; } = eLanguage.en;
    public bool IsInitialized { get; private set; }

    public bool Initialize()
    {
        ManagerController.Inst.Add(this);
        InitLanguage();
        BrasswickBadWordFilter.SetLanguage($"{Device.Language}"); // the machine's, whichever one the game speaks
        return IsInitialized = true;
    }

    public void Dispose()
    {
        ManagerController.Inst.Remove(this);
        OnLanguageChanged.RemoveAll();
        IsInitialized = false;
    }

    public void ChangeLanguage(eLanguage languageToChange)
    {
        var name = languageToChange.ToEnumString();
        if (Preferences.Get(LANGUAGE_KEY, "") == name) return;
        Preferences.Set(LANGUAGE_KEY, name);
        InitLanguage();
        TextOrigins.RenewAll();
        foreach (var text in listEnabledTextLocalizer.Where(text => text).ToArray()) text.UpdateText();
        foreach (var binding in listTextLocalizeInfo.Where(binding => binding.txt).ToArray()) binding.LocalizeInfo();
        OnLanguageChanged.Dispatch();
    }

    /// <summary>Stores the language as it stands, after the preferences were deleted.</summary>
    public void KeepLanguage() => Preferences.Set(LANGUAGE_KEY, language.ToEnumString());

    public void AddTextLocalizer(TextLocalizer text)
    {
        if (!listEnabledTextLocalizer.Contains(text)) listEnabledTextLocalizer.Add(text);
    }

    public void RemoveTextLocalizer(TextLocalizer text) => listEnabledTextLocalizer.Remove(text);

    /// <summary>Binds a label; an earlier binding of it ends.</summary>
    public void AddTextLocalizeInfo(TextLocalizeInfo txtInfo)
    {
        RemoveTextLocalizeInfo(txtInfo.txt);
        listTextLocalizeInfo.Add(txtInfo);
    }

    /// <summary>Dead labels go too: one that was never shown does not report its end.</summary>
    public void RemoveTextLocalizeInfo(Label text) => listTextLocalizeInfo.RemoveAll(binding => !binding.txt || binding.txt == text);

    /// <summary>The text in the current language.</summary>
    public string ChooseLocalizeSpecLanguage(SpecLocalize spec) => spec.In(language);

    /// <summary>The number of the signed-in player, who alone may be called by it. The session sets where it comes from.</summary>
    public static Func<uint> UserId { get; set; } = () => 0;

    public static eNickNameValid IsValidNickName(string nickname) =>
        NicknameRules.Check(nickname, UserId(), name => IsContainBadWord(name, isAddAdditionalPattern: true));

    /// <param name="val">The text to search.</param>
    /// <param name="isAddAdditionalPattern">Whether the reserved words count as bad ones.</param>
    public static bool IsContainBadWord(string val, bool isAddAdditionalPattern) =>
        isAddAdditionalPattern ? BrasswickBadWordFilter.Contains(val, NicknameRules.ReservedWords) : BrasswickBadWordFilter.Contains(val);

    void InitLanguage()
    {
        if (!Preferences.Has(LANGUAGE_KEY)) Preferences.Set(LANGUAGE_KEY, ChooseBySystemLanguage().ToEnumString());
        if (MemberText.Find<eLanguage>(Preferences.Get(LANGUAGE_KEY, "")) is { } stored) language = stored;
    }

    static eLanguage ChooseBySystemLanguage() =>
        Device.Language == SystemLanguage.Korean ? eLanguage.kr : eLanguage.en;

    /// <summary>A label bound to a text key.</summary>
    /// <param name="txt">The label.</param>
    /// <param name="key">The key of its text.</param>
    /// <param name="color">For the marked parts of the text; none leaves the marks alone.</param>
    /// <param name="args">What goes into the placeholders.</param>
    public sealed class TextLocalizeInfo(Label txt, string key, Colour? color, object?[] args)
    {
        public Label txt { get; } = txt;

        public void LocalizeInfo()
        {
            if (!SpecDataManager.Inst.HasLocalizeKey(key)) txt.Text = key;
            else txt.Text = color is { } marked ? key.LocalizeColor(marked, args) : key.Localize(args);
        }
    }
}
