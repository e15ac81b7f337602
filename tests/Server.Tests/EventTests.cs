namespace Server.Tests;

/// <summary>Live events from their start to their prize, and the seconds at which things begin and end.</summary>
public class EventTests
{
    const int Gold = (int)eItem.GOLD;

    [Fact]
    public async Task Competition_and_race_are_run_and_paid_once()
    {
        await using var server = await TestServer.New();
        var player = await TestPlayer.Returning(server, cleared: 30);
        await player.Await(player.Competition.StartAsync, new CompetitionStartRequest());
        await player.Await(player.Race.StartAsync, new RaceStartRequest());
        var run = player.Record<CompetitionRecord>(eItem.INDIVIDUAL_COMPETITION_INFO);
        Assert.Equal((5, 2, 10), (run.OpponentCountPerStage.Count, run.ProfileSeed.Count, run.ProfileSources.Count));
        Assert.Equal(run.OpponentCountPerStage.OrderDescending().Distinct(), run.OpponentCountPerStage);
        var race = player.Record<RaceRecord>(eItem.RACE_INFO);
        Assert.Equal((4, 4, 0u, 62u), (race.PersonaIds.Distinct().Count(), race.ProfileSources.Count, race.Stage, race.SeasonId));

        for (uint stage = 31; stage <= 35; stage++)
        {
            await player.Do(player.Stage.ClearAsync, new MainStageClearRequest { StageId = stage }, changes =>
            {
                foreach (var (item, count) in new[] { (Gold, 50u), (130001, 1u), (130003, 1u), (130005, 1u) }) changes.Grant(item, count);
            });
        }
        // The counters are full: another clear leaves them alone.
        await player.Do(player.Stage.ClearAsync, new MainStageClearRequest { StageId = 1 }, changes => changes.Grant(Gold, 50));

        // A full count may be claimed on any later day.
        server.Now += 3 * 86400;
        var gold = player[eItem.GOLD];
        await player.Await(player.Competition.ClearAsync, new CompetitionClearRequest());
        Assert.Equal(gold + Amounts.CompetitionShare(10000, run.OpponentCountPerStage[^1]), player[eItem.GOLD]);
        Assert.Equal(20080405u, (await player.Await(player.Competition.ClearAsync, new CompetitionClearRequest())).Status!.Code);
        await player.Await(player.Race.ClearAsync, new RaceClearRequest());
        Assert.True(player.Record<HeartRecord>(eItem.HEART).Infinite.Runs(server.Now));
        Assert.Equal(20080704u, (await player.Await(player.Race.ClearAsync, new RaceClearRequest())).Status!.Code);
        await player.Await(player.Race.StartAsync, new RaceStartRequest());
        Assert.Equal((1u, 0u), (player.Record<RaceRecord>(eItem.RACE_INFO).Stage, player[eItem.RACE_INFO]));
        await player.AssertAgreement();
    }

