/// <summary>A text in all languages, under its key.</summary>
public sealed class SpecLocalize
{
    public string key = "";
    public string kr = "";
    public string en = "";
    public string cn_t = "";
    public string jp = "";
    public string de = "";
    public string ru = "";
    public string es = "";
    public string pt = "";
    public string fr = "";

    /// <summary>The text in one language; empty for none.</summary>
    public string In(LanguageManager.eLanguage language) => language switch
    {
        LanguageManager.eLanguage.en => en,
        LanguageManager.eLanguage.kr => kr,
        LanguageManager.eLanguage.cn_t => cn_t,
        LanguageManager.eLanguage.jp => jp,
        LanguageManager.eLanguage.de => de,
        LanguageManager.eLanguage.ru => ru,
        LanguageManager.eLanguage.es => es,
        LanguageManager.eLanguage.pt => pt,
        LanguageManager.eLanguage.fr => fr,
        _ => "",
    };
}
