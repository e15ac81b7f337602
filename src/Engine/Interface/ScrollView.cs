using System.Numerics;

namespace Engine;

/// <summary>
/// Lets a finger move a content that is larger than its widget. The content is a child; it glides on after a push and springs back from its ends.
/// </summary>
public class ScrollView : Component, IDragTarget
{
    const float Friction = 4, Spring = .1f, Resistance = .45f;

    /// <summary>Canvas units a second below which the content rests, and below which nothing slides away under a click.</summary>
    const float Slowest = 10, Slow = 150;

    /// <summary>Canvas units that the wheel moves the content by at a time, and how long that takes.</summary>
    const float Notch = 220, NotchSeconds = .15f;

    /// <summary>A finger that has rested for so many seconds gives the content no push.</summary>
    const double Rest = .1;

    UIRect? content;
    Vector2 speed, pull;
    bool held;
    double moved;
    Tween? moving;
    float rolledTo;

    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;

    /// <summary>What is moved: the first child unless set.</summary>
    public UIRect Content { get => content ??= (UIRect)Transform.Children[0]; set => content = value; }

    /// <summary>The part that is seen; the view's own rectangle unless set.</summary>
    public UIRect? Viewport { get; set; }

    public UIRect Window => Viewport ?? (UIRect)Transform;

    /// <summary>Raised after each frame in which the content has moved or the view has changed its size.</summary>
    public Relay Moved { get; } = new();

    /// <summary>How far the content can go.</summary>
    public Vector2 Room => Vector2.Max(Content.Size - Window.Size, default);

    /// <summary>1 along each axis that the content moves on, 0 along the other: there it stands where it was put.</summary>
    Vector2 Ways => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    /// <summary>Distance of the content from its top left resting place.</summary>
    public Vector2 Offset
    {
        get
        {
            var (own, view) = (Content.Rect, Window.Rect);
            var at = Content.LocalPosition + Anchor;
            return Ways * new Vector2(view.X - (at.X + own.X), at.Y + own.Y + own.Height - (view.Y + view.Height));
        }
        set
        {
            var change = Ways * value - Offset;
            Content.LocalPosition += new Vector3(-change.X, change.Y, 0);
        }
    }

    /// <summary>Where the view stands, 0 to 1 on each axis; vertically 1 is the top.</summary>
    public Vector2 Position
    {
        get => new(Room.X > 0 ? Offset.X / Room.X : 0, Room.Y > 0 ? 1 - Offset.Y / Room.Y : 1);
        set
        {
            Stop();
            Offset = new(value.X * Room.X, (1 - value.Y) * Room.Y);
        }
    }

    Vector3 Anchor => Content.Place is var place
        ? new((place.Min + (place.Max - place.Min) * place.Pivot - Window.Pivot) * Window.Size, 0) : default;

    public void Stop()
    {
        speed = default;
        moving?.Stop();
    }

    /// <summary>Glides to an offset, kept within the ends.</summary>
    public Tween ScrollTo(Vector2 offset, float seconds)
    {
        Stop();
        return moving = Tween.Value(this, () => Offset, at => Offset = at, Vector2.Clamp(offset, default, Room), seconds).Real();
    }

    /// <summary>Follows the mouse wheel; quick turns add up.</summary>
    internal void Roll(float notches)
    {
        if (held) return;
        if (moving is not { IsAlive: true }) rolledTo = Offset.Y;
        rolledTo = Math.Clamp(rolledTo - notches * Notch, 0, Room.Y);
        ScrollTo(new(Offset.X, rolledTo), NotchSeconds);
    }

    public bool Catches()
    {
        bool glides = speed.Length() > Slow;
        speed = default;
        return glides;
    }

    public bool Suits(Vector2 way) => MathF.Abs(way.X) > MathF.Abs(way.Y) ? Horizontal : Vertical;

    public void OnDragBegin(Touch touch)
    {
        moved = touch.Moment - Time.RealDelta;
        held = true;
        Stop();
        pull = Offset;
    }

    public void OnDrag(Touch touch)
    {
        var delta = Ways * new Vector2(-touch.Delta.X, touch.Delta.Y) / Canvas.PixelsPerUnit;
        pull += delta;
        var free = Vector2.Clamp(pull, default, Room);
        Offset = free + (pull - free) * Resistance;
        if (touch.Moment <= moved) return;
        speed = Vector2.Lerp(speed, delta / (float)(touch.Moment - moved), .5f);
        moved = touch.Moment;
    }

    public void OnDragEnd(Touch touch)
    {
        held = false;
        if (touch.Moment > moved + Rest) speed = default;
    }

    protected override void OnDisable()
    {
        held = false;
        Stop();
    }

    protected override void OnLateUpdate()
    {
        var before = Offset;
        if (!held && moving is not { IsAlive: true })
        {
            var free = Vector2.Clamp(before, default, Room);
            if (before != free)
            {
                speed = default;
                Offset = Vector2.Distance(before, free) < .5f ? free : Vector2.Lerp(before, free, 1 - MathF.Exp(-Time.RealDelta / Spring));
            }
            else if (speed.Length() > Slowest)
            {
                Offset = before + speed * Time.RealDelta;
                speed *= MathF.Exp(-Friction * Time.RealDelta);
            }
        }
        var now = (Offset, Window.Size);
        if (now == last) return;
        last = now;
        Moved.Dispatch();
    }

    (Vector2 Offset, Vector2 View) last = (new(float.NaN), default);
}
