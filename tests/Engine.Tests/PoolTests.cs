namespace Engine.Tests;

public class PoolTests : EngineTest
{
    [Fact]
    public void A_pool_hands_out_what_came_back_and_refuses_it_twice()
    {
        List<string> story = [];
        int made = 0;
        var pool = new ObjectPool<SceneObject>(() => SceneObject.Create($"{++made}"),
            taken: o => story.Add($"take {o}"), returned: o => story.Add($"return {o}"), destroyed: o => story.Add($"destroy {o}"), mostIdle: 2);
        SceneObject a = pool.Take(), b = pool.Take(), c = pool.Take();
        pool.Return(a);
        Assert.Throws<InvalidOperationException>(() => pool.Return(a));
        pool.Return(b);
        pool.Return(c);
        Assert.Equal(["take 1", "take 2", "take 3", "return 1", "return 2", "return 3", "destroy 3"], story);
        b.DestroyNow();
        Assert.Same(a, pool.Take());
        Assert.Equal(0, pool.Idle);
    }

    [Fact]
    public void A_spawned_object_comes_back_as_it_was_made_and_survives_its_scene()
    {
        int made = 0;
        Assets.Register("UI/Coin.prefab", () => new Template("Coin", () =>
        {
            made++;
            return new Widget(At.Centre(10, 10), "Coin") { new CanvasGroup(), new SceneObject("Shine") };
        }));
        var pool = SpawnPool.Named("UI");
        pool.Preload("Coin", 3);
        Assert.Equal((3, 0), (made, pool.Outside));
        var parent = SceneObject.Create("Parent");
        var coin = pool.Spawn("Coin", parent)!;
        Assert.True(coin.IsActive);
        Assert.Same(parent, coin.Parent);
        coin.Transform.LocalScale = new(3);
        coin.Get<CanvasGroup>()!.Alpha = 0;
        coin.Find("Shine")!.Name = "kept";
        pool.Return(coin);
        Assert.Throws<InvalidOperationException>(() => pool.Return(coin));
        Assert.Equal((new(1), 1f, false), (coin.Transform.LocalScale, coin.Get<CanvasGroup>()!.Alpha, coin.IsActive));
        Assert.NotNull(coin.Find("kept"));
        Assert.Same(coin, pool.Spawn("Coin", parent));

        pool.Spawn("Coin", parent);
        pool.Spawn("Coin");
        parent.DestroyNow();
        Assert.Equal(1, pool.Outside);
        Assert.Equal(3, made);
        Assert.Null(pool.Spawn("Missing"));

        Loop.Reset(); // the pool goes with everything else, and a new one takes its place
        Assert.NotSame(pool, SpawnPool.Named("UI"));
        Assert.NotNull(SpawnPool.Named("UI").Spawn("Coin"));
    }
}
