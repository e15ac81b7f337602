using Engine;

namespace Brasswick.Analytics.Util;

/// <summary>The device's language by its short code.</summary>
static class LanguageHelper
{
    /// <summary>In the order of <see cref="SystemLanguage"/>. Hindi counts as English.</summary>
    static readonly string[] codes =
    [
        "af", "ar", "eu", "be", "bg", "ca", "zh", "cs", "da", "nl", "en", "et", "fo", "fi", "fr", "de", "el", "he", "hu", "is", "id", "it", "ja", "ko",
        "lv", "lt", "no", "pl", "pt", "ro", "ru", "sh", "sk", "sl", "es", "sv", "th", "tr", "uk", "vi", "zh-cn", "zh-tw", "en", "zz",
    ];

    public static string LanguageTo2LetterISOCode() => codes[(int)Device.Language];
}
