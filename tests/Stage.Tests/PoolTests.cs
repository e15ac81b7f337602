using Dunnick.InGame.Effect;
using Dunnick.Pool;
using Engine;

namespace Game.Tests.Stage;

public class PoolTests : StageTest
{
    const GameObjectPoolType Merger = GameObjectPoolType.InGamePropMerger;

    T Finish<T>(Task<T> task)
    {
        for (int i = 0; i < 10 && !task.IsCompleted; i++) Frame();
        return task.GetAwaiter().GetResult();
    }

    [Fact]
    public void Every_pool_has_its_template() =>
        Assert.All(Enum.GetValues<GameObjectPoolType>(), type => Assert.True(Assets.Exists(GameObjectPoolAddresses.GetAddress(type))));

    [Fact]
    public void Two_who_ask_at_once_share_one_pool_and_another_component_gets_a_new_one()
    {
        Task<GameObjectPool<InGamePropMerger>> first = GameObjectPoolManager.GetPoolAsync<InGamePropMerger>(Merger),
            second = GameObjectPoolManager.GetPoolAsync<InGamePropMerger>(Merger);
        var one = Finish(first);
        Assert.Same(one, Finish(second));
        var other = Finish(GameObjectPoolManager.GetPoolAsync<Transform>(Merger));
        Assert.True(other.IsInitialized);
        Assert.False(one.IsInitialized);
        Assert.Throws<InvalidOperationException>(() => GameObjectPoolManager.GetPool<InGamePropMerger>(Merger));
        Assert.False(other.IsInitialized);
    }

    [Fact]
    public void What_comes_back_is_used_again_unless_the_pool_has_gone()
    {
        var pool = Finish(GameObjectPoolManager.GetPoolAsync<InGamePropMerger>(Merger));
        InGamePropMerger first = pool.Get()!, second = pool.Get()!;
        Assert.NotSame(first, second);
        pool.Return(first);
        Assert.False(first.Object.IsActive);
        Assert.Throws<InvalidOperationException>(() => pool.Return(first));
        Assert.Same(first, pool.Get());
        Assert.True(first.Object.IsActive);

        pool.Return(first);
        GameObjectPoolManager.Clear();
        Frame();
        Assert.Null(pool.Get());
        pool.Return(second);
        Frame();
        Assert.True(first.IsGone && second.IsGone);
        Assert.True(GameObjectPoolManager.ReleasePool(pool).IsCompleted);
        Assert.Empty(Errors);
    }
}
