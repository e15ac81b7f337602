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
    readonly Func<ListView, int, Widget?> fill;
    ScrollView? scroll;
    int count;

    /// <param name="cell">Size of a cell with its distance to the next.</param>
    /// <param name="fill">Takes a cell with <see cref="Cell"/> and fills it in. Null leaves the place empty.</param>
    public ListView(Vector2 cell, Func<ListView, int, Widget?> fill, int columns = 1)
    {
        (CellSize, this.fill, Columns) = (cell, fill, columns);
    }

    public Vector2 CellSize { get; }
    public int Columns { get; }

    /// <summary>Free room before the first and behind the last row.</summary>
    public float Padding { get; init; }

    public ScrollView Scroll => scroll ??= Object.GetAbove<ScrollView>() ?? throw new InvalidOperationException("A list needs a scroll view around it.");

    public int Count => count;

    /// <summary>The cells that exist now, by their index.</summary>
    public IReadOnlyDictionary<int, Widget> Visible => alive;

    /// <summary>Sets how many cells there are and goes back to the first, unless told to stay.</summary>
    public void SetCount(int cells, bool stay = false)
    {
        count = cells;
        var rect = (UIRect)Transform;
        rect.Size = rect.Size with { Y = Padding * 2 + (count + Columns - 1) / Columns * CellSize.Y };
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

    /// <summary>Brings a row to the upper edge of the view, less an offset.</summary>
    public void JumpTo(int index, float offset = 0)
    {
        Scroll.Stop();
        Scroll.Offset = Vector2.Clamp(new(0, RowTop(index) - offset), default, Scroll.Room);
        ShowVisible();
    }

    /// <summary>Glides there.</summary>
    public Tween SnapTo(int index, float offset = 0, float seconds = .3f) => Scroll.ScrollTo(new(0, RowTop(index) - offset), seconds);

    /// <summary>The first cell of the row nearest to the upper edge.</summary>
    public int Nearest => count == 0 ? -1
        : Math.Clamp((int)MathF.Round((Scroll.Offset.Y - Padding) / CellSize.Y) * Columns, 0, count - 1);

    protected override void OnEnable() => Scroll.Moved.Add(ShowVisible);
    protected override void OnDisable() => Scroll.Moved.Remove(ShowVisible);

    float RowTop(int index) => Padding + index / Columns * CellSize.Y;

    void ShowVisible()
    {
        float top = Scroll.Offset.Y - Padding, height = Scroll.Window.Height;
        int first = Math.Max((int)MathF.Floor(top / CellSize.Y), 0) * Columns;
        int end = Math.Min(((int)MathF.Floor((top + height) / CellSize.Y) + 1) * Columns, count);
        foreach (int index in alive.Keys)
            if (index < first || index >= end) leaving.Add(index);
        foreach (int index in leaving) Return(index);
        leaving.Clear();
        for (int index = first; index < end; index++)
            if (!alive.ContainsKey(index) && fill(this, index) is { } cell)
            {
                alive[index] = cell;
                float x = (index % Columns + .5f) * CellSize.X - Columns * CellSize.X / 2, y = RowTop(index) + CellSize.Y / 2;
                cell.Rect.AnchorMin = cell.Rect.AnchorMax = new(.5f, 1);
                cell.Rect.Pivot = new(.5f);
                cell.Rect.AnchoredPosition = new(x, -y);
            }
    }

    readonly List<int> leaving = [];

    void Return(int index)
    {
        var cell = alive[index];
        alive.Remove(index);
        cell.Active = false;
        if (!idle.TryGetValue(cell.Name, out var stack)) idle[cell.Name] = stack = [];
        stack.Push(cell);
    }
}
