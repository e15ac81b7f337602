using System.Numerics;

namespace Engine;

/// <summary>
/// A component that answers fingers on its widget or on what lies in it. After each press comes one lift, then a click when the finger is still
/// there, and a leave whenever it goes off or away.
/// </summary>
public interface ITouchTarget
{
    void OnTouchDown(Touch touch) { }
    void OnTouchUp(Touch touch) { }
    void OnTouchClick(Touch touch) { }
    void OnTouchLeave(Touch touch) { }
}

/// <summary>A component that follows a finger once it has moved a little. From then on the press is no click any more.</summary>
public interface IDragTarget
{
    /// <summary>A finger has come down on it. True when that has stopped something that moved: then the press is no click.</summary>
    bool Catches() => false;

    /// <summary>Of several around each other the innermost that a finger's first way suits gets the drag.</summary>
    bool Suits(Vector2 way) => true;

    void OnDragBegin(Touch touch) { }
    void OnDrag(Touch touch) { }
    void OnDragEnd(Touch touch) { }
}

/// <summary>Brings fingers to the widgets under them, the front-most first.</summary>
public static class Pointer
{
    /// <summary>Canvas units that a finger may tremble before it drags.</summary>
    public const float DragThreshold = 10;

    /// <summary>Inches that a press on a button may slip before the list around it follows. In a small window the units above are only three pixels.</summary>
    const float Tremble = .1f;

    /// <summary>Seconds in which nobody has seen yet what a tap has brought.</summary>
    const double Unseen = .5;

    /// <summary>Who clicks again after fewer seconds has not looked in between.</summary>
    const double Hurry = .3;

    /// <summary>Canvas units that a hand may slip between the halves of a double click. Buttons that are meant one after the other lie further apart.</summary>
    const float Slip = 40;

    sealed class Press
    {
        /// <summary>The control under the finger when it came down. Whoever taps on a cover that answers nothing means what comes to light below.</summary>
        public ITouchTarget? Front;
        public bool IsEcho;
        public ITouchTarget? Target;
        public List<IDragTarget> Draggable = [];
        public IDragTarget? Dragged;
        public bool IsDragging, IsInside;

        /// <summary>How large the target was when the finger came down.</summary>
        public Vector3 Scale;
    }

    static readonly Dictionary<int, Press> presses = [];
    static (ITouchTarget? Front, Vector2 Place, double Moment) lastTap = NoTap;
    static double lastEcho;
    static readonly List<Canvas> order = [];

    static (ITouchTarget?, Vector2, double) NoTap => (null, default, double.NegativeInfinity);

    /// <summary>The front-most one that lies over the pixel being searched.</summary>
    static Passage? passage;

    /// <summary>The front-most widget that catches touches at a pixel; null when the interface leaves the place free.</summary>
    public static SceneObject? HitAt(Vector2 pixel) => Search(pixel, null);

    /// <summary>All widgets that would catch a touch at a pixel if they lay free, the front-most first.</summary>
    public static IReadOnlyList<SceneObject> AllAt(Vector2 pixel)
    {
        List<SceneObject> all = [];
        Search(pixel, all);
        return all;
    }

    /// <summary>Stops at the first hit, unless all are to be collected.</summary>
    static SceneObject? Search(Vector2 pixel, List<SceneObject>? all)
    {
        passage = null;
        var hit = SearchAll(pixel, all);
        return passage == null || passage.Leads(hit) ? hit : passage.Object;
    }

    static SceneObject? SearchAll(Vector2 pixel, List<SceneObject>? all)
    {
        order.Clear();
        foreach (var canvas in Canvas.Running)
            if (canvas.IsSeparate && canvas.Root.Mode != CanvasMode.World && canvas.Object.Scene is { TakesTouches: true }) order.Add(canvas);
        order.Sort(static (a, b) => Height(b).CompareTo(Height(a)));
        foreach (var canvas in order)
            if (canvas.IsShown && canvas.TakesTouches && canvas.Root.TakesTouches && IsReachable(canvas.Object.Parent)
                && Find(canvas.Object, canvas, pixel, all) is { } hit) return hit;
        return null;
    }

    /// <summary>Compares canvases: the greater one lies above.</summary>
    internal static (float, int, int, int) Height(Canvas canvas) => (
        canvas.Root.Mode == CanvasMode.Overlay ? float.MaxValue : canvas.Root.Camera?.Depth ?? 0,
        canvas.SortingLayer, canvas.Order, canvas.Appearance);

    static bool IsReachable(SceneObject? from)
    {
        for (; from != null; from = from.Parent)
            if (from.Get<CanvasGroup>() is { IsRunning: true, BlocksTouches: false }) return false;
        return true;
    }

    static SceneObject? Find(SceneObject branch, Canvas canvas, Vector2 pixel, List<SceneObject>? all)
    {
        Graphic? graphic = null;
        foreach (var component in branch.Components)
        {
            if (!component.IsRunning) continue;
            if (component is CanvasGroup { BlocksTouches: false }) return null;
            if (component is Canvas inner && inner != canvas && (inner.IsSeparate || !inner.IsVisible)) return null;
            if (component is Passage open && open.IsOver(pixel)) passage ??= open;
            if (component is Mask && !((UIRect)branch.Transform).Contains(pixel)) return null;
            if (component is Graphic { CatchesTouches: true } found) graphic = found;
        }
        var children = branch.Transform.Children;
        for (int i = children.Count - 1; i >= 0; i--)
            if (children[i].Object.IsActive && Find(children[i].Object, canvas, pixel, all) is { } hit) return hit;
        if (graphic == null || !graphic.Rect.Contains(pixel)) return null;
        all?.Add(branch);
        return all == null ? branch : null;
    }

