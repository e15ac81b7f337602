using System.Numerics;

namespace Engine;

/// <summary>Shows a text in the rectangle of its widget. What is too wide for one line is drawn smaller, unless the label wraps.</summary>
public sealed class Label : Graphic
{
    string text;
    TextLook look;
    TextBlock? block;
    Painting? painting;
    float room, paintedScale;
    int fonts;

    /// <summary>What is in view. While the next text is being painted, that is still the last one.</summary>
    (TextBlock Block, Texture Picture)? shown;

    public Label(string text, TextLook look, TextAlign align = TextAlign.Centre, bool wraps = false)
    {
        (this.text, this.look) = (text, look);
        (Align, Wraps) = (align, wraps);
    }

    public string Text
    {
        get => text;
        set
        {
            if (text == value) return;
            text = value;
            block = null;
            if (Owner != null) Layout.Ask(Rect);
        }
    }

    public TextLook Look
    {
        get => look;
        set
        {
            if (look == value) return;
            look = value;
            block = null;
            if (Owner != null) Layout.Ask(Rect);
        }
    }

    public TextAlign Align { get; }

    /// <summary>Breaks the text into lines instead of shrinking it at once.</summary>
    public bool Wraps { get; }

    /// <summary>How small the text may get to fit, as a share of its size.</summary>
    public float LeastSize { get; init; } = .7f;

    /// <summary>Where a text lower than its widget stands: 0 bottom, 1 top.</summary>
    public float Anchor { get; init; } = .5f;

    public override Vector2 Preferred(float width) => new TextBlock(text, look, Align, Wraps && width > 0 ? width : float.MaxValue).Size;

    public override void Draw(QuadBatch batch, float opacity)
    {
        if (text.Length == 0) return;
        var area = Rect.Rect;
        if (block == null || room != area.Width || fonts != Fonts.Version) (block, painting) = (Fit(area.Size), null);
        if (painting is not { IsForgotten: false } || paintedScale != Canvas.PixelsPerUnit)
        {
            float scale = paintedScale = Canvas.PixelsPerUnit;
            var set = block;
            painting = Painting.Of((text, set.Look, Align, Wraps ? area.Width : 0, scale, fonts), () => set.Paint(scale));
        }
        if (painting.Use() is { } ready) shown = (block, ready);
        if (shown is not var (lines, picture)) return;

        float left = Align switch
        {
            TextAlign.Left => area.X,
            TextAlign.Right => area.X + area.Width - lines.Size.X,
            _ => area.Centre.X - lines.Size.X / 2,
        };
        float top = area.Y + lines.Size.Y + (area.Height - lines.Size.Y) * Anchor, size = 1 / paintedScale;
        var place = new Rect(left - lines.Bleed, top + lines.Bleed - picture.Height * size, picture.Width * size, picture.Height * size);
        batch.Draw(picture, Transform.World, place, new(0, 0, 1, 1), Colour.Faded(opacity));
    }

    /// <summary>Sets the text as large as its look says, or as much smaller as it must be.</summary>
    TextBlock Fit(Vector2 size)
    {
        (room, fonts) = (size.X, Fonts.Version);
        float width = size.X > 0 ? size.X : float.MaxValue, height = size.Y > 0 && Wraps ? size.Y : float.MaxValue;
        var whole = new TextBlock(text, look, Align, Wraps ? width : float.MaxValue);
        if (whole.Size.X <= width && whole.Size.Y <= height) return whole;
        if (!Wraps) return new(text, look.At(look.Size * MathF.Max(width / whole.Size.X, LeastSize)), Align);
        for (float share = .95f; share > LeastSize; share -= .05f)
        {
            var smaller = new TextBlock(text, look.At(look.Size * share), Align, width);
            if (smaller.Size.X <= width && smaller.Size.Y <= height) return smaller;
        }
        return new(text, look.At(look.Size * LeastSize), Align, width);
    }
}
