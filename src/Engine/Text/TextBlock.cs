using System.Numerics;

namespace Engine;

/// <summary>A letter of a text and where it stands: left of it, on its baseline, seen from the top left of the block. y runs up.</summary>
readonly record struct SetLetter(int Code, Colour? Colour, Font Font, Vector2 Place);

/// <summary>A text set in lines.</summary>
sealed class TextBlock
{
    public const float LineHeight = 1.25f;

    /// <summary>How far the baseline lies below the middle of its line, as a share of the size.</summary>
    const float Baseline = .36f;

    readonly record struct Glyph(Letter Letter, Font Font, float X);

    readonly record struct Line(List<Glyph> Glyphs, float Width);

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
            return line.Glyphs.Select(glyph => new SetLetter(glyph.Letter.Code, glyph.Letter.Colour, glyph.Font, start + new Vector2(glyph.X, 0)));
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
    List<Line> Balance(List<Letter> paragraph, float room)
    {
        var mayEnd = LineBreaks.Of(paragraph);
        var (set, isTorn) = Fill(paragraph, room, mayEnd);
        if (isTorn)
        {
            IsTorn = true;
            return Fill(paragraph, room, LineBreaks.MayEnd).Lines;
        }
        if (set.Count == 1) return set;
        float narrow = room / 2, wide = room;
        while (wide - narrow > Look.Size / 4)
        {
            float middle = (narrow + wide) / 2;
            if (Fill(paragraph, middle, mayEnd) is var (tried, torn) && !torn && tried.Count == set.Count) wide = middle;
            else narrow = middle;
        }
        return Fill(paragraph, wide, mayEnd).Lines;
    }

    /// <summary>Puts into each line what it has room for.</summary>
    /// <param name="mayEnd">Whether a line may end before a letter.</param>
    (List<Line> Lines, bool IsTorn) Fill(List<Letter> letters, float room, Func<List<Letter>, int, bool> mayEnd)
    {
        List<Line> filled = [];
        List<Glyph> line = [];
        float x = 0;
        int end = 0;
        bool isTorn = false;
        for (int i = 0; i < letters.Count; i++)
        {
            var letter = letters[i];
            var font = letter.Code == ' ' && line.Count > 0 ? line[^1].Font : Fonts.For(letter.Code);
            float advance = font.Advance(letter.Code) * Look.Size;
            if (mayEnd(letters, i)) end = line.Count;
            if (x + advance > room && line.Count > 0 && letter.Code != ' ')
            {
                isTorn |= end == 0;
                End(end > 0 ? end : line.Count);
            }
            line.Add(new(letter, font, x));
            x += advance;
        }
        End(line.Count);
        return (filled, isTorn);

        void End(int count)
        {
            var rest = line[count..];
            line.RemoveRange(count, line.Count - count);
            while (line.Count > 0 && line[^1].Letter.Code == ' ') line.RemoveAt(line.Count - 1);
            float width = line.Count == 0 ? 0 : line[^1].X + line[^1].Font.Advance(line[^1].Letter.Code) * Look.Size;
            filled.Add(new(line, width));
            float start = rest.Count > 0 ? rest[0].X : x;
            line = rest.ConvertAll(glyph => glyph with { X = glyph.X - start });
            x -= start;
            end = 0;
        }
    }

    float Indent(float width, TextAlign align) =>
        align switch { TextAlign.Left => 0, TextAlign.Right => Size.X - width, _ => (Size.X - width) / 2 };
}
