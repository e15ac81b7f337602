namespace Content.Interface;

/// <summary>One popup with two buttons and a counter, opened in seven ways.</summary>
static class PopupShowcase
{
    const float Seconds = Kit.PopupIn;

    static readonly (string Name, Action<Widget, Widget, CanvasGroup> Open)[] ways =
    [
        ("None", (_, _, group) => group.Alpha = 1),
        ("Fade", (_, _, group) => Fade(group)),
        ("Bubble", (_, panel, group) => { Fade(group); Grow(panel, .2f, Ease.OutBack); }),
        ("Bounce", (_, panel, group) => { Fade(group); Slide(panel, Ease.OutBack); }),
        ("Slide", (_, panel, group) => { Fade(group); Slide(panel, Ease.OutCubic); }),
        ("Animator", (popup, _, group) => { group.Alpha = 1; popup.Get<Animator>()!.SetTrigger("Open"); }),
        ("Full", (_, panel, group) => { group.Alpha = 1; Grow(panel, 1.1f, Ease.OutBack); }),
    ];

    [Showcase("popup")]
    static SceneObject Build()
    {
        var popup = Popup(out var panel, out var group);
        var buttons = new Widget(At.Fill(60, 300, 60, 300)) { new Column(30) };
        foreach (var (name, open) in ways)
            buttons.Add(new ToyButton(Tone.Violet, At.Group(500, 130), new Button(() =>
            {
                popup.Active = true;
                Tweens.StopAll(group);
                Tweens.StopAll(panel.Transform);
                (panel.Rect.LocalScale, panel.Rect.AnchoredPosition) = (new(1), default);
                open(popup, panel, group);
            }), name));
        return new Widget(At.Fill(), "Page") { new Canvas(), new Image(Kit.Table), buttons, popup };
    }

    static Widget Popup(out Widget panel, out CanvasGroup group)
    {
        int count = 0;
        Words counter = null!;
        var popup = new Widget(At.Fill(), "Popup")
        {
            new Canvas { Order = 10 },
            (group = new CanvasGroup()),
            new Animator(new AnimatorController(new Clip("Rest", 0),
                new Clip("Open", Seconds) { Track.Turn("Panel", (0, 40), (.2f, -4), (.3f, 0)) }).On("Open", "Open")) { IsReal = true },
            new Blur(Kit.PopupBlur), new Image(Kit.Dim),
            (panel = new Drawn(Panels.Name(Tone.Violet), At.Centre(Kit.PopupWidth, 760), catchesTouches: true)
            {
                new Ribbon(Tone.Red, At.Top(720, 150, y: -50), "Toys"),
                (counter = new Words("0", Kit.Title.At(160), At.Centre(600, 220))),
            }),
        };
        panel.Name = "Panel";
        panel.Add(new ToyButton(Tone.Red, At.BottomLeft(360, Kit.ButtonHeight, 70, 90), new Button(() => popup.Active = false), "Close"));
        panel.Add(new ToyButton(Tone.Green, At.BottomRight(360, Kit.ButtonHeight, 70, 90),
            new Button(() => counter.Label.Text = $"{++count}"), "One more"));
        popup.Active = false;
        return popup;
    }

    static void Fade(CanvasGroup group)
    {
        group.Alpha = 0;
        group.FadeTo(1, Seconds).Real();
    }

    static void Grow(Widget panel, float from, Func<float, float> ease)
    {
        panel.Rect.LocalScale = new(from);
        panel.Rect.ScaleTo(1, Seconds).Ease(ease).Real();
    }

    static void Slide(Widget panel, Func<float, float> ease)
    {
        panel.Rect.AnchoredPosition = new(0, -panel.Rect.Height);
        panel.Rect.MoveLocalYTo(0, Seconds).Ease(ease).Real();
    }
}
