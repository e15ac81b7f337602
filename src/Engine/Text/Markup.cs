namespace Engine;

/// <summary>A letter of a text, with the colour that marks around it gave it.</summary>
readonly record struct Letter(int Code, Colour? Colour);

/// <summary>Reads texts with <c>&lt;color=#RRGGBB&gt;</c> marks and line breaks.</summary>
static class Markup
{
    /// <param name="isPlain">Takes marks for letters like any others.</param>
    public static List<Letter> Read(string text, bool isPlain = false)
    {
        var letters = new List<Letter>(text.Length);
        var colours = new Stack<Colour?>();
        for (int i = 0; i < text.Length; i++)
        {
            if (!isPlain && text[i] == '<' && TryMark(text, ref i, colours)) continue;
            if (char.IsSurrogatePair(text, i)) letters.Add(new(char.ConvertToUtf32(text, i++), colours.FirstOrDefault()));
            else if (!char.IsSurrogate(text[i]) && text[i] != '\r') letters.Add(new(text[i], colours.FirstOrDefault()));
        }
        return letters;
    }

    static bool TryMark(string text, ref int at, Stack<Colour?> colours)
    {
        int end = text.IndexOf('>', at);
        if (end < 0) return false;
        var mark = text.AsSpan(at + 1, end - at - 1);
        if (mark.SequenceEqual("/color")) colours.TryPop(out _);
        else if (mark.StartsWith("color=") && Colour.TryParse(mark[6..].Trim('"'), out var colour)) colours.Push(colour);
        else return false;
        at = end;
        return true;
    }
}
