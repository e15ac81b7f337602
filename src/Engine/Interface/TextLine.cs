using System.Globalization;

namespace Engine;

/// <summary>One line of text with a caret and a selection, as a keyboard changes them. What looks like one letter is never torn apart.</summary>
sealed class TextLine
{
    /// <summary>Where the selection began; it reaches to the caret.</summary>
    int anchor;

    public string Text { get; private set; } = "";
    public int Caret { get; private set; }
    public int Longest { get; set; } = 64;

    /// <summary>What an input method is still putting together. It stands at the caret and isn't part of the text yet.</summary>
    public string Unfinished { get; private set; } = "";

    public (int From, int To) Selection => (Math.Min(anchor, Caret), Math.Max(anchor, Caret));

    /// <summary>Puts a text in the place of the selection, as much of it as the line has room for.</summary>
    public void Insert(string added)
    {
        var (from, to) = Selection;
        added = string.Concat(added.Where(letter => !char.IsControl(letter)));
        int room = Longest - (Text.Length - (to - from)), fits = 0;
        while (fits < added.Length && fits + StringInfo.GetNextTextElementLength(added, fits) is var next && next <= room) fits = next;
        Text = Text[..from] + added[..fits] + Text[to..];
        Unfinished = "";
        MoveTo(from + fits, selects: false);
    }

    /// <summary>Takes the place of the selection at once, as finished text does.</summary>
    public void Compose(string unfinished)
    {
        if (unfinished.Length > 0) Insert("");
        Unfinished = unfinished;
    }

    public void MoveTo(int place, bool selects)
    {
        Caret = Math.Clamp(place, 0, Text.Length);
        if (!selects) anchor = Caret;
    }

    public void SelectAll() => (anchor, Caret) = (0, Text.Length);

    public void Press(KeyCode key, bool selects)
    {
        var (from, to) = Selection;
        bool any = from < to;
        switch (key)
        {
            case KeyCode.Left: MoveTo(any && !selects ? from : Before(Caret), selects); break;
            case KeyCode.Right: MoveTo(any && !selects ? to : After(Caret), selects); break;
            case KeyCode.Home: MoveTo(0, selects); break;
            case KeyCode.End: MoveTo(Text.Length, selects); break;
            case KeyCode.SelectAll: SelectAll(); break;
            case KeyCode.Copy or KeyCode.Cut when any:
                Clipboard.Text = Text[from..to];
                if (key == KeyCode.Cut) Insert("");
                break;
            case KeyCode.Paste when Clipboard.Text is { Length: > 0 } copied: Insert(copied); break;
            case KeyCode.Erase or KeyCode.Delete:
                if (!any) MoveTo(key == KeyCode.Erase ? Before(Caret) : After(Caret), selects: true);
                Insert("");
                break;
        }
    }

    /// <summary>Where the letter ends that begins at a place.</summary>
    public int After(int place) => place < Text.Length ? place + StringInfo.GetNextTextElementLength(Text, place) : Text.Length;

    int Before(int place) => StringInfo.ParseCombiningCharacters(Text).LastOrDefault(start => start < place);
}
