using System.Numerics;

namespace Engine;

/// <summary>
/// A rectangle on a canvas: anchored to its parent's edges, with a pivot about which it turns and grows. Its local position is the distance from
/// its anchors, so that animations and layouts work on the same numbers.
/// </summary>
public sealed class UIRect : Transform
{
    Vector2 min, max, pivot, extra;

    /// <summary>The size that it was given by hand. A layout may stretch it, but reckons with this one again next time; 0 leaves it to what is shown.</summary>
    internal Vector2 OwnSize { get; private set; }

    internal UIRect(At place) => Set(place);

    public Vector2 AnchorMin { get => min; set { min = value; Resized(); } }
    public Vector2 AnchorMax { get => max; set { max = value; Resized(); } }
    public Vector2 Pivot { get => pivot; set { pivot = value; Resized(); } }

    /// <summary>The size, less the room between the anchors along sides that stretch.</summary>
    public Vector2 SizeDelta { get => extra; set => Stretch(OwnSize = value); }

    /// <summary>Distance of the pivot from the anchors.</summary>
    public Vector2 AnchoredPosition
    {
        get => new(LocalPosition.X, LocalPosition.Y);
        set => LocalPosition = new(value, LocalPosition.Z);
    }

    /// <summary>The real width and height in canvas units.</summary>
    public Vector2 Size
    {
        get => (max - min) * ParentSize + extra;
        set => SizeDelta = value - (max - min) * ParentSize;
    }

    public float Width => Size.X;
    public float Height => Size.Y;

    /// <summary>The rectangle around its own pivot.</summary>
    public Rect Rect
    {
        get
        {
            var size = Size;
            return new(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y);
        }
    }

    public At Place => new(min, max, pivot, AnchoredPosition, extra);

    public void Set(At place)
    {
        (min, max, pivot, extra, OwnSize) = (place.Min, place.Max, place.Pivot, place.Size, place.Size);
        LocalPosition = new(place.Position, LocalPosition.Z);
        Resized();
    }

    /// <summary>The corners in the world: bottom left, top left, top right, bottom right.</summary>
    public void WorldCorners(Span<Vector3> into)
    {
        var rect = Rect;
        into[0] = ToWorld(new(rect.X, rect.Y, 0));
        into[1] = ToWorld(new(rect.X, rect.Y + rect.Height, 0));
        into[2] = ToWorld(new(rect.X + rect.Width, rect.Y + rect.Height, 0));
        into[3] = ToWorld(new(rect.X + rect.Width, rect.Y, 0));
    }

    public Vector3 WorldCentre => ToWorld(new(Rect.Centre, 0));

    /// <summary>The upright box around the rectangle in the world, which on overlay and camera canvases counts in pixels.</summary>
    public Rect WorldRect => Box(null);

    /// <summary>The upright box around the rectangle in the picture of a camera, or in the world.</summary>
    internal Rect Box(Camera? camera)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        WorldCorners(corners);
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var corner in corners)
        {
            var place = camera?.ToScreen(corner) ?? corner;
            (low, high) = (Vector3.Min(low, place), Vector3.Max(high, place));
        }
        return Engine.Rect.Between(new(low.X, low.Y), new(high.X, high.Y));
    }

    /// <summary>Whether a point of the world's x and y lies on the rectangle, also when it is turned. Nothing lies on one that has shrunk to nothing.</summary>
    public bool Contains(Vector2 point)
    {
        if (Scale is { X: 0 } or { Y: 0 }) return false;
        var local = ToLocal(new(point, Position.Z));
        return Rect.Contains(new(local.X, local.Y));
    }

    /// <summary>Takes the place and size that another rectangle really has, below whatever parent.</summary>
    /// <param name="margin">How far it reaches beyond that on each side.</param>
    public void Cover(UIRect other, Borders margin = default)
    {
        var scale = other.Scale / (Parent?.Scale ?? Vector3.One);
        (min, max, pivot) = (new(.5f), new(.5f), new(.5f));
        SizeDelta = other.Size * new Vector2(scale.X, scale.Y) + new Vector2(margin.Left + margin.Right, margin.Top + margin.Bottom);
        Position = other.WorldCentre;
        AnchoredPosition += new Vector2(margin.Right - margin.Left, margin.Top - margin.Bottom) / 2;
    }

    Vector2 ParentSize => (Parent as UIRect)?.Size ?? default;

    private protected override Vector3 Offset
    {
        get
        {
            if (Parent is not UIRect parent) return default;
            var anchor = min + (max - min) * pivot - parent.pivot;
            return new(anchor * parent.Size, 0);
        }
    }

    /// <summary>Gives it a size for now.</summary>
    internal void Stretch(Vector2 size)
    {
        extra = size;
        Resized();
    }

    void Resized()
    {
        Moved();
        if (Owner != null) Layout.Ask(this);
    }

    protected override void OnEnable() => Layout.Ask(Parent as UIRect);
    protected override void OnDisable() => Layout.Ask(Parent as UIRect);

    private protected override void ChildrenChanged() => Layout.Ask(this);
}
