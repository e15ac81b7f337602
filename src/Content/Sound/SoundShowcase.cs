using Content.Interface;

namespace Content.Sound;

/// <summary>All sounds of the game; a tap plays one, music goes on until the next.</summary>
static class SoundShowcase
{
    [Showcase("sounds")]
    static SceneObject Build()
    {
        List<SoundItem> items = [];
        ListView list = null!;
        var page = new Widget(At.Fill(), "Page")
        {
            new Canvas(),
            new Image(Kit.Table),
            new Widget(At.Fill(30, 40, 30, 220), "Window")
            {
                new Image(Colour.Clear), new Mask(), new ScrollView(),
                new Widget(At.AcrossTop(0), "Sounds") { (list = new ListView(new(510, 100), Fill, columns: 2) { Padding = 10 }) },
            },
            new ToyButton(Tone.Red, At.BottomLeft(420, 130, 80, 50), new Button(() => Audio.Stop(SoundChannel.Music)), "Stop music"),
            new ToyButton(Tone.Violet, At.BottomRight(420, 130, 80, 50),
                new Button(() => Audio.MusicShare = Audio.MusicShare < 1 ? 1 : .3f), "Softer"),
        };
        page.Place();
        Load().RunAlone();
        return page;

        async Task Load()
        {
            await foreach (var item in new SoundBank(AppPaths.Cache).Load())
            {
                items.Add(item);
                Audio.Add(item);
                list.SetCount(items.Count, stay: true);
            }
        }

        Widget Fill(ListView view, int index)
        {
            var cell = view.Cell("Sound", () =>
            {
                var button = new Button();
                return new ToyButton(Tone.Cream, At.Centre(496, 92), button, " ").With(new Tap(button));
            });
            var item = items[index];
            ((ToyButton)cell).Label!.LeastSize = .6f;
            ((ToyButton)cell).Label!.Text = item.Id[(item.Id.IndexOf('_') + 1)..];
            cell.Get<Tap>()!.Play = () => Audio.Play(item.Id, item.Category == "BGM" ? SoundChannel.Music : SoundChannel.Default);
            return cell;
        }
    }

    /// <summary>What a cell plays now; cells are used again for other sounds.</summary>
    sealed class Tap : Component
    {
        public Tap(Button button) => button.Clicked.Add(() => Play?.Invoke());
        public Func<PlayingSound>? Play { get; set; }
    }
}
