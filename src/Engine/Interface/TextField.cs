using System.Globalization;

namespace Engine;

/// <summary>A line that the player types in. It shows itself through a label on the same widget or below it.</summary>
public sealed class TextField : Component, ITouchTarget
{
    static TextField? selected;
    string text = "";

    /// <summary>The longest text, in UTF-16 units.</summary>
    public int Longest { get; init; } = 64;

    /// <summary>Shown in pale while there is no text.</summary>
    public string Placeholder { get; set; } = "";

    /// <summary>Raised with the new text after each change.</summary>
    public Relay<string> Edited { get; } = new();
    public Relay Selected { get; } = new();

    /// <summary>Raised with the final text when the field loses the player's attention.</summary>
    public Relay<string> Deselected { get; } = new();

    public bool IsSelected => selected == this;

    public string Text
    {
        get => text;
        set
        {
            if (value.Length > Longest) value = value[..(char.IsHighSurrogate(value[Longest - 1]) ? Longest - 1 : Longest)];
            if (value == text) return;
            text = value;
            Edited.Dispatch(text);
        }
    }

    public void Select()
    {
        if (selected == this) return;
        selected.OrNull()?.Deselect();
        selected = this;
        Selected.Dispatch();
    }

    public void Deselect()
    {
        if (selected != this) return;
        selected = null;
        Deselected.Dispatch(text);
    }

    public void OnTouchClick(Touch touch) => Select();

    protected override void OnDisable() => Deselect();

    protected override void OnUpdate()
    {
        if (IsSelected)
        {
            if (Touches.PrimaryBegan && Pointer.HitAt(Touches.Current[0].Position)?.GetAbove<TextField>() != this) Deselect();
            else
            {
                // An input method may finish a word with the very key press that ends the line.
                if (Keys.Typed.Length > 0) Text += Keys.Typed;
                if (Keys.Erase && text.Length > 0) Text = text[..StringInfo.ParseCombiningCharacters(text)[^1]];
                if (Keys.Enter) Deselect();
            }
        }
        if (Object.GetBelow<Label>() is not { } label) return;
        bool blinks = IsSelected && Time.Real % 1 < .5;
        label.Text = text.Length == 0 && !IsSelected ? Placeholder : blinks ? text + "|" : text;
        label.Alpha = text.Length == 0 && !IsSelected ? .5f : 1;
    }
}
