using System.Numerics;

namespace Engine;

/// <summary>How much of an image is shown, and from where it grows.</summary>
public enum Filling { Whole, FromLeft, FromBottom, Clockwise }

/// <summary>Shows a drawn picture, or a texture, in the rectangle of its widget.</summary>
public class Image : Graphic
{
    Art? art, painted;
    Sprite? sprite;
    Painting? painting;
    Vector2 seenSize;
    float paintedScale, steadySince;
    bool isNew = true;

    public Image(bool catchesTouches = true) => CatchesTouches = catchesTouches;
    public Image(Art? art, bool catchesTouches = true) : this(catchesTouches) => this.art = art;
    public Image(Sprite? sprite, bool catchesTouches = true) : this(catchesTouches) => this.sprite = sprite;

    /// <summary>A plain field of one colour.</summary>
    public Image(Colour colour, bool catchesTouches = true) : this((Sprite)Texture.White, catchesTouches) => Colour = colour;

    /// <summary>
    /// Whether every drawn picture that has been seen anywhere is ready. Without a window nobody sees them, and a run must not depend on how busy the
    /// painters are.
    /// </summary>
    public static bool AllPainted => !Host.HasWindow || Painting.AllReady;

    public Art? Art
    {
        get => art;
        set
        {
            if (art == value) return;
            // A button that is pressed or changes its colour stands there as it was until the new picture is ready.
            if (art == null || value?.HasShapeOf(art) != true) painting = null;
            (art, sprite) = (value, null);
        }
    }

    public Sprite? Sprite
    {
        get => sprite;
        set => (sprite, art, painting) = (value, null, null);
    }

    /// <summary>Shrinks the picture into the rectangle instead of stretching it.</summary>
    public bool KeepsAspect { get; set; }

    /// <summary>Adds its light to what is behind instead of covering it. Pictures cut into nine don't glow.</summary>
    public bool IsGlowing { get; set; }

    public Filling Filling { get; set; }

    /// <summary>The share that <see cref="Filling"/> shows.</summary>
    public float Fill { get; set; } = 1;

    public Tween FillTo(float share, float seconds) => Tween.Value(this, () => Fill, f => Fill = f, share, seconds);

    public override Vector2 Preferred(float width) => art is { } drawn ? new(drawn.Width, drawn.Height) : sprite?.Size ?? default;

    /// <summary>There is something to be seen; a drawn picture comes a moment later than its place.</summary>
    public bool IsPainted => art == null || painting?.Texture != null;

    /// <summary>Its first picture is still being painted. Later ones find something to stand in for them.</summary>
    internal bool IsAwaited
    {
        get
        {
            if (!isNew || Area is not { Width: > 0, Height: > 0 }) return false;
            isNew = art != null && Paint(Area.Size) == null && !painting!.HasFailed;
            return isNew;
        }
    }

    /// <summary>Has the drawn picture painted before it is seen.</summary>
    public void Prepare()
    {
        if (art != null && Area is { Width: > 0, Height: > 0 } area) Paint(area.Size);
    }

    public override void Draw(QuadBatch batch, float opacity)
    {
        var area = Area;
        if (area.Width <= 0 || area.Height <= 0 || Fill <= 0 && Filling != Filling.Whole || Shown(area) is not var (texture, place, part)) return;
        var tint = Colour.Faded(opacity);
        if (art is { } drawn && drawn.Slice != default) DrawSliced(batch, drawn, texture, area, part, tint);
        else Filled.Draw(batch, texture, Transform.World, place, part, tint, Filling, Fill, IsGlowing);
    }

    /// <summary>The picture as a mask for what lies in the widget; null while there is none.</summary>
    internal QuadMask? Shape(QuadBatch batch) => Shown(Area) is var (texture, place, part) ? batch.MaskOf(texture, Transform.World, place, part) : null;

    /// <summary>What there is to be seen in an area: a texture, where it lies, and the part of it that counts. Nothing until it is painted.</summary>
    (Texture Texture, Rect Place, Rect Part)? Shown(Rect area)
    {
        if (sprite != null) return (sprite.Texture, area, sprite.Uv);
        if (art == null || Paint(area.Size) is not { } texture) return null;
        // The bitmap is rounded up to whole pixels.
        float wide = (art.Width + art.Bleed.Left + art.Bleed.Right) * paintedScale / texture.Width,
            high = (art.Height + art.Bleed.Top + art.Bleed.Bottom) * paintedScale / texture.Height;
        return (texture, WithBleed(area, art, new(area.Width / art.Width, area.Height / art.Height)), new(0, 1 - high, wide, high));
    }

    /// <summary>Where the picture lies in the widget.</summary>
    Rect Area => KeepsAspect ? Shrunk(Rect.Rect, Preferred(0)) : Rect.Rect;

    /// <param name="grown">How much larger the picture is than it was drawn.</param>
    static Rect WithBleed(Rect area, Art drawn, Vector2 grown) => Engine.Rect.Between(
        area.Min - new Vector2(drawn.Bleed.Left, drawn.Bleed.Bottom) * grown, area.Max + new Vector2(drawn.Bleed.Right, drawn.Bleed.Top) * grown);

    static Rect Shrunk(Rect area, Vector2 own)
    {
        if (own.X <= 0 || own.Y <= 0) return area;
        var size = own * MathF.Min(area.Width / own.X, area.Height / own.Y);
        return Engine.Rect.Between(area.Centre - size / 2, area.Centre + size / 2);
    }

    void DrawSliced(QuadBatch batch, Art drawn, Texture texture, Rect area, Rect part, Colour tint)
    {
        float own = drawn.ScaleFor(area.Width, area.Height);
        var place = WithBleed(area, drawn, new(own));
        if (Filling == Filling.FromLeft) place = place with { Width = place.Width * Fill };
        var (slice, bleed) = (drawn.Slice, drawn.Bleed);
        float wide = drawn.Width + bleed.Left + bleed.Right, high = drawn.Height + bleed.Top + bleed.Bottom;
        var cut = new Borders(slice.Left + bleed.Left, slice.Top + bleed.Top, slice.Right + bleed.Right, slice.Bottom + bleed.Bottom);
        if (slice is { Top: 0, Bottom: 0 }) cut = cut with { Top = 0, Bottom = 0 };
        NineSlice.Draw(batch, texture, Transform.World, place, part, tint,
            new(cut.Left * own, cut.Top * own, cut.Right * own, cut.Bottom * own),
            new(cut.Left / wide, cut.Top / high, cut.Right / wide, cut.Bottom / high));
    }

    /// <summary>
    /// The picture at the scale of the screen. While the widget is growing the last one is stretched; it is painted again when the size rests.
    /// </summary>
    Texture? Paint(Vector2 size)
    {
        float scale = art!.ScaleFor(size.X, size.Y) * Canvas.PixelsPerUnit;
        if (size != seenSize) (seenSize, steadySince) = (size, (float)Time.Real);
        bool fits = painting is { IsForgotten: false } && painted == art && (paintedScale == scale || Time.Real - steadySince < .1);
        if (!fits && Order(art, scale) is var next && (next.Texture != null || painting?.Texture == null))
            (painting, painted, paintedScale) = (next, art, scale);
        return painting?.Use();
    }

    /// <summary>Apart from <see cref="Paint"/>, which would make the garbage of this call in every frame.</summary>
    static Painting Order(Art art, float scale) => Painting.Of((art, scale), () => art.Draw(scale));
}
