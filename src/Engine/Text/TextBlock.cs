using System.Numerics;

namespace Engine;

/// <summary>A letter of a text and where it stands: left of it, on its baseline, seen from the top left of the block. y runs up.</summary>
readonly record struct SetLetter(int Code, Colour? Colour, Font Font, Vector2 Place);

/// <summary>A text set in lines.</summary>
sealed class TextBlock
{
    public const float LineHeight = 1.25f;

    /// <summary>How far the baseline lies below the middle of its line, as a share of the size.</summary>
    public const float Baseline = .36f;

    /// <summary>How much unevenness a line may cause that ends with a sentence: a share of the room's square.</summary>
    const float BrokenSentence = .1f;

    readonly record struct Glyph(Letter Letter, Font Font, float X, float End);

    readonly record struct Line(Glyph[] Glyphs, float Width);

    /// <summary>The best lines for the beginning of a text. Few lines are better than many, and even ones better than others.</summary>
    /// <param name="LastBegins">At this letter begins the last one.</param>
    readonly record struct Beginning(int Lines, float Unevenness, int LastBegins);

    readonly List<Line> lines = [];

    /// <param name="isPlain">Shows marks as they are written.</param>
    public TextBlock(string text, TextLook look, TextAlign align = TextAlign.Centre, float room = float.MaxValue, bool isPlain = false)
    {
        Look = look;
        Break(Markup.Read(text, isPlain), room);
        Size = new(lines.Max(line => line.Width), lines.Count * look.Size * LineHeight);
        Letters = [.. lines.SelectMany((line, i) =>
        {
            Vector2 start = new(Indent(line.Width, align), -((i + .5f) * LineHeight + Baseline) * look.Size);
            return line.Glyphs.Select(glyph => new SetLetter(glyph.Letter.Code, glyph.Letter.Colour, glyph.Font, start + new Vector2(glyph.X - line.Glyphs[0].X, 0)));
        })];
    }

    public TextLook Look { get; }
    public Vector2 Size { get; }
    public SetLetter[] Letters { get; }

    /// <summary>Whether a word had to be torn because it is wider than the room.</summary>
    public bool IsTorn { get; private set; }

    void Break(List<Letter> letters, float room)
    {
        for (int from = 0, end; from <= letters.Count; from = end + 1)
        {
            end = letters.FindIndex(from, letter => letter.Code == '\n');
            if (end < 0) end = letters.Count;
            lines.AddRange(Balance(letters[from..end], room));
        }
    }

    /// <summary>As few lines as the room allows, and those about equally long: no word is left alone on the last one.</summary>
    IEnumerable<Line> Balance(List<Letter> letters, float room)
    {
        var glyphs = Place(letters);
        if (glyphs.Length == 0 || glyphs[^1].End <= room) return [Cut(glyphs, 0, glyphs.Length)];
        if (Choose(glyphs, room, LineBreaks.In(letters)) is { } even) return even;
        IsTorn = true;
        return Choose(glyphs, room, LineBreaks.Between(letters)) ?? Choose(glyphs, room, [.. Enumerable.Range(0, letters.Count + 1)])!;
    }

    Glyph[] Place(List<Letter> letters)
    {
        var glyphs = new Glyph[letters.Count];
        float x = 0;
        for (int i = 0; i < glyphs.Length; i++)
        {
            var font = letters[i].Code == ' ' && i > 0 ? glyphs[i - 1].Font : Fonts.For(letters[i].Code);
            glyphs[i] = new(letters[i], font, x, x += font.Advance(letters[i].Code) * Look.Size);
        }
        return glyphs;
    }

    /// <summary>Finds for each place where a line may end the best lines up to there. Null when some word is wider than the room.</summary>
    /// <param name="ends">All such places, from 0 to the end of the text.</param>
    static List<Line>? Choose(Glyph[] glyphs, float room, List<int> ends)
    {
        var best = new Dictionary<int, Beginning> { [0] = default };
        for (int i = 1; i < ends.Count; i++)
        {
            int end = ends[i], last = Trim(glyphs, end) - 1;
            float broken = last < 0 || LineBreaks.EndsSentence(glyphs[last].Letter.Code) ? 0 : BrokenSentence * room * room;
            for (int j = i - 1; j >= 0; j--)
            {
                int begin = ends[j];
                float width = last < begin ? 0 : glyphs[last].End - glyphs[begin].X;
                if (width > room && end - begin > 1) break;
                if (!best.TryGetValue(begin, out var before)) continue;
                Beginning with = new(before.Lines + 1, before.Unevenness + width * width + broken, begin);
                if (!best.TryGetValue(end, out var known) || (with.Lines, with.Unevenness).CompareTo((known.Lines, known.Unevenness)) < 0) best[end] = with;
            }
        }
        if (!best.ContainsKey(glyphs.Length)) return null;
        List<Line> chosen = [];
        for (int end = glyphs.Length; end > 0; end = best[end].LastBegins) chosen.Insert(0, Cut(glyphs, best[end].LastBegins, end));
        return chosen;
    }

    /// <summary>A line without the spaces at its end.</summary>
    static Line Cut(Glyph[] glyphs, int begin, int end) =>
        Trim(glyphs, end) is var last && last > begin ? new(glyphs[begin..last], glyphs[last - 1].End - glyphs[begin].X) : new([], 0);

    static int Trim(Glyph[] glyphs, int end)
    {
        while (end > 0 && glyphs[end - 1].Letter.Code == ' ') end--;
        return end;
    }

    float Indent(float width, TextAlign align) =>
        align switch { TextAlign.Left => 0, TextAlign.Right => Size.X - width, _ => (Size.X - width) / 2 };
}
