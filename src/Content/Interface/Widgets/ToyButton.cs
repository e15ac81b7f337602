namespace Content.Interface;

/// <summary>A thick plastic button: a word, an icon, or whatever is put on its face. Pressed, it sinks onto its lip.</summary>
public sealed class ToyButton : Drawn
{
    const float Sink = 8;

    readonly Tone tone;
    readonly Widget face;

    /// <param name="button">The control behind it; a plain one by default.</param>
    public ToyButton(Tone tone, At place, Button button, string text = "") : base(Buttons.Name(tone), place, catchesTouches: true)
    {
        this.tone = tone;
        Name = text.Length > 0 ? text : "Button";
        base.Add(face = new(Inside, "Face"));
        if (text.Length > 0) face.Add(Label = new(text, Kit.Button.On(tone).At(Rect.SizeDelta.Y * Kit.ButtonText)));
        Add(button);
        button.Pressed.Add(Press);
    }

    /// <summary>The word on the button; null when it has none.</summary>
    public Label? Label { get; }

    /// <summary>Puts something on the face, so that it sinks along.</summary>
    public new void Add(SceneObject? child) => face.Add(child);

    void Press(bool down)
    {
        Picture.Art = ArtCatalogue.Find(Buttons.Name(tone, down));
        face.Rect.LocalPosition = new(face.Rect.LocalPosition.X, RestingHeight - (down ? Sink : 0), 0);
    }

    float RestingHeight
    {
        get
        {
            float scale = Rect.Height / Picture.Art!.Height;
            var inside = ArtCatalogue.Find(Buttons.Name(tone))!.Inside;
            return (inside.Bottom - inside.Top) * scale / 2;
        }
    }
}
