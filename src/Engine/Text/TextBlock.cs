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

    readonly List<(List<Glyph> Glyphs, float Width)> lines = [];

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

    /// <summary>Lines end at line breaks, and where the room does: after a space, or beside a letter of a script that needs none.</summary>
    void Break(List<Letter> letters, float room)
    {
        List<Glyph> line = [];
        float x = 0;
        int mayBreak = -1;
        foreach (var letter in letters)
        {
            if (letter.Code == '\n')
            {
                End(line.Count);
                continue;
            }
            var font = letter.Code == ' ' && line.Count > 0 ? line[^1].Font : Fonts.For(letter.Code);
            float advance = font.Advance(letter.Code) * Look.Size;
            if (IsIdeograph(letter.Code) && !ClosesSentence(letter.Code)) mayBreak = line.Count;
            if (x + advance > room && line.Count > 0 && letter.Code != ' ') End(mayBreak > 0 ? mayBreak : line.Count);
            line.Add(new(letter, font, x));
            x += advance;
            if (letter.Code == ' ') mayBreak = line.Count;
        }
        End(line.Count);

        void End(int count)
        {
            var rest = line[count..];
            line.RemoveRange(count, line.Count - count);
            while (line.Count > 0 && line[^1].Letter.Code == ' ') line.RemoveAt(line.Count - 1);
            float width = line.Count == 0 ? 0 : line[^1].X + line[^1].Font.Advance(line[^1].Letter.Code) * Look.Size;
            lines.Add((line, width));
            float start = rest.Count > 0 ? rest[0].X : x;
            line = rest.ConvertAll(glyph => glyph with { X = glyph.X - start });
            x -= start;
            mayBreak = -1;
        }
    }

    static bool IsIdeograph(int letter) => letter is >= 0x2E80 and < 0xA000 or >= 0xF900 and < 0xFB00 or >= 0xFF00 and < 0xFFF0 or >= 0x20000;
    static bool ClosesSentence(int letter) => "、。，．！？：；）」』】〉》ー々ぁぃぅぇぉっゃゅょァィゥェォッャュョ".Contains((char)letter);

    float Indent(float width, TextAlign align) =>
        align switch { TextAlign.Left => 0, TextAlign.Right => Size.X - width, _ => (Size.X - width) / 2 };
}
