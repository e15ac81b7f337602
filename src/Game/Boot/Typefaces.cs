using Engine;

/// <summary>The right letters for the player's language.</summary>
static class Typefaces
{
    static readonly Lazy<Font> chinese = new(() => Fonts.Load("NotoSansTC"));

    /// <summary>The Japanese letters of the usual typeface look foreign to Chinese readers.</summary>
    public static void Choose() => Fonts.First = LanguageManager.Inst.language == LanguageManager.eLanguage.cn_t ? chinese.Value : null;
}
