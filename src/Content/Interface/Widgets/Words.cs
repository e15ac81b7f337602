namespace Content.Interface;

/// <summary>A widget that shows a text.</summary>
public sealed class Words : Widget
{
    public Words(string text, TextLook look, At place, TextAlign align = TextAlign.Centre, bool wraps = false) : base(place, "Words") =>
        Add(Label = new(text, look, align, wraps));

    public Words(out Label label, TextLook look, At place, TextAlign align = TextAlign.Centre, bool wraps = false)
        : this("", look, place, align, wraps) =>
        label = Label;

    public Label Label { get; }
}
