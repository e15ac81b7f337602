using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Brasswick.BadWordFilter;

/// <summary>Finds the bad words of some languages in a text. It never changes, so any thread may ask it.</summary>
public sealed partial class WordFilter
{
    /// <summary>Always searched, whatever the language.</summary>
    static readonly string[] DefaultSourceNames = ["english", "_global", "_emoji"];

    /// <summary>Languages written without spaces between the words: a bad word counts wherever it stands.</summary>
    static readonly string[] withoutSpaces = ["chinese", "japanese", "korean", "thai"];

    static readonly Dictionary<string, string> files = new()
    {
        ["chinese"] = "zh",
        ["czech"] = "cs",
        ["danish"] = "da",
        ["dutch"] = "nl",
        ["english"] = "en",
        ["finnish"] = "fi",
        ["french"] = "fr",
        ["german"] = "de",
        ["hindi"] = "hi",
        ["hungarian"] = "hu",
        ["italian"] = "it",
        ["japanese"] = "ja",
        ["korean"] = "ko",
        ["norwegian"] = "no",
        ["polish"] = "pl",
        ["portuguese"] = "pt",
        ["russian"] = "ru",
        ["spanish"] = "es",
        ["swedish"] = "sv",
        ["thai"] = "th",
        ["turkish"] = "tr",
    };

    /// <summary>What the files don't have.</summary>
    static readonly Dictionary<string, string[]> more = new()
    {
        ["_emoji"] = ["🖕"],
        ["_global"] = ["hitler", "nazi", "kkk"],
        ["greek"] = ["μαλάκας", "μαλάκα", "μαλακας", "μαλακα", "γαμώ", "γαμω", "γαμημένος", "πουτάνα", "πουτανα", "μουνί", "μουνι", "καριόλης", "αρχίδι", "malakas"],
        ["vietnamese"] = ["địt", "đụ", "lồn", "cặc", "buồi", "đĩ", "đéo", "địt mẹ", "đụ má", "vãi lồn", "vcl", "đmm"],
    };

    readonly string[] wholeWords;
    readonly string[] anywhere;

    /// <param name="languages">English names of languages; those without a list add nothing.</param>
    public WordFilter(IEnumerable<string> languages)
    {
        var sources = languages.Select(Source).Concat(DefaultSourceNames).Distinct().ToLookup(withoutSpaces.Contains);
        // Lists of the second kind name some words in Latin letters, which many a harmless name contains.
        var bySpaces = sources[true].SelectMany(Words).ToLookup(word => Ascii.IsValid(word));
        wholeWords = [.. sources[false].SelectMany(Words).Concat(bySpaces[true]).Distinct()];
        anywhere = [.. bySpaces[false].Distinct()];
    }

    public bool Contains(string text) => Find(text).Any();

    /// <summary>The text with its bad words and web addresses starred out.</summary>
    public string Mask(string text)
    {
        var signs = text.ToCharArray();
        foreach (var (start, length) in Find(text).Concat(WebAddress().Matches(text).Select(match => (match.Index, match.Length))))
            signs.AsSpan(start, length).Fill('*');
        return new string(signs);
    }

    IEnumerable<(int Start, int Length)> Find(string text) =>
        wholeWords.SelectMany(word => Places(text, word)
            .Where(start => !IsLetterAt(text, start - 1) && !IsLetterAt(text, start + word.Length))
            .Select(start => (start, word.Length)))
        .Concat(anywhere.SelectMany(word => Places(text, word).Select(start => (start, word.Length))));

    static IEnumerable<int> Places(string text, string word)
    {
        for (var at = text.IndexOf(word, StringComparison.OrdinalIgnoreCase); at >= 0; at = text.IndexOf(word, at + 1, StringComparison.OrdinalIgnoreCase))
            yield return at;
    }

    static bool IsLetterAt(string text, int position) => position >= 0 && position < text.Length && char.IsLetterOrDigit(text[position]);

    /// <summary>Systems also name the script or the written form: "Chinese (Traditional)", "Norwegian Bokmål".</summary>
    static string Source(string language) =>
        files.Keys.Concat(more.Keys).FirstOrDefault(known => language.StartsWith(known, StringComparison.OrdinalIgnoreCase)) ?? "";

    static IEnumerable<string> Words(string source)
    {
        if (more.TryGetValue(source, out string[]? words)) return words;
        if (!files.TryGetValue(source, out var file)) return [];
        using var list = typeof(WordFilter).Assembly.GetManifestResourceStream(file)!;
        return JsonSerializer.Deserialize<string[]>(list)!;
    }

    [GeneratedRegex(@"(https?://|www\.)\S+|\b[\w-]+(\.[\w-]+)*\.(com|net|org|io|gg|me|kr|jp|tw|de|ru|es|br|fr)\b\S*", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex WebAddress();
}
