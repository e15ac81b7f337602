namespace Engine.Tests;

public class ScriptTests : EngineTest
{
    readonly List<string> story = [];

    class Page(List<string> story, string name) : Component
    {
        public Widget? hidden, shown;
        public Task Buy() { story.Add($"{name} buys"); return Task.CompletedTask; }
        public void Hide() => story.Add($"{name} hides");
    }

    sealed class Shop(List<string> story, string name) : Page(story, name);

    Widget Open(int order)
    {
        Shop shop = new(story, $"{order}");
        Widget Control(At place, Action clicked) => new(place) { new Image(Colour.White), new Button(clicked) };
        var page = new Widget(At.Fill(), "Shop")
        {
            new Canvas { Order = order }, shop,
            Control(At.Fill(), shop.Hide), // its middle lies under the others
            Control(At.Centre(800, 800), () => story.Add("paper")),
            Control(At.Top(100, 100), () => Run(async () => await shop.Buy())),
            (shop.shown = Control(At.Bottom(100, 100), () => story.Add($"{order} shown"))),
            (shop.hidden = Control(At.Bottom(100, 100), () => { })),
        };
        shop.shown.Add(new Label("Sold out", new(30, Colour.White, Colour.White, Colour.Black)));
        shop.hidden.Active = false;
        page.Place();
        return page;
    }

    static void Run(Func<Task> work) => work().RunAlone();

    /// <summary>Plays to the end and answers the exit code.</summary>
    int Play(string script)
    {
        new Script(new StringReader(script)).Run().RunAlone();
        for (int i = 0; i < 1000 && !Application.IsQuitting; i++) Frame();
        Assert.True(Application.IsQuitting);
        return Application.ExitCode;
    }

    [Fact]
    public void A_control_is_tapped_by_what_the_code_calls_it_or_by_its_words()
    {
        Open(order: 0);
        Open(order: 10);
        new Widget(At.Fill(), "Fading") { new Canvas { Order = 20, TakesTouches = false }, new Label("Sold out", new(30, Colour.White, Colour.White, Colour.Black)) }.Place();
        Assert.Equal(0, Play("""
            tap Shop.Hide
            tap Page.Hide
            tap Page.Buy
            tap Shop.shown
            tap Sold out
            """));
        Assert.Equal(["10 hides", "10 hides", "10 buys", "10 shown", "10 shown"], story);
    }

    [Fact]
    public void A_wait_ends_even_while_the_game_stands_still() => Assert.Equal(0, Play("""
        set time-scale 0
        wait 1
        """));

    [Theory]
    [InlineData("tap Shop.hidden")]
    [InlineData("tap Shop.Sell")]
    [InlineData("until frame.count=0 0.1")]
    [InlineData("restart")]
    [InlineData("dance")]
    public void What_cannot_be_done_ends_the_program_unless_it_was_only_tried(string command)
    {
        Open(order: 0);
        Assert.Equal(0, Play($"try {command}"));
        Application.Reset();
        Assert.Equal(1, Play(command));
    }

    [Fact]
    public void A_tap_on_something_covered_fails()
    {
        Open(order: 0);
        new Widget(At.Fill(), "Veil") { new Canvas { Order = 5 }, new Image(Colour.Black) }.Place();
        Assert.Equal(1, Play("tap Page.Buy"));
    }

    [Fact]
    public void Without_a_window_time_waits_for_what_the_own_back_end_owes()
    {
        double before = 0, after = 0;
        async Task Ask()
        {
            await Wait.NextFrame();
            before = Time.Real;
            await Background.Expect(Answer());
            after = Time.Real;
            Application.Quit();
        }
        static async Task<bool> Answer()
        {
            await Task.Delay(200).ConfigureAwait(false);
            return true;
        }
        Host.Run(new() { Windowless = true }, () => Ask().RunAlone());
        Assert.InRange(after - before, 0, .02);
    }

    [Fact]
    public void Settings_at_the_top_hold_before_the_program_starts()
    {
        long now = Clock.UtcMilliseconds;
        Script.Restart = () => story.Add("restart");
        new Script(new StringReader("# tomorrow\nset clock-offset 86400\nset clock-offset 86400.5\nrestart")).Run().RunAlone();
        Assert.Equal(now + 86_400_500, Clock.UtcMilliseconds);
        Assert.Empty(story);
        Frames(3);
        Assert.Equal(["restart"], story);
        Script.Restart = null;
    }

    [Fact]
    public void A_script_that_has_met_exceptions_plays_on_and_ends_with_1()
    {
        new SceneObject("bad") { new Thrower() }.Place();
        Assert.Equal(1, Play("wait 0.1\ntap 1,1\nquit"));
        TakeOut("no", Errors.Count);
    }

    sealed class Thrower : Component
    {
        protected override void OnUpdate() => throw new InvalidOperationException("no");
    }
}
