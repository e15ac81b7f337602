using System.Numerics;

namespace Engine;

/// <summary>
/// A long list or grid in a <see cref="ScrollView"/> of which only the visible cells exist. Cells come from the callback by their index; those
/// that leave the view are used again for the same template.
/// </summary>
public sealed class ListView : Component
{
    readonly Dictionary<int, Widget> alive = [];
    readonly Dictionary<string, Stack<Widget>> idle = [];
    readonly List<int> leaving = [];
    readonly Func<ListView, int, Widget?> fill;
    ScrollView? scroll;

    /// <summary>Where each row begins, and behind the last one where that ends.</summary>
    float[] starts = [0];

    /// <param name="cell">Size of a cell with its distance to the next.</param>
    /// <param name="fill">Takes a cell with <see cref="Cell"/> and fills it in. Null leaves the place empty.</param>
    /// <param name="columns">Cells side by side; in a horizontal list, cells one below the other.</param>
    public ListView(Vector2 cell, Func<ListView, int, Widget?> fill, int columns = 1)
    {
        (CellSize, this.fill, Columns) = (cell, fill, columns);
    }

    public Vector2 CellSize { get; }
    public int Columns { get; }

    /// <summary>Free room before the first and behind the last row.</summary>
    public float Padding { get; init; }

    /// <summary>More of it before the first row, where that is topped by something.</summary>
    public float Headroom { get; init; }

    /// <summary>More of it behind the last row, where something lies over the end of the view.</summary>
    public float Tail { get; init; }

    /// <summary>Goes on to the right instead of down.</summary>
    public bool IsHorizontal { get; init; }

    /// <summary>How long the row of this number is, with its distance to the next, where they differ. Asked whenever the count is set.</summary>
    public Func<int, float>? RowLength { get; init; }

    public ScrollView Scroll => scroll ??= Object.GetAbove<ScrollView>() ?? throw new InvalidOperationException("A list needs a scroll view around it.");

    public int Count { get; private set; }

    /// <summary>The cells that exist now, by their index.</summary>
    public IReadOnlyDictionary<int, Widget> Visible => alive;

    /// <summary>Index of the axis along which the list goes on.</summary>
    int Along => IsHorizontal ? 0 : 1;

    int Rows => starts.Length - 1;

    /// <summary>Sets how many cells there are and goes back to the first, unless told to stay.</summary>
    public void SetCount(int cells, bool stay = false)
    {
        Count = cells;
        starts = new float[(cells + Columns - 1) / Columns + 1];
        starts[0] = Headroom + Padding;
        for (int row = 0; row < Rows; row++) starts[row + 1] = starts[row] + (RowLength?.Invoke(row) ?? CellSize[Along]);
        var rect = (UIRect)Transform;
        var size = rect.Size;
        size[Along] = starts[^1] + Padding + Tail;
        rect.Size = size;
        if (!stay) Scroll.Position = new(0, 1);
        Refresh();
    }

    /// <summary>Fills all visible cells anew.</summary>
    public void Refresh()
    {
        foreach (int index in alive.Keys.ToArray()) Return(index);
        ShowVisible();
    }

    /// <summary>A cell made by a template, new or used before.</summary>
    public Widget Cell(string template, Func<Widget> make)
    {
        if (idle.TryGetValue(template, out var stack) && stack.TryPop(out var used))
        {
            used.Active = true;
            return used;
        }
        var made = make();
        made.Name = template;
        Object.Add(made);
        return made;
    }

    /// <summary>Brings a row to the upper or left edge of the view, less an offset.</summary>
    public void JumpTo(int index, float offset = 0)
    {
        Scroll.Stop();
        Scroll.Offset = Vector2.Clamp(OffsetOf(index, offset), default, Scroll.Room);
        ShowVisible();
    }

    /// <summary>Glides there.</summary>
    public Tween SnapTo(int index, float offset = 0, float seconds = .3f) => Scroll.ScrollTo(OffsetOf(index, offset), seconds);

    protected override void OnEnable() => Scroll.Moved.Add(ShowVisible);
    protected override void OnDisable() => Scroll.Moved.Remove(ShowVisible);

    Vector2 OffsetOf(int index, float less)
    {
        var offset = Vector2.Zero;
        offset[Along] = starts[index / Columns] - less;
        return offset;
    }

    /// <summary>The row that lies at a distance from the list's begin, or the nearest one.</summary>
    int RowAt(float distance)
    {
        int found = Array.BinarySearch(starts, distance);
        return Math.Clamp(found >= 0 ? found : ~found - 1, 0, Math.Max(Rows - 1, 0));
    }

    void ShowVisible()
    {
        float from = Scroll.Offset[Along], to = from + Scroll.Window.Size[Along];
        int first = RowAt(from) * Columns, last = RowAt(MathF.BitDecrement(to)), end = Math.Min((last + 1) * Columns, Count);
        foreach (int index in alive.Keys)
            if (index < first || index >= end) leaving.Add(index);
        foreach (int index in leaving) Return(index);
        leaving.Clear();
        for (int index = first; index < end; index++)
            if (!alive.ContainsKey(index) && fill(this, index) is { } cell)
            {
                alive[index] = cell;
                Put(cell.Rect, index);
            }
    }

    /// <summary>In the middle of its row, which is centred in the list.</summary>
    void Put(UIRect cell, int index)
    {
        int row = index / Columns;
        float along = (starts[row] + starts[row + 1]) / 2, across = (index % Columns - (Columns - 1) / 2f) * CellSize[1 - Along];
        cell.AnchorMin = cell.AnchorMax = IsHorizontal ? new(0, .5f) : new(.5f, 1);
        cell.Pivot = new(.5f);
        cell.AnchoredPosition = IsHorizontal ? new(along, -across) : new(across, -along);
    }

    void Return(int index)
    {
        var cell = alive[index];
        alive.Remove(index);
        cell.Active = false;
        if (!idle.TryGetValue(cell.Name, out var stack)) idle[cell.Name] = stack = [];
        stack.Push(cell);
    }
}
