namespace Engine;

/// <summary>Where a line of text may end.</summary>
static class LineBreaks
{
    const string Closing = "、。，．！？：；）」』】〉》", Opening = "（「『【〈《", Small = "ー々ぁぃぅぇぉっゃゅょァィゥェォッャュョ…";

    /// <summary>What French and others write behind a space, though it belongs to the word before.</summary>
    const string Trailing = "!?:;»—–…";

    /// <summary>The places where lines should end. Japanese has no spaces, but torn words are as hard to read there as elsewhere.</summary>
    public static List<int> In(List<Letter> text) => text.Exists(letter => IsHiragana(letter.Code)) ? Find(text, EndsPhrase) : Between(text);

    /// <summary>The places where they may end when need be.</summary>
    public static List<int> Between(List<Letter> text) => Find(text, MayEnd);

    public static bool EndsSentence(int letter) => Has(".!?。！？", letter);

    static List<int> Find(List<Letter> text, Func<List<Letter>, int, bool> mayEnd) =>
        [0, .. Enumerable.Range(1, text.Count - 1).Where(at => mayEnd(text, at)), text.Count];

    /// <summary>Whether a line may end before a letter: after a space, or in a script that has none.</summary>
    static bool MayEnd(List<Letter> text, int at)
    {
        var (before, after) = (text[at - 1].Code, text[at].Code);
        return before == ' '
            ? !Has(" " + Trailing, after) && !LeadsOn(text, at - 1)
            : (IsIdeograph(before) || IsIdeograph(after)) && !Has(" " + Trailing + Closing + Small, after) && !Has(Opening + "0123456789", before);
    }

    /// <summary>A Japanese phrase ends with small words in hiragana, and the next one mostly begins in another script.</summary>
    static bool EndsPhrase(List<Letter> text, int at) =>
        MayEnd(text, at) && text[at - 1].Code is var before
        && (Has(" " + Closing, before) || IsHiragana(before) && !IsHiragana(text[at].Code) && !Has("おご", before));

    /// <summary>A number and a word of one letter belong to what comes after the space behind them.</summary>
    static bool LeadsOn(List<Letter> text, int space) => space > 0
        && (Has("0123456789", text[space - 1].Code) || IsLetter(text[space - 1].Code) && (space == 1 || text[space - 2].Code == ' '));

    static bool Has(string letters, int letter) => letter <= char.MaxValue && letters.Contains((char)letter);
    static bool IsLetter(int letter) => letter <= char.MaxValue && char.IsLetter((char)letter);

    public static bool IsIdeograph(int letter) => letter is >= 0x2E80 and < 0xA000 or >= 0xF900 and < 0xFB00 or >= 0xFF00 and < 0xFFF0 or >= 0x20000;
    static bool IsHiragana(int letter) => letter is >= 0x3040 and < 0x30A0;
}