    [Fact]
    public async Task A_season_pays_everything_once_when_it_ends()
    {
        await using var server = await TestServer.New();
        var player = await TestPlayer.Returning(server, cleared: 30);
        await player.Await(player.Shop.PurchaseWithIapAsync, player.Payment("SHOP_SEASONPASS", "pass"));
        Assert.Equal(8u, player[eItem.HEART]);
        for (int points = 0; points < 330; points += 3)
            await player.Do(player.Stage.ClearAsync, Points(1, 3), changes => { changes.Grant(Gold, 50); });
        await player.Do(player.Season.RewardMilestoneAsync, new SeasonEventRewardMilestoneRequest { EventType = 1, SeasonId = 15, RewardIds = { "PASS_F_10", "PASS_P_00" } },
            changes => { changes.Grant(400001, 1); changes.Grant(400002, 1); });

        server.Now = TestServer.At("2026-04-01T10:00:05Z");
        await player.Do(player.Pass.RewardFinalBonusAsync, new SeasonPassRewardFinalBonusRequest { EventType = 1, SeasonId = 15 }, changes =>
            SeasonPassRules.Settle(
                changes, player.Tables, SeasonPassRules.FinalBonus(player.Tables, 15, 330, premium: true, new HashSet<string> { "PASS_F_10", "PASS_P_00" }), premium: true));
        Assert.Equal(5u, player[eItem.HEART]);

        // Flights that crash keep the levels reached, and their boxes may be opened late.
        server.Now = TestServer.At("2026-04-01T12:00:00Z");
        for (int flight = 0; flight < 3; flight++) await player.Do(player.Stage.ClearAsync, Points(4, 1), changes => changes.Grant(Gold, 50));
        await player.Do(player.Jetpack.FailAsync, new JetpackFlyingFailRequest());
        Assert.Equal(2u, (await player.Ask(player.Season.GetAsync, new SeasonEventGetRequest { EventType = 4, IsInPeriod = true })).EventInfo.MilestonePoint);
        server.Now += 20 * 86400;
        await player.Do(player.Season.RewardMilestoneAsync, new SeasonEventRewardMilestoneRequest { EventType = 4, SeasonId = 65, RewardIds = { "JET_01" } },
            changes => changes.Grant(Gold, 100));
        await player.AssertAgreement();

        static MainStageClearRequest Points(uint kind, uint count) =>
            new() { StageId = 1, MilestoneItems = { new MilestoneItem { EventType = kind, Count = count } } };
    }

    /// <summary>One evening with the wrong month on the machine's clock.</summary>
    [Fact]
    public async Task A_season_settled_by_a_wrong_clock_goes_on_and_pays_nothing_twice()
    {
        await using var server = await TestServer.New();
        var player = await TestPlayer.Returning(server, cleared: 30);
        var today = server.Now;
        await player.Await(player.Shop.PurchaseWithIapAsync, player.Payment("SHOP_SEASONPASS", "pass"));
        await Win(stages: 110);
        await player.Await(player.Season.RewardMilestoneAsync, new SeasonEventRewardMilestoneRequest { EventType = 1, SeasonId = 15, RewardIds = { "PASS_F_00" } });
        server.Now += 60 * GameTime.SecondsPerDay;
        await player.SignIn();
        await Settle();

        server.Now = today;
        await player.SignIn();
        var noted = (await player.Await(player.Season.StartAsync, new SeasonEventStartRequest { EventType = 1 })).EventInfo;
        var levels = Seasons.Ladders(player.Tables, eGameEventType.SEASON_PASS, 15).SelectMany(ladder => ladder).ToList();
        Assert.Equal((15u, (uint)levels.Max(row => row.RequiredPoint)), (noted.SeasonId, noted.MilestonePoint)); // the chest has paid for the others
        Assert.Equal(levels.Select(row => row.Id).Order(), noted.ClaimedRewardIds.Order());

        await Win(stages: 20);
        server.Now = TestServer.At("2026-04-01T10:00:05Z");
        var gold = player[eItem.GOLD];
        await Settle();
        Assert.Equal(gold + SeasonPassRules.ChestGold(player.Tables, 15, (int)noted.MilestonePoint + 60), player[eItem.GOLD]);

        async Task Win(int stages)
        {
            for (; stages > 0; stages--)
                await player.Await(player.Stage.ClearAsync, new MainStageClearRequest { StageId = 1, MilestoneItems = { new MilestoneItem { EventType = 1, Count = 3 } } });
        }

        async Task Settle() => Assert.Equal(200u,
            (await player.Await(player.Pass.RewardFinalBonusAsync, new SeasonPassRewardFinalBonusRequest { EventType = 1, SeasonId = 15 })).Status!.Code);
    }

