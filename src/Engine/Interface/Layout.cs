using System.Numerics;

namespace Engine;

/// <summary>Says what a widget asks of the layout group around it; without one the widget's own size counts.</summary>
public sealed class LayoutItem : Component
{
    public float? Width { get; set => Layout.Set(this, ref field, value); }
    public float? Height { get; set => Layout.Set(this, ref field, value); }

    /// <summary>The widget asks for no more than this, however much it would fill.</summary>
    public float Widest { get; set => Layout.Set(this, ref field, value); } = float.MaxValue;

    /// <summary>The widget's share of the room that is left over.</summary>
    public float Flexible { get; set => Layout.Set(this, ref field, value); }

    /// <summary>Takes the widget out of the group's reckoning.</summary>
    public bool IsIgnored { get; set => Layout.Set(this, ref field, value); }
}

/// <summary>Arranges the active children of its widget, and may give the widget itself the size they need.</summary>
public abstract class LayoutGroup : Component
{
    public Borders Padding { get; set => Layout.Set(this, ref field, value); }
    public float Gap { get; set => Layout.Set(this, ref field, value); }

    /// <summary>Where the children stand when there is room to spare: 0 at the left or top, 1 at the right or bottom.</summary>
    public float Align { get; set => Layout.Set(this, ref field, value); } = .5f;

    /// <summary>The widget grows and shrinks with what is in it.</summary>
    public bool FitsWidth { get; set => Layout.Set(this, ref field, value); }
    public bool FitsHeight { get; set => Layout.Set(this, ref field, value); }

    /// <summary>Makes the children as large as the room across the group's direction.</summary>
    public bool Stretches { get; set => Layout.Set(this, ref field, value); }

    protected override void OnEnable() => Layout.Ask((UIRect)Transform);

    internal abstract Vector2 Needed(UIRect rect);

    /// <param name="axis">0 places and sizes them horizontally, 1 vertically.</param>
    internal abstract void Arrange(UIRect rect, int axis);

    private protected static IEnumerable<UIRect> Children(UIRect rect)
    {
        for (int i = 0; i < rect.Children.Count; i++)
            if (rect.Children[i] is UIRect child && child.Object.Active && child.Object.Get<LayoutItem>() is not { IsIgnored: true })
                yield return child;
    }

    /// <summary>Puts a child's lower or left edge at a distance from the parent's left or top one.</summary>
    private protected static void Put(UIRect child, int axis, float from, float length)
    {
        var (min, max, size, at) = (child.AnchorMin, child.AnchorMax, child.SizeDelta, child.AnchoredPosition);
        min[axis] = max[axis] = axis;
        size[axis] = length;
        at[axis] = axis == 0 ? from + child.Pivot.X * length : -from - (1 - child.Pivot.Y) * length;
        if (min != child.AnchorMin) child.AnchorMin = min;
        if (max != child.AnchorMax) child.AnchorMax = max;
        if (size != child.SizeDelta) child.Stretch(size);
        if (at != child.AnchoredPosition) child.AnchoredPosition = at;
    }
}

/// <summary>Keeps layout groups up to date: those that something has changed in, once a frame, before drawing.</summary>
public static class Layout
{
    static readonly List<UIRect> asked = [];
    static bool working;

    /// <summary>The size a widget would like to have.</summary>
    public static Vector2 Preferred(UIRect rect, float width = 0)
    {
        var item = rect.Object.Get<LayoutItem>();
        var size = rect.OwnSize;
        if (rect.Object.Get<LayoutGroup>() is { IsRunning: true } group)
        {
            var needed = group.Needed(rect);
            if (group.FitsWidth) size.X = needed.X;
            if (group.FitsHeight) size.Y = needed.Y;
        }
        else if (rect.Object.Get<Graphic>() is { } graphic)
        {
            // Lines wrap within the width that the widget has got by now.
            float high = size.Y > 0 ? size.Y : graphic.Preferred(size.X > 0 ? size.X : rect.SizeDelta.X > 0 ? rect.SizeDelta.X : width).Y;
            size = new(size.X > 0 ? size.X : graphic.Preferred(width).X, high);
        }
        return new(MathF.Min(item?.Width ?? size.X, item?.Widest ?? float.MaxValue), item?.Height ?? size.Y);
    }

    /// <summary>Lays a branch out inside this call, from its top to its leaves, first across and then down.</summary>
    public static void Rebuild(UIRect branch)
    {
        RebuildHorizontal(branch);
        RebuildVertical(branch);
    }

    public static void RebuildHorizontal(UIRect branch) => Arrange(branch, 0);
    public static void RebuildVertical(UIRect branch) => Arrange(branch, 1);

    static void Arrange(UIRect branch, int axis)
    {
        bool outer = working;
        working = true;
        if (branch.Object.Get<LayoutGroup>() is { IsRunning: true } group)
            try { Arrange(branch, group, axis); }
            catch (Exception error) { Log.Exception(error, group); } // its widgets stay where they are, all others go on
        for (int i = 0; i < branch.Children.Count; i++)
            if (branch.Children[i] is UIRect child && child.Object.Active) Arrange(child, axis);
        working = outer;
    }

    static void Arrange(UIRect branch, LayoutGroup group, int axis)
    {
        if (axis == 0 ? group.FitsWidth : group.FitsHeight)
        {
            var size = branch.Size;
            size[axis] = group.Needed(branch)[axis];
            if (size != branch.Size) branch.Size = size;
        }
        group.Arrange(branch, axis);
    }

    /// <summary>Changes a wish that the layout has to follow.</summary>
    internal static void Set<T>(Component part, ref T wish, T value)
    {
        if (EqualityComparer<T>.Default.Equals(wish, value)) return;
        wish = value;
        Ask(part.Owner?.Transform as UIRect);
    }

    /// <summary>Notes that something in or around this widget has changed.</summary>
    internal static void Ask(UIRect? rect)
    {
        if (working || rect == null) return;
        // A change may spread through all groups that lie directly around each other.
        UIRect? top = null;
        for (var at = rect; at?.Object.Get<LayoutGroup>() != null || at == rect; at = at.Parent as UIRect)
            if (at.Object.Get<LayoutGroup>() != null) top = at;
        if (top != null && !asked.Contains(top)) asked.Add(top);
    }

    internal static void Refresh()
    {
        for (int i = 0; i < asked.Count; i++)
            if (asked[i] && asked[i].Object.IsActive) Rebuild(asked[i]);
        asked.Clear();
    }

    internal static void Reset() => asked.Clear();
}
