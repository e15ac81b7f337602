namespace Content.Interface;

/// <summary>Three buttons, of which the middle one wanders and alone can be touched.</summary>
static class OpeningShowcase
{
    const float Way = 400, Seconds = 4;

    [Showcase("opening")]
    static Widget Build()
    {
        int count = 0;
        Widget Button(Tone tone, float y)
        {
            ToyButton button = null!;
            return button = new ToyButton(tone, At.Centre(420, 150, y: y), new Button(() => button.Label!.Text = $"{++count}"), tone.Name);
        }
        Widget still = Button(Tone.Blue, 300), wandering = Button(Tone.Green, 0), behind = Button(Tone.Red, -60);
        return new Widget(At.Fill(), "Page")
        {
            new Canvas(), new Image(Kit.Table), still, behind, wandering,
            new Widget(At.Fill(), "Lesson") { new Canvas { Order = 10 }, new Opening(wandering.Rect, Borders.All(26)) },
            new Animator(new AnimatorController(new Clip("Wander", Seconds, loops: true)
            {
                Track.Move(wandering.Name, (0, new(-Way / 2, 0, 0)), (Seconds / 2, new(Way / 2, 0, 0)), (Seconds, new(-Way / 2, 0, 0))),
            })),
        };
    }
}
