using System.Numerics;

namespace Engine;

/// <summary>
/// A line that the player types in. It stands in the place of the label on the same widget or below it, which shows the text, or while there is none
/// the placeholder, whenever nobody types.
/// </summary>
public sealed class TextField : Component, ITouchTarget, IDragTarget
{
    static TextField? selected;

    readonly TextLine line = new();
    Label? label;
    TextFieldView? view;

    /// <summary>The longest text, in UTF-16 units.</summary>
    public int Longest { get => line.Longest; init => line.Longest = value; }

    /// <summary>Shown in pale while there is no text.</summary>
    public string Placeholder { get; set; } = "";

    /// <summary>Raised with the new text after each change.</summary>
    public Relay<string> Edited { get; } = new();
    public Relay Selected { get; } = new();

    /// <summary>Raised with the final text when the field loses the player's attention.</summary>
    public Relay<string> Deselected { get; } = new();

    /// <summary>The enter key has ended the typing.</summary>
    public Relay Entered { get; } = new();

    public bool IsSelected => selected == this;

    public string Text
    {
        get => line.Text;
        set
        {
            string before = line.Text;
            line.SelectAll();
            line.Insert(value);
            Report(before);
        }
    }

    public void Select()
    {
        if (selected == this) return;
        selected.OrNull()?.Deselect();
        selected = this;
        Keys.TypedAt = ((UIRect)Transform).WorldRect;
        line.MoveTo(line.Text.Length, selects: false);
        Selected.Dispatch();
    }

    /// <summary>Also marks the whole text: what is typed next takes its place.</summary>
    public void SelectAll()
    {
        Select();
        line.SelectAll();
    }

    public void Deselect()
    {
        if (selected != this) return;
        Finish();
        selected = null;
        Keys.TypedAt = null;
        Deselected.Dispatch(line.Text);
    }

    public void OnTouchClick(Touch touch)
    {
        if (IsSelected) return;
        Select();
        PutCaret(touch.Position, selects: false);
    }

    public bool Suits(Vector2 way) => IsSelected && MathF.Abs(way.X) > MathF.Abs(way.Y);
    public void OnDrag(Touch touch) => PutCaret(touch.Position, selects: true);

    void PutCaret(Vector2 pixel, bool selects)
    {
        if (!IsSelected || View is not { } shown) return;
        Finish();
        line.MoveTo(shown.IndexAt(line.Text, pixel), selects);
    }

    /// <summary>Whoever turns away means what he sees: the last syllable of Hangul stays unfinished until something follows it.</summary>
    void Finish()
    {
        if (line.Unfinished.Length == 0) return;
        Take(new(null, line.Unfinished));
        Keys.IsComposingOver = true;
    }

    protected override void OnDisable() => Deselect();

    protected override void OnUpdate()
    {
        foreach (var stroke in Keys.Strokes)
            if (IsSelected) Take(stroke);
        // After the strokes: at a press some input methods hand over what is unfinished, and it belongs where the caret was. The second half of the
        // double click that has brought the field leaves it alone.
        if (IsSelected && Touches.PrimaryBegan && !Pointer.IsEcho(Touches.Current[0].Id))
            if (Pointer.HitAt(Touches.Current[0].Position)?.GetAbove<TextField>() != this) Deselect();
            else PutCaret(Touches.Current[0].Position, selects: false);
        if (!Application.IsFocused) Finish();
        Show();
    }

    void Take(KeyStroke stroke)
    {
        if (stroke.Key == KeyCode.Enter)
        {
            Deselect();
            Entered.Dispatch();
            return;
        }
        string before = line.Text;
        if (stroke.Key is { } key) line.Press(key, stroke.Selects);
        else if (stroke.IsUnfinished) line.Compose(stroke.Text);
        else line.Insert(stroke.Text);
        Report(before);
    }

    void Report(string before)
    {
        if (line.Text != before) Edited.Dispatch(line.Text);
    }

    TextFieldView? View => view ??= (label ??= Object.GetBelow<Label>()) is { } found ? new(found) : null;

    void Show()
    {
        if (View is not { } shown) return;
        label!.IsPlain = true;
        label.Text = IsSelected ? "" : line.Text.Length > 0 ? line.Text : Placeholder;
        label.Alpha = line.Text.Length == 0 ? .5f : 1;
        shown.Show(IsSelected ? line : null);
    }
}
