using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>What a text field looks like while somebody types: the text at its full size, moved so that the caret is seen.</summary>
sealed class TextFieldView
{
    const float CaretWidth = 5, Tall = 1.15f, Underline = 4;
    const double Blink = 1;

    readonly UIRect room;
    readonly TextAlign align;
    readonly Label text;
    readonly Widget caret, selection, unfinished;
    float scroll;

    /// <summary>Stands in the place of a label and in its look.</summary>
    public TextFieldView(Label model)
    {
        room = model.Rect;
        align = model.Align;
        float high = model.Look.Size * Tall;
        caret = new(At.Left(CaretWidth, high), "Caret") { new Image(model.Look.Top) };
        selection = new(At.Left(0, high), "Selection") { new Image(model.Look.Top.WithAlpha(.25f)) };
        unfinished = new(At.Left(0, high), "Unfinished") { new Widget(At.AcrossBottom(Underline)) { new Image(model.Look.Top) } };
        text = new("", model.Look, TextAlign.Left) { IsPlain = true };
        Window = new(At.Fill(), "Typed") { new Mask(), selection, unfinished, new Widget(At.Left(0, high), "Line") { text }, caret };
        room.Object.Add(Window);
    }

    Widget Window { get; }

    /// <summary>Null when nobody types.</summary>
    public void Show(TextLine? line)
    {
        Window.Active = line != null;
        if (line == null)
        {
            scroll = 0;
            return;
        }
        string written = text.Text = line.Text.Insert(line.Caret, line.Unfinished);
        float whole = Width(written), begins = Width(line.Text[..line.Caret]), at = Width(written[..(line.Caret + line.Unfinished.Length)]);
        float free = room.Width - CaretWidth;
        // Only as far as the caret asks, and never so far that room stays free beside the text.
        scroll = Math.Clamp(Math.Clamp(scroll, at - free, at), 0, MathF.Max(whole - free, 0));
        float left = Left(whole);
        var (from, to) = line.Selection;
        float start = Width(line.Text[..from]);
        text.Rect.AnchoredPosition = new(left, 0);
        selection.Rect.AnchoredPosition = new(left + start, 0);
        selection.Rect.SizeDelta = selection.Rect.SizeDelta with { X = Width(line.Text[..to]) - start };
        unfinished.Rect.AnchoredPosition = new(left + begins, 0);
        unfinished.Rect.SizeDelta = unfinished.Rect.SizeDelta with { X = at - begins };
        caret.Rect.AnchoredPosition = new(left + at, 0);
        caret.Active = Time.Real % Blink < Blink / 2;
    }

    /// <summary>The place between two letters that lies nearest to a pixel.</summary>
    public int IndexAt(string written, Vector2 pixel)
    {
        float x = room.ToLocal(new(pixel, 0)).X - room.Rect.X - Left(Width(written));
        return StringInfo.ParseCombiningCharacters(written).Append(written.Length).MinBy(place => MathF.Abs(Width(written[..place]) - x));
    }

    float Left(float whole)
    {
        float spare = MathF.Max(room.Width - CaretWidth - whole, 0);
        return spare * (align switch { TextAlign.Left => 0, TextAlign.Right => 1, _ => .5f }) - scroll;
    }

    /// <summary>A last space takes its room too, though a set line leaves it out.</summary>
    float Width(string part) => Set(part + "|") - Set("|");
    float Set(string part) => new TextBlock(part, text.Look, isPlain: true).Size.X;
}
