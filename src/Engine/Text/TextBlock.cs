using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A text set in lines: measured on the main thread, painted on any. y runs down from the block's top.</summary>
sealed class TextBlock
{
    public const float LineHeight = 1.25f;

    readonly record struct Glyph(Letter Letter, Font Font, float X);

    readonly List<(List<Glyph> Glyphs, float Width)> lines = [];
    readonly TextLook look;
    readonly TextAlign align;

    public TextBlock(string text, TextLook look, TextAlign align = TextAlign.Centre, float room = float.MaxValue)
    {
        (this.look, this.align) = (look, align);
        Break(Markup.Read(text), room);
        Size = new(lines.Max(line => line.Width), lines.Count * look.Size * LineHeight);
    }

    public Vector2 Size { get; }
    public TextLook Look => look;

    /// <summary>What outline and drop need around the block.</summary>
    public float Bleed => look.Size * (look.Outline / 2 + look.Drop + .12f) + 2;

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
            float advance = font.Advance(letter.Code) * look.Size;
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
            float width = line.Count == 0 ? 0 : line[^1].X + line[^1].Font.Advance(line[^1].Letter.Code) * look.Size;
            lines.Add((line, width));
            float start = rest.Count > 0 ? rest[0].X : x;
            line = rest.ConvertAll(glyph => glyph with { X = glyph.X - start });
            x -= start;
            mayBreak = -1;
        }
    }

    static bool IsIdeograph(int letter) => letter is >= 0x2E80 and < 0xA000 or >= 0xF900 and < 0xFB00 or >= 0xFF00 and < 0xFFF0 or >= 0x20000;
    static bool ClosesSentence(int letter) => "、。，．！？：；）」』】〉》ー々ぁぃぅぇぉっゃゅょァィゥェォッャュョ".Contains((char)letter);

    /// <summary>Paints the block with its bleed, this many pixels to a canvas unit.</summary>
    public SKBitmap Paint(float scale)
    {
        int wide = (int)MathF.Ceiling((Size.X + 2 * Bleed) * scale), high = (int)MathF.Ceiling((Size.Y + 2 * Bleed) * scale);
        var picture = new SKBitmap(new SKImageInfo(Math.Max(wide, 1), Math.Max(high, 1), SKColorType.Rgba8888, SKAlphaType.Premul));
        picture.Erase(SKColors.Transparent);
        using var canvas = new SKCanvas(picture);
        canvas.Scale(scale);
        canvas.Translate(Bleed, Bleed);
        using var paint = new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round, StrokeCap = SKStrokeCap.Round };
        var baselines = lines.Select((_, i) => (i + .5f) * look.Size * LineHeight + look.Size * .36f).ToArray();
        var shapes = lines.Select((line, i) => Shapes(line.Glyphs, Indent(line.Width), baselines[i])).ToArray();

        // The outlines of all lines go first, so that none covers the letters of another.
        if (look.Outline > 0)
        {
            paint.Style = SKPaintStyle.StrokeAndFill;
            paint.StrokeWidth = look.Size * look.Outline;
            paint.Color = look.Edge;
            foreach (float drop in (ReadOnlySpan<float>)(look.Drop > 0 ? [look.Drop * look.Size, 0] : [0]))
            {
                canvas.Save();
                canvas.Translate(0, drop);
                foreach (var (_, path) in shapes.SelectMany(line => line)) canvas.DrawPath(path, paint);
                canvas.Restore();
            }
            paint.Style = SKPaintStyle.Fill;
        }
        for (int i = 0; i < shapes.Length; i++)
        {
            using var shade = SKShader.CreateLinearGradient(new(0, baselines[i] - look.Size * .75f), new(0, baselines[i]),
                [look.Top, look.Bottom], SKShaderTileMode.Clamp);
            foreach (var (colour, path) in shapes[i])
            {
                paint.Shader = colour == null ? shade : null;
                paint.Color = colour ?? Colour.White;
                canvas.DrawPath(path, paint);
                path.Dispose();
            }
        }
        return picture;
    }

    float Indent(float width) => align switch { TextAlign.Left => 0, TextAlign.Right => Size.X - width, _ => (Size.X - width) / 2 };

    /// <summary>The letters of a line as outlines, one for each run of a colour.</summary>
    List<(Colour? Colour, SKPath Path)> Shapes(List<Glyph> line, float x, float baseline)
    {
        var shapes = new List<(Colour?, SKPath)>();
        for (int i = 0; i < line.Count;)
        {
            var colour = line[i].Letter.Colour;
            using var builder = new SKPathBuilder();
            for (; i < line.Count && line[i].Letter.Colour == colour; i++)
            {
                using var letter = line[i].Font.Outline(line[i].Letter.Code, look.Size);
                if (letter != null) builder.AddPath(letter, x + line[i].X, baseline);
            }
            shapes.Add((colour, builder.Detach()));
        }
        return shapes;
    }
}
