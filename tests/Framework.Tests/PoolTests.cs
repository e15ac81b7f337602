using Engine;
using Zanth.Module;

/// <summary>Objects that are used again.</summary>
public class PoolTests : EngineTest
{
    static readonly List<string> story = [];
    int made;

    sealed class Ball : GOPoolItem
    {
        public override void OnReleaseItem()
        {
            base.OnReleaseItem();
            story.Add("back");
        }
        public override void OnDestroyItem() => story.Add("gone");
    }

    public PoolTests()
    {
        story.Clear();
        Assets.Register("Toys/Ball.prefab", () => new Template("Ball", () =>
        {
            made++;
            return new SceneObject("Ball").With(new Ball());
        }));
        PoolSystem.RegisterBuiltIn("Toys/Ball", "Toys/Missing");
    }

    [Fact]
    public void A_key_gives_objects_again_and_passes_over_dead_ones()
    {
        Assert.Null(PoolSystem.Get("Missing"));
        Assert.NotNull(PoolSystem.Get("Toys/Ball")); // a path is a key as well
        made = 0;
        var home = SceneObject.Create("home").Transform;
        var first = PoolSystem.Get("Ball", home)!;
        Assert.Same(home, first.Transform.Parent);
        PoolSystem.Release(first);
        Assert.False(first.Active);
        Assert.Throws<InvalidOperationException>(() => PoolSystem.Release(first));
        Assert.Same(first, PoolSystem.Get("Ball"));
        PoolSystem.Release(first);
        first.DestroyNow();
        Assert.True(PoolSystem.Get("Ball"));
        Assert.Equal(2, made);
        PoolSystem.Release(home.Object);
        PoolSystem.Release(null);
    }

    [Fact]
    public void A_later_return_counts_game_time_and_the_last_delay_holds()
    {
        var ball = PoolSystem.Get("Ball")!;
        PoolSystem.Release(ball, .2f);
        PoolSystem.Release(ball.Get<Ball>(), .5f);
        for (int i = 0; i < 4; i++) Frame(.1);
        Time.Scale = 0;
        for (int i = 0; i < 4; i++) Frame(.1);
        Assert.Empty(story);
        Time.Scale = 1;
        Frame(.1);
        Assert.Empty(story); // the time has run out, the next frame takes it back
        Frame(.1);
        Assert.Equal(["back"], story);
    }

    [Fact]
    public void A_filled_pool_needs_nothing_new_and_a_dropped_one_takes_everything_along()
    {
        Assert.True(PoolSystem.Preload("Ball", 10).IsCompletedSuccessfully);
        Assert.Equal(10, made);
        Assert.Equal(10, PoolSystem.CachedTransform!.Find("Ball")!.Children.Count);
        var taken = Enumerable.Range(0, 10).Select(_ => PoolSystem.Get("Ball")!).ToList();
        Assert.Equal(10, made);
        PoolSystem.Release(taken[0]);
        story.Clear();
        PoolSystem.Unregister("Ball");
        Frame();
        Assert.Equal((9, 10), (story.Count(line => line == "back"), story.Count(line => line == "gone")));
        Assert.All(taken, ball => Assert.False(ball));
        Assert.False(PoolSystem.IsRegisted("Ball"));
    }

    enum Cell { Coin }

    [Fact]
    public void A_row_of_cells_takes_its_length()
    {
        Assets.Register("UI/Coin.prefab", () => new Template("Coin", () => new Widget(At.Group(50, 50)).With(new Slider())));
        var row = new Widget(At.Centre(0, 50)).With(new Row { FitsWidth = true });
        new Widget(At.Centre(1080, 1920)) { row }.With(new Canvas()).Place();
        List<Slider> cells = [];
        Utils.SetCellListSize(cells, 3, row.Transform, Cell.Coin, isForceRebuildLayout: true);
        Assert.Equal(150, row.Rect.Width);
        var first = cells[0];
        Utils.SetCellListSize(cells, 1, row.Transform, Cell.Coin, isForceRebuildLayout: true);
        Assert.Equal([first], cells);
        Assert.Equal(50, row.Rect.Width);
    }
}
