/*
 * Lays out samples of the kit's widgets on one canvas, from buttons and ribbons to texts in
 * several scripts and running counters. Build fills the groups of buttons and signs in loops
 * first, then places them in the tree with the rest. The parts stand at fixed heights down the
 * page, so one that grows needs those below it moved. Rolling then drives the counters frame by
 * frame.
 */
namespace Content.Interface;

/// <summary>All parts of the kit on one page.</summary>
static class InterfaceShowcase
{
    [Showcase("interface")]
    static SceneObject Build()
    {
        // Four to a row take 4 × 236 + 3 × 14 = 986 of the 1000 in width; the eight tones below
        // make two rows.
        var buttons = new Widget(At.Top(1000, 330, y: 90), "Buttons") { new Grid(4, new(236, 100), 14) };
        foreach (var (tone, text) in new[]
        {
            (Tone.Green, "Play"), (Tone.Blue, "Info"), (Tone.Yellow, "Buy"), (Tone.Red, "Quit"),
            (Tone.Violet, "Event"), (Tone.Pink, "Gift"), (Tone.Cream, "Later"), (Tone.Grey, "Locked"),
        })
            buttons.Add(new ToyButton(tone, At.Group(236, 100), new Button(), text));
        // Ten buttons of 90 with gaps of 8 take 972 of the 1000, so the ten signs taken below just
        // fit.
        var signs = new Widget(At.Top(1000, 90, y: 330), "Signs") { new Row(8) };
        foreach (var (i, sign) in Enum.GetValues<Sign>().Take(10).Index())
        {
            // Walks through the first six tones and starts over: index 7 gets tone 1 again.
            // Tone.All must hold at least six.
            var tone = Tone.All[i % 6];
            var button = new ToyButton(tone, At.Group(90, 90), new Button());
            button.Add(new Drawn(Signs.Name(sign, tone), At.Centre(52, 52)));
            // Greys out the tenth, to show that look beside the others; with fewer than ten signs
            // nothing is greyed.
            if (i == 9) button.With(new Greyed());
            signs.Add(button);
        }
        return new Widget(At.Fill(), "Interface")
        {
            new Canvas(),
            new Image(Kit.Table),
            new Words("Buttons", Kit.Caption, At.TopLeft(400, 40, 50, 40), TextAlign.Left),
            buttons,
            signs,
            new Widget(At.Top(1000, 150, y: 440))
            {
                new Row(10),
                new Ribbon(Tone.Blue, At.Group(320, 90), "Shop", isShort: true),
                new Ribbon(Tone.Green, At.Group(320, 90), "You win!", isShort: true),
                new Ribbon(Tone.Violet, At.Group(320, 90), "Album", isShort: true),
            },
            new Gauge(Tone.Green, At.TopLeft(480, 50, 50, 600), .35f, "35%"),
            new Gauge(Tone.Yellow, At.TopLeft(230, 44, 560, 604), .7f, "7/10"),
            new Gauge(Tone.Pink, At.TopLeft(230, 44, 810, 604), 1, "Full"),
            new Drawn(Panels.Name(Tone.Violet), At.Top(900, 560, y: 720))
            {
                new Ribbon(Tone.Red, At.Top(760, 150, y: -60), "Daily gift"),
                new Drawn(Panels.Well, At.Top(720, 220, y: 130))
                {
                    new Row(20),
                    new Drawn(Cells.Name(Tone.Cream), At.Group(180, 180)),
                    new Drawn(Cells.Name(Tone.Yellow), At.Group(180, 180)),
                    new Drawn(Cells.Name(Tone.Blue), At.Group(180, 180)),
                },
                new ToyButton(Tone.Green, At.Bottom(360, 120, y: 60), new Button(), "Claim"),
            },
            new Words("Level complete!", Kit.Title.At(56), At.TopLeft(490, 90, 50, 1340), TextAlign.Left),
            new Words("Уровень пройден!", Kit.Title.On(Tone.Blue).At(46), At.TopRight(450, 90, 50, 1340)),
            new Words("レベルクリア！　스테이지 클리어!　關卡完成！", Kit.Title.On(Tone.Violet).At(48), At.Top(980, 80, y: 1430)),
            new Words("Find three of a kind before the <color=#E0475A>rack is full</color>. A longer text wraps at the end of its widget, as one would expect of it.",
                Kit.Body, At.Top(980, 150, y: 1520), TextAlign.Left, wraps: true),
            new Words("在架子裝滿之前，把三個相同的玩具放在一起。長文字會在適當的地方換行，標點不會出現在行首。", Kit.Body, At.Top(980, 110, y: 1660), TextAlign.Left, wraps: true),
            new Widget(At.Top(1000, 76, y: 1800), "Counters")
            {
                new Row(100),
                new Counter("Item_Gold", out var gold, At.Group(250, 76)).With(new Rolling(gold, 60)),
                new Counter("Item_Heart", out var hearts, At.Group(250, 76)).With(new Rolling(hearts, 7)),
                new Counter("Icon_Star", out var stars, At.Group(250, 76)).With(new Rolling(stars, 12_345)),
            },
        };
    }

    /// <summary>Counts on in every frame: texts that never rest must show at once and cost nothing that stays.</summary>
    sealed class Rolling(Label label, float perSecond) : Component
    {
        /// <summary>
        /// Derives the number from the time instead of adding up, so it does not depend on the
        /// frame rate; the cast drops fractions. At 7 per second the text is set in each frame but
        /// changes about every .14 s, while at 12,345 it differs in practically every frame.
        /// </summary>
        protected override void OnUpdate() => label.Text = ((long)(Time.Real * perSecond)).ToString("N0");
    }
}
