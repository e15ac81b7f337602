using System.Text.RegularExpressions;

namespace Brasswick.BadWordFilter;

/// <summary>The bad-word filter of this program, in the languages chosen for it.</summary>
public static class BrasswickBadWordFilter
{
    /// <summary>The languages that the filter can look for, by their English names.</summary>
    public static readonly IReadOnlyList<string> AllSupportedLanguages =
    [
        "Chinese", "Czech", "Danish", "Dutch", "English", "Finnish", "French", "German", "Greek", "Hungarian", "Italian", "Japanese", "Korean",
        "Norwegian", "Polish", "Portuguese", "Russian", "Spanish", "Swedish", "Thai", "Turkish", "Vietnamese", "Hindi",
    ];

    static volatile Lazy<WordFilter> filter = new(static () => new([]));

    public static void SetLanguage(string language) => SetLanguage([language]);

    /// <summary>Replaces the languages looked for.</summary>
    public static void SetLanguage(IEnumerable<string> languages) => filter = new(() => new(languages));

    public static bool Contains(string input) => filter.Value.Contains(input);

    /// <summary>Also true when the pattern, which may be empty, matches anywhere, whatever the case.</summary>
    public static bool Contains(string input, string additionalPatternsRegex) =>
        Contains(input) || additionalPatternsRegex != "" && Regex.IsMatch(input, additionalPatternsRegex, RegexOptions.IgnoreCase | RegexOptions.CultureInvariant);

    public static string Filter(string? input) => filter.Value.Mask(input ?? "");

    public static Task<string> AsyncFilter(string? input) => Task.Run(() => Filter(input));
}