    [Fact]
    public async Task A_stage_counts_also_when_more_is_claimed_than_it_can_hold()
    {
        await using var server = await TestServer.New();
        var player = await TestPlayer.New(server);
        var answer = await player.Await(player.Stage.ClearAsync, new MainStageClearRequest
        {
            StageId = 1,
            ExtraGold = 7000,
            MilestoneItems = { new MilestoneItem { EventType = 1, Count = 3 }, new MilestoneItem { EventType = 1, Count = 3 }, new MilestoneItem { EventType = 2, Count = 9 } },
        });
        Assert.Equal((200u, 5050u), (answer.Status.Code, answer.InventoryFlow.Rewards.Single(line => line.ItemId == Gold).ChangeCount));
        Assert.Contains("7000 extra gold, of which 5000 count", server.Server.Log.Records[^1].Notes);
        Assert.Equal((3u, 8u), (await PointsOf(1), await PointsOf(2)));

        async Task<uint> PointsOf(uint kind) =>
            (await player.Ask(player.Season.GetAsync, new SeasonEventGetRequest { EventType = kind, IsInPeriod = true })).EventInfo.MilestonePoint;
    }

    /// <summary>One evening with the wrong year on the machine's clock.</summary>
    [Fact]
    public async Task A_clock_far_ahead_locks_neither_hearts_nor_gifts_once_it_is_right()
    {
        await using var server = await TestServer.New();
        var today = server.Now;
        server.Now += 365 * GameTime.SecondsPerDay;
        var player = await TestPlayer.New(server);
        await player.Do(player.Stage.FailAsync, new MainStageFailRequest { StageId = 1 }, changes => changes.Take((int)eItem.HEART, 1));
        await player.Await(player.Attendance.RewardAsync, new AttendanceRewardRequest { AttendanceRewardId = "ATT_01" });

        server.Now = today;
        await player.SignIn();
        server.Now += GameTime.SecondsPerDay;
        await player.Do(player.Time.SyncAsync, new TimeBasedItemSyncRequest(), changes => changes.Grant((int)eItem.HEART, 1));
        Assert.Equal(200u, (await player.Await(player.Attendance.RewardAsync, new AttendanceRewardRequest { AttendanceRewardId = "ATT_02" })).Status!.Code);
        await player.AssertAgreement();
    }

    [Fact]
    public async Task Days_before_the_first_one_bring_no_gifts()
    {
        await using var server = await TestServer.New();
        var player = await TestPlayer.New(server);
        var gifts = 0;
        for (int day = 30; day >= 0; day--)
        {
            player.Clock = (uint)(server.Now - day * GameTime.SecondsPerDay);
            var answer = await player.Await(player.Attendance.RewardAsync, new AttendanceRewardRequest { AttendanceRewardId = "ATT_01" });
            if (!answer.IsError) gifts++;
        }
        Assert.InRange(gifts, 1, 2);
    }

    [Theory]
    [InlineData("2026-03-12T09:59:57Z", 0, 20080302)]
    [InlineData("2026-03-12T09:59:58Z", 0, 200)]
    [InlineData("2026-03-12T10:00:00Z", 0, 200)]
    [InlineData("2026-03-12T14:00:00Z", 5 * 3600, 20080302)]
    public async Task A_gift_a_day(string time, int secondsAgo, uint expected)
    {
        await using var server = await TestServer.New();
        var player = await TestPlayer.New(server);
        await player.Await(player.Attendance.RewardAsync, new AttendanceRewardRequest { AttendanceRewardId = "ATT_01" });
        server.Now = TestServer.At(time);
        player.Clock = (uint)(server.Now - secondsAgo);
        Assert.Equal(expected, (await player.Await(player.Attendance.RewardAsync, new AttendanceRewardRequest { AttendanceRewardId = "ATT_02" })).Status!.Code);
    }

    [Theory]
    [InlineData(902, 200)]
    [InlineData(903, 20080010)]
    public async Task Infinite_hearts_last_to_their_last_second_and_two_more(uint later, uint expected)
    {
        await using var server = await TestServer.New();
        var player = await TestPlayer.Returning(server, cleared: 10);
        await player.Await(player.Shop.PurchaseAsync, new ShopPurchaseRequest { Id = "VIDEOBONUS_4" });
        await server.Server.Switches.SetItem(player.Session.Uid, (int)eItem.HEART, count: 0);
        server.Now += later;
        Assert.Equal(expected, (await player.Await(player.Stage.StartAsync, new MainStageStartRequest { StageId = 11 })).Status!.Code);
    }
}
