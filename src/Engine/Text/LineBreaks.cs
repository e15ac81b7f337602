namespace Engine;

/// <summary>Where a line of text may end.</summary>
static class LineBreaks
{
    const string Closing = "、。，．！？：；）」』】〉》", Opening = "（「『【〈《", Small = "ー々ぁぃぅぇぉっゃゅょァィゥェォッャュョ…";

    /// <summary>What French and others write behind a space, though it belongs to the word before.</summary>
    const string Trailing = "!?:;»—–…";

    /// <summary>After a space, or beside a letter of a script that has none.</summary>
    public static bool MayEnd(int before, int after) => before == ' '
        ? !Has(" " + Trailing, after)
        : (IsIdeograph(before) || IsIdeograph(after)) && !Has(" " + Trailing + Closing + Small, after) && !Has(Opening + "0123456789", before);

    /// <summary>The rule for a text: Japanese has no spaces, but torn words are as hard to read there as elsewhere.</summary>
    public static Func<int, int, bool> Of(List<Letter> text) => text.Exists(letter => IsHiragana(letter.Code)) ? EndsPhrase : MayEnd;

    /// <summary>A Japanese phrase ends with small words in hiragana, and the next one mostly begins in another script.</summary>
    static bool EndsPhrase(int before, int after) =>
        MayEnd(before, after) && (Has(" " + Closing, before) || IsHiragana(before) && !IsHiragana(after) && !Has("おご", before));

    static bool Has(string letters, int letter) => letter <= char.MaxValue && letters.Contains((char)letter);
    static bool IsIdeograph(int letter) => letter is >= 0x2E80 and < 0xA000 or >= 0xF900 and < 0xFB00 or >= 0xFF00 and < 0xFFF0 or >= 0x20000;
    static bool IsHiragana(int letter) => letter is >= 0x3040 and < 0x30A0;
}
