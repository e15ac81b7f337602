using System.Numerics;

namespace Engine;

/// <summary>Shows a text in the rectangle of its widget. What is too wide for one line is drawn smaller, unless the label wraps.</summary>
public sealed class Label : Graphic
{
    /// <summary>Texts shrink in steps of this share, so that a growing number finds its letters painted already.</summary>
    const float Step = .025f;

    string text;
    TextLook look;
    bool isPlain;
    float leastSize = .7f;
    TextBlock? block;
    Lettering? lettering;
    Vector2 room;
    int fonts;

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
            Set(ref text, value);
            text = value; // of two equal texts the later one: where it came from may matter
        }
    }

    public TextLook Look { get => look; set => Set(ref look, value); }

    /// <summary>Shows marks as they are written: for what players have typed.</summary>
    public bool IsPlain { get => isPlain; set => Set(ref isPlain, value); }

    public TextAlign Align { get; }

    /// <summary>Breaks the text into lines instead of shrinking it at once.</summary>
    public bool Wraps { get; }

    /// <summary>How small the text may get to fit, as a share of its size.</summary>
    public float LeastSize { get => leastSize; set => Set(ref leastSize, value); }

    /// <summary>How many letters there are, without marks.</summary>
    public int Length => Shown.Letters.Length;

    /// <summary>Only so many letters are seen, from the first one on. All have their places already: none moves while a text is being written.</summary>
    public int Written { get; set; } = int.MaxValue;

    /// <summary>Where a text lower than its widget stands: 0 bottom, 1 top.</summary>
    public float Anchor { get; init; } = .5f;

    void Set<T>(ref T wish, T value)
    {
        if (EqualityComparer<T>.Default.Equals(wish, value)) return;
        block = null;
        Layout.Set(this, ref wish, value);
    }

    public override Vector2 Preferred(float width) => Break(1, Wraps && width > 0 ? width : float.MaxValue).Size;

    /// <summary>The text as it fills its widget now.</summary>
    internal TextBlock Shown
    {
        get
        {
            var size = Rect.Size;
            return block != null && room == size && fonts == Fonts.Version ? block : block = Fit(size);
        }
    }

    public override void Draw(QuadBatch batch, float opacity)
    {
        if (text.Length == 0) return;
        var block = Shown;
        if (lettering?.IsOf(block, Canvas.PixelsPerUnit) != true) lettering = new(block, Canvas.PixelsPerUnit);
        lettering.Draw(batch, Transform.World, TopLeft, Colour.Faded(opacity), Written);
    }

    /// <summary>Where the set text begins, around the widget's pivot.</summary>
    internal Vector2 TopLeft
    {
        get
        {
            var (area, size) = (Rect.Rect, Shown.Size);
            float left = Align switch
            {
                TextAlign.Left => area.X,
                TextAlign.Right => area.X + area.Width - size.X,
                _ => area.Centre.X - size.X / 2,
            };
            return new(left, area.Y + size.Y + (area.Height - size.Y) * Anchor);
        }
    }

    /// <summary>Sets the text as large as its look says, or as much smaller as it must be.</summary>
    TextBlock Fit(Vector2 size)
    {
        (room, fonts) = (size, Fonts.Version);
        float width = size.X > 0 ? size.X : float.MaxValue, height = size.Y > 0 && Wraps ? size.Y : float.MaxValue, line = Wraps ? width : float.MaxValue;
        var whole = Break(1, line);
        if (Fits(whole)) return whole;
        for (float share = Wraps ? 1 - Step : MathF.Floor(width / whole.Size.X / Step) * Step; share > LeastSize; share -= Step)
            if (Break(share, line) is var smaller && Fits(smaller)) return smaller;
        return Break(LeastSize, line);

        bool Fits(TextBlock set) => set.Size.X <= width && set.Size.Y <= height && !set.IsTorn;
    }

    TextBlock Break(float share, float line) => new(text, look.At(look.Size * share), Align, line, isPlain);
}
