using System.Globalization;

namespace Engine;

/// <summary>A letter of a text, with the colour that marks around it gave it.</summary>
readonly record struct Letter(int Code, Colour? Colour);

/// <summary>Reads texts with <c>&lt;color=#RRGGBB&gt;</c> marks and line breaks.</summary>
static class Markup
{
    static readonly Dictionary<string, Colour> names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = Colour.White, ["black"] = Colour.Black, ["red"] = Colour.Rgb(0xFF0000), ["green"] = Colour.Rgb(0x00FF00),
        ["blue"] = Colour.Rgb(0x0000FF), ["yellow"] = Colour.Rgb(0xFFEB04), ["orange"] = Colour.Rgb(0xFFA500), ["grey"] = Colour.Rgb(0x808080),
    };

    public static List<Letter> Read(string text)
    {
        var letters = new List<Letter>(text.Length);
        var colours = new Stack<Colour?>();
        for (int i = 0; i < text.Length; i++)
        {
            if (text[i] == '<' && TryMark(text, ref i, colours)) continue;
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
        else if (mark.StartsWith("color=") && TryColour(mark[6..].Trim('"'), out var colour)) colours.Push(colour);
        else return false;
        at = end;
        return true;
    }

    static bool TryColour(ReadOnlySpan<char> text, out Colour colour)
    {
        if (text is ['#', .. var digits] && digits.Length is 6 or 8 && uint.TryParse(text[1..], NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint code))
        {
            colour = text.Length == 7 ? Colour.Rgb((int)code) : Colour.Rgb((int)(code >> 8)) with { A = (byte)code };
            return true;
        }
        return names.TryGetValue(text.ToString(), out colour);
    }
}
