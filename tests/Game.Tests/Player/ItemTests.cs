using KR315.gRPC.Velmo;
using Radu.Velmo.V1;
namespace Game.Tests.Player;

/// <summary>What follows when the player gets or spends something.</summary>
public sealed class ItemTests : PlayerTest
{
    [Fact]
    public void Listeners_hear_of_their_item_and_one_that_fails_stops_nothing()
    {
        Enter();
        var heard = new List<string>();
        ItemSystem.AddListener(eItem.GOLD, () => throw new InvalidOperationException("a broken counter"));
        ItemSystem.AddListener(eItem.GOLD, () => heard.Add("gold"));
        ItemSystem.AddListener(eItem.HEART, () => heard.Add("heart"));
        ItemSystem.AddListener(eItem.BUFF_INF_HEART_00_15, () => heard.Add("boost")); // has no amount
        ItemSystem.CatchInventoryFlowResponse(new BaseInventoryFlowData
        {
            Consumes = { new InventoryConsume { ItemId = (uint)eItem.HEART, ChangeCount = 1 }, new InventoryConsume { ItemId = (uint)eItem.GOLD } },
            Rewards = { new InventoryReward { ItemId = (uint)eItem.GOLD, ChangeCount = 5 }, new InventoryReward { ItemId = (uint)eItem.BENEFIT_AD_REMOVE, ChangeCount = 1 } },
        });
        Assert.Equal(["gold", "heart"], heard);
        Assert.True(Data.Info.IsAdRemoved);
        Assert.Equal(0u, ItemSystem.GetAmount(eItem.BUFF_INF_HEART_00_15));
        Assert.False(ItemSystem.CanUse(eItem.GOLD, ItemSystem.GetAmount(eItem.GOLD) + 1));
        TakeOut("a broken counter");
    }

    [Fact]
    public void The_premium_pass_counts_only_while_its_season_runs()
    {
        Enter();
        var pass = new BaseInventoryFlowData { Rewards = { new InventoryReward { ItemId = (uint)eItem.BENEFIT_SEASONPASS, ChangeCount = 1 } } };
        ItemSystem.CatchInventoryFlowResponse(pass);
        Assert.False(Data.SeasonPass.IsPremium);
        Data.EventSchedule.TryAddEventInfo(eGameEventType.SEASON_PASS, 3).SetEventState(eEventInfoState.IN_PROGRESS);
        ItemSystem.CatchInventoryFlowResponse(pass);
        Assert.True(Data.SeasonPass.IsPremium);
    }

    /// <summary>A boost begins, grows and ends with its last second; while hearts are endless, the stock stays full.</summary>
    [Fact]
    public void Boosts_run_to_their_last_second()
    {
        Enter();
        Settle();
        var changes = 0;
        TimeContentManager.Inst.OnTimeBoostChanged.Add(() => changes++);
        SetServerItem(eItem.HEART, 2, null);
        Run(GrpcManager.Instance.PlayerInventoryListAllAsync(true));

        var now = GameTime;
        SetServerItem(eItem.HEART, null, $$"""{"InfiniteStartedAt":{{now}},"InfiniteDuration":900}""");
        Run(GrpcManager.Instance.PlayerInventoryListAllAsync(true));
        Frame(0.3);
        Frame(0.3);
        Assert.True(TimeContentManager.Inst.HasTimeBoost(eTimeBoostType.INF_HEART));
        Utils.CheckHeartTime(out var endless, out var left);
        Assert.Equal((true, TimeSpan.FromSeconds(now + 900 - GameTime).ToString("mm\\:ss")), (endless, left));

        // Any change of the hearts fills them up.
        ItemSystem.CatchInventoryFlowResponse(new BaseInventoryFlowData { Changes = { new InventoryChange { ItemId = (uint)eItem.HEART } } });
        Settle();
        Assert.Equal(5u, ItemSystem.GetAmount(eItem.HEART));

        LetPass(now + 890 - GameTime);
        Frame(0.3);
        Assert.True(TimeContentManager.Inst.HasTimeBoost(eTimeBoostType.INF_HEART));
        LetPass(now + 901 - GameTime);
        Frame(0.3);
        Assert.Empty(TimeContentManager.Inst.TimeBoostList);
        Assert.False(Data.Periodic.Exists((int)eTimeBoostType.INF_HEART, ePeriodicKey.TIMEBOOST));
        Assert.Equal(2, changes);
        AssertAgreement();
    }

    [Fact]
    public void A_reward_is_shown_in_units_of_the_shortest_boost()
    {
        Enter();
        var bundle = new RewardBundle(true);
        bundle.Add(eItem.GOLD, 50);
        bundle.Add(eItem.BUFF_INF_HEART_01_00, 2); // granted once, whatever the count
        bundle.Add(eItem.BUFF_INF_HEART_00_15, 1);
        Assert.Equal([(eItem.GOLD, 50), (eItem.BUFF_INF_HEART_00_15, 5)],
            ItemSystem.AmountRewardBundle(bundle).rewards.Select(reward => (reward.Type, reward.Amount)));
    }
}
