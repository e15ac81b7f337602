using System.Numerics;

namespace Engine;

/// <summary>Children side by side, or one below the other.</summary>
public abstract class Line(int direction) : LayoutGroup
{
    internal override Vector2 Needed(UIRect rect)
    {
        Vector2 sum = default;
        int count = 0;
        foreach (var child in Children(rect))
        {
            var size = Layout.Preferred(child, rect.Width);
            sum[direction] += size[direction];
            sum[1 - direction] = MathF.Max(sum[1 - direction], size[1 - direction]);
            count++;
        }
        sum[direction] += Gap * Math.Max(count - 1, 0);
        return sum + new Vector2(Padding.Left + Padding.Right, Padding.Top + Padding.Bottom);
    }

    internal override void Arrange(UIRect rect, int axis)
    {
        float before = axis == 0 ? Padding.Left : Padding.Top, after = axis == 0 ? Padding.Right : Padding.Bottom;
        float room = rect.Size[axis] - before - after;
        if (axis != direction)
        {
            foreach (var child in Children(rect))
            {
                float length = Stretches ? room : Layout.Preferred(child, rect.Width)[axis];
                Put(child, axis, before + (room - length) * (Stretches ? 0 : Align), length);
            }
            return;
        }
        float used = 0, flexible = 0;
        int count = 0;
        foreach (var child in Children(rect))
        {
            used += Layout.Preferred(child, rect.Width)[axis];
            flexible += child.Object.Get<LayoutItem>()?.Flexible ?? 0;
            count++;
        }
        used += Gap * Math.Max(count - 1, 0);
        float spare = MathF.Max(room - used, 0), at = before + (flexible > 0 ? 0 : (room - used) * Align);
        foreach (var child in Children(rect))
        {
            float share = flexible > 0 ? (child.Object.Get<LayoutItem>()?.Flexible ?? 0) / flexible : 0;
            float length = Layout.Preferred(child, rect.Width)[axis] + spare * share;
            Put(child, axis, at, length);
            at += length + Gap;
        }
    }
}

/// <summary>Children side by side, from the left.</summary>
public sealed class Row : Line
{
    public Row(float gap = 0) : base(0) => Gap = gap;
}

/// <summary>Children one below the other, from the top.</summary>
public sealed class Column : Line
{
    public Column(float gap = 0) : base(1) => Gap = gap;
}

/// <summary>Children of one size, row by row from the top left.</summary>
public sealed class Grid : LayoutGroup
{
    public Grid(int columns, Vector2 cell, float gap = 0) => (Columns, Cell, Gap) = (columns, cell, gap);

    public int Columns { get; set => Layout.Set(this, ref field, value); }

    /// <summary>When set, this many rows share the children, and <see cref="Columns"/> does not count.</summary>
    public int? Rows { get; set => Layout.Set(this, ref field, value); }

    public Vector2 Cell { get; set => Layout.Set(this, ref field, value); }

    int Across(int count) => Rows is { } rows ? Math.Max((count + rows - 1) / rows, 1) : Columns;

    internal override Vector2 Needed(UIRect rect)
    {
        int count = Children(rect).Count(), across = Across(count), rows = (count + across - 1) / across, columns = Math.Min(count, across);
        return new(Padding.Left + Padding.Right + columns * (Cell.X + Gap) - Gap, Padding.Top + Padding.Bottom + rows * (Cell.Y + Gap) - Gap);
    }

    internal override void Arrange(UIRect rect, int axis)
    {
        float spare = axis == 0 ? (rect.Width - Needed(rect).X) * Align : 0, start = axis == 0 ? Padding.Left : Padding.Top;
        int i = 0, across = Across(Children(rect).Count());
        foreach (var child in Children(rect))
        {
            int place = axis == 0 ? i % across : i / across;
            Put(child, axis, start + spare + place * (Cell[axis] + Gap), Cell[axis]);
            i++;
        }
    }
}
