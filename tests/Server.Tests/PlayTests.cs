namespace Server.Tests;

/// <summary>Game and server must reckon the same: a day of play, with every result expected as the game expects it.</summary>
public class PlayTests
{
    const int Gold = (int)eItem.GOLD;
    const int Heart = (int)eItem.HEART;
    const int Streak = (int)eItem.WINNING_STREAK;

    [Fact]
    public async Task A_day_of_play_without_a_difference()
    {
        await using var server = await TestServer.New();
        var player = await TestPlayer.Returning(server, cleared: 19, gold: 5000);
        Assert.Equal((6050u, 5u), (player[eItem.GOLD], player[eItem.HEART]));

        // The morning: a gift, a streak with boosters, a costly defeat.
        await player.Do(player.Attendance.RewardAsync, new AttendanceRewardRequest { AttendanceRewardId = "ATT_01" }, changes =>
        {
            changes.Grant(Gold, 100);
            changes.Grant((int)eItem.ATTENDANCE_INFO, 1);
            changes.SetRecord((int)eItem.ATTENDANCE_INFO, new AttendanceRecord { RewardId = "ATT_01", RewardedAt = server.Now });
        });
        foreach (var kind in new[] { eGameEventType.SEASON_PASS, eGameEventType.MILESTONE })
            await player.Do(player.Season.StartAsync, new SeasonEventStartRequest { EventType = (uint)kind });
        await Start(player, 20, eItem.BOOST_TIMEUP, eItem.BOOST_SIZEUP);
        await player.Do(player.Stage.UseInGameItemAsync, new MainStageUseInGameItemRequest { InGameItemId = 110001 }, changes => changes.Take(110001, 1));
        await Clear(player, 20, stars: 3, tickets: 4);
        await Start(player, 21);
        await Clear(player, 21, stars: 2, tickets: 3);
        await Start(player, 22);
        await player.Do(player.Stage.ExtraTryAsync, new MainStageExtraTryRequest { StageId = 22 }, changes => changes.Take(Gold, 900));
        await Fail(player, 22);

        // Hearts come back over hours. Some of the play reaches the server late and counts for the time of its making.
        server.Now += 7200;
        player.Clock = server.Now - 6000;
        await Refill(player, 0);
        while (player[eItem.HEART] > 0)
        {
            await Start(player, 22);
            await Fail(player, 22);
            player.Clock += 100;
        }
        player.Clock = null;
        await Refill(player, 4);
        server.Now += 5 * 1800;
        await Refill(player, 1);

        // Shopping. While hearts are infinite the game fills them up by itself.
        await Start(player, 22);
        await Fail(player, 22);
        await Buy(player, "LOBBY_HEART_BUY_1");
        await Buy(player, "SHOP_COIN_FREE");
        await Buy(player, "INGAME_BOOST_SMALLIZE");
        await Start(player, 22);
        await Fail(player, 22);
        await Buy(player, "VIDEOBONUS_4");
        await Buy(player, "HEART_FREE_1");
        await Start(player, 22);
        await player.Do(player.Stage.FailAsync, new MainStageFailRequest { StageId = 22 });

        // The points of the day are worth something, now and at the end of the season.
        await Claim(player, eGameEventType.SEASON_PASS, "PASS_F_00", "PASS_F_01");
        await Claim(player, eGameEventType.MILESTONE, "MS_WD_01", "MS_WD_02");
        server.Now = TestServer.At("2026-04-01T10:00:05Z");
        await player.Do(player.Pass.RewardFinalBonusAsync, new SeasonPassRewardFinalBonusRequest { EventType = 1, SeasonId = 15 }, changes =>
            SeasonPassRules.Settle(changes, player.Tables, SeasonPassRules.FinalBonus(player.Tables, 15, 5, false, new HashSet<string> { "PASS_F_00", "PASS_F_01" }), false));
        await player.AssertAgreement();
    }

    static Task Start(TestPlayer player, uint stage, params eItem[] boosters) =>
        player.Do(player.Stage.StartAsync, new MainStageStartRequest { StageId = stage, PreBoosterIds = { boosters.Select(item => (uint)item) } }, changes =>
        {
            foreach (var booster in boosters) changes.Take((int)booster, 1);
            changes.BeginStage();
        });

    static Task Clear(TestPlayer player, uint stage, uint stars, uint tickets) => player.Do(player.Stage.ClearAsync, new MainStageClearRequest
    {
        StageId = stage,
        MilestoneItems = { new MilestoneItem { EventType = 1, Count = stars }, new MilestoneItem { EventType = 2, Count = tickets } },
    }, changes =>
    {
        changes.Grant(Gold, 50);
        changes.Grant(Streak, 1);
    });

    static Task Fail(TestPlayer player, uint stage) => player.Do(player.Stage.FailAsync, new MainStageFailRequest { StageId = stage }, changes =>
    {
        changes.LoseStage();
        changes.Take(Streak, changes.Held(Streak));
    });

    /// <summary>Asks for the hearts that are due by the game's reckoning, and expects so many.</summary>
    static async Task Refill(TestPlayer player, uint hearts)
    {
        var heart = player.Record<HeartRecord>(eItem.HEART);
        Assert.Equal(hearts, HeartRules.Due(player[eItem.HEART], HeartRules.Cap(player.Tables, heart, player.Now), heart.HeartChargeStartedAt, player.Now, 1800));
        await player.Do(player.Time.SyncAsync, new TimeBasedItemSyncRequest(), changes => changes.Grant(Heart, hearts));
    }

    static async Task Buy(TestPlayer player, string id)
    {
        var product = player.Tables.ServerShop[id]!;
        var answer = await player.Do(player.Shop.PurchaseAsync, new ShopPurchaseRequest { Id = id }, changes =>
        {
            foreach (var cost in product.ConsumesToData) changes.Take(cost!.ItemId, (uint)cost.ItemCount);
            foreach (var reward in product.RewardsToData) changes.Grant(reward!.ItemId, (uint)reward.ItemCount);
        });
        Assert.Equal(200u, answer.Status!.Code);
    }

    static async Task Claim(TestPlayer player, eGameEventType kind, params string[] ids)
    {
        var season = Seasons.Open(player.Tables, kind, player.Now)!.Number;
        var answer = await player.Do(
            player.Season.RewardMilestoneAsync, new SeasonEventRewardMilestoneRequest { EventType = (uint)kind, SeasonId = (uint)season, RewardIds = { ids } },
            changes =>
            {
                foreach (var id in ids) changes.Grant(player.Tables.EventMilestoneReward[id]!.ItemId, (uint)player.Tables.EventMilestoneReward[id]!.ItemCount);
            });
        Assert.Equal(200u, answer.Status!.Code);
    }
}