    /// <summary>The nearest running control at or above a widget; none in a group that is switched off.</summary>
    internal static T? Control<T>(SceneObject? hit) where T : class => Controls<T>(hit).FirstOrDefault();

    /// <summary>All of them, the nearest first.</summary>
    static List<T> Controls<T>(SceneObject? hit) where T : class
    {
        List<T> controls = [];
        for (var at = hit; at != null; at = at.Parent)
        {
            if (at.Get<CanvasGroup>() is { IsRunning: true, Interactable: false }) return [];
            foreach (var component in at.Components)
                if (component is T { } control && component.IsRunning) controls.Add(control);
        }
        return controls;
    }

    /// <summary>The mouse wheel turns over a pixel, away from the player above 0.</summary>
    internal static void Roll(Vector2 pixel, float notches) =>
        Controls<ScrollView>(HitAt(pixel)).Find(view => view.Vertical && view.Room.Y > 0)?.Roll(notches);

    internal static void Advance()
    {
        foreach (var touch in Touches.Current)
            try { Handle(touch); }
            catch (Exception error) { Log.Exception(error); }
    }

    static void Handle(Touch touch)
    {
        if (touch.Phase == TouchPhase.Began)
        {
            var hit = HitAt(touch.Position);
            var target = Control<ITouchTarget>(hit);
            var begun = presses[touch.Id] = new() { Front = target, Target = target, Draggable = Controls<IDragTarget>(hit), IsInside = true };
            begun.IsEcho = hit?.GetAbove<Canvas>()?.Since > touch.Moment
                || target != lastTap.Front && IsWithin(Slip, touch.Position, lastTap.Place) && IsUnseen(target, touch.Moment);
            foreach (var held in begun.Draggable)
                if (held.Catches()) begun.Target = null;
            if (begun.Target is Component pressed) begun.Scale = pressed.Transform.LocalScale;
            begun.Target?.OnTouchDown(touch);
            return;
        }
        if (!presses.TryGetValue(touch.Id, out var press)) return;
        if (press.Target is Component { IsRunning: false }) press.Target = null;
        if (press.Dragged is Component { IsRunning: false }) press.Dragged = null;
        var way = touch.Position - touch.Start;
        float slip = press.Target is null or IDragTarget ? 0 : Tremble * Screen.DotsPerInch / Canvas.PixelsPerUnit;
        if (!press.IsDragging && !IsWithin(MathF.Max(DragThreshold, slip), touch.Position, touch.Start))
        {
            press.Draggable.RemoveAll(static target => target is Component { IsRunning: false });
            press.Dragged = press.Draggable.Find(target => target.Suits(way)) ?? press.Draggable.FirstOrDefault();
            press.IsDragging = press.Dragged != null;
            if (press.Dragged != null && press.Target != press.Dragged) LetGo(press, touch);
            press.Dragged?.OnDragBegin(touch);
        }
        bool inside = IsOn(press, touch.Position);
        if (!touch.IsOver)
        {
            if (press.IsDragging) press.Dragged?.OnDrag(touch);
            if (press.IsInside && !inside) press.Target?.OnTouchLeave(touch);
            press.IsInside = inside;
            return;
        }
        presses.Remove(touch.Id);
        if (press.IsDragging) press.Dragged?.OnDragEnd(touch);
        press.Target?.OnTouchUp(touch);
        if (touch.Phase == TouchPhase.Ended && !press.IsEcho)
        {
            if (!press.IsDragging) lastTap = (press.Front, touch.Position, touch.Moment);
            if (inside) press.Target?.OnTouchClick(touch);
        }
        if (press.IsEcho) lastEcho = touch.Moment;
        if (inside && press.Target is Component { IsRunning: true }) press.Target.OnTouchLeave(touch);
    }

    /// <summary>
    /// The finger makes the second half of a double click, and the first half has brought something else to its place: it is not meant for that. Who
    /// taps on the same control again means it. The same goes for a tap that is older than the window it would hit.
    /// </summary>
    public static bool IsEcho(int finger) => presses.TryGetValue(finger, out var press) && press.IsEcho;

    /// <summary>
    /// Nobody can have seen yet what the last tap has brought. Clicks that follow it in a run leave no time to look either; after a second at the
    /// latest they are meant. That is so between controls only: toys have been seen before, and whoever taps where nothing answers yet is waiting.
    /// </summary>
    static bool IsUnseen(ITouchTarget? target, double moment)
    {
        double since = moment - lastTap.Moment;
        return since < Unseen || target != null && lastTap.Front != null && since < 2 * Unseen && moment - lastEcho < Hurry;
    }

    /// <summary>Whether a finger is still on the control that it pressed. A button shrinks under it, but counts as large as it was.</summary>
    static bool IsOn(Press press, Vector2 finger)
    {
        if (press.Target is not Component { Transform: var target }) return false;
        var pivot = target.Position.AsVector2();
        var held = pivot + (finger - pivot) * (target.LocalScale / press.Scale).AsVector2();
        return Control<ITouchTarget>(HitAt(finger)) == press.Target || Control<ITouchTarget>(HitAt(held)) == press.Target;
    }

    static bool IsWithin(float units, Vector2 one, Vector2 other) => Vector2.Distance(one, other) <= units * Canvas.PixelsPerUnit;

    static void LetGo(Press press, Touch touch)
    {
        if (press.IsInside) press.Target?.OnTouchLeave(touch);
        press.Target = null;
        press.IsInside = false;
    }

    internal static void Reset()
    {
        presses.Clear();
        (lastTap, lastEcho) = (NoTap, double.NegativeInfinity);
    }
}
