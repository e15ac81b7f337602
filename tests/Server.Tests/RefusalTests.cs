using Brasswick.gRPC;

namespace Server.Tests;

/// <summary>What the server does not let through, and the code by which it says so. A refused call changes nothing.</summary>
public class RefusalTests : IAsyncLifetime
{
    const uint SeasonPass = 1;

    TestServer server = null!;
    TestPlayer player = null!;

    public async ValueTask InitializeAsync()
    {
        server = await TestServer.New();
        player = await TestPlayer.Returning(server, cleared: 25);
    }

    public ValueTask DisposeAsync() => server.DisposeAsync();

    [Fact]
    public async Task Stages()
    {
        await Refused(20080006, player.Stage.ClearAsync, new MainStageClearRequest());
        await Refused(20080004, player.Stage.ClearAsync, new MainStageClearRequest { StageId = 9999 });
        await Refused(20080003, player.Stage.ClearAsync, new MainStageClearRequest { StageId = 27 });
        await Refused(20080011, player.Stage.ClearAsync, Points(3, 1));
        await Refused(20080004, player.Stage.StartAsync, new MainStageStartRequest());
        await Refused(20080003, player.Stage.StartAsync, new MainStageStartRequest { StageId = 27 });
        await Refused(20080007, player.Stage.StartAsync, new MainStageStartRequest { StageId = 1, PreBoosterIds = { 110001 } });
        await Refused(20080008, player.Stage.StartAsync, new MainStageStartRequest { StageId = 1, PreBoosterIds = { 120001, 120001, 120001 } });
        await Refused(20080007, player.Stage.UseInGameItemAsync, new MainStageUseInGameItemRequest { InGameItemId = 120001 });
        await Set(eItem.ITEM_SPEEDUP, 0);
        await Refused(20080008, player.Stage.UseInGameItemAsync, new MainStageUseInGameItemRequest { InGameItemId = 110004 });
        await Set(eItem.GOLD, 899);
        await Refused(1305, player.Stage.ExtraTryAsync, new MainStageExtraTryRequest { StageId = 1 });
        await Set(eItem.HEART, 0);
        await Refused(20080010, player.Stage.StartAsync, new MainStageStartRequest { StageId = 3 });
        Assert.Equal(200u, (await player.Do(player.Stage.StartAsync, new MainStageStartRequest { StageId = 2 })).Status!.Code);

        static MainStageClearRequest Points(uint kind, uint count) =>
            new() { StageId = 1, MilestoneItems = { new MilestoneItem { EventType = kind, Count = count } } };
    }

    [Fact]
    public async Task Shop()
    {
        await Refused(3000, player.Shop.PurchaseAsync, new ShopPurchaseRequest { Id = "NOTHING" });
        await Refused(3002, player.Shop.PurchaseAsync, new ShopPurchaseRequest { Id = "SHOP_COIN_1" });
        await Limited("HEART_FREE_1", allowed: 1); // on top of a full stock, as one may have come back during the advert
        await Set(eItem.GOLD, 1499);
        await Refused(3006, player.Shop.PurchaseAsync, new ShopPurchaseRequest { Id = "SHOP_DAILY_BOOST" });

        // One above the game's own limit, then no more until the next day.
        await Limited("SHOP_COIN_FREE", allowed: 2);
        await Limited("SHOP_COIN_AD", allowed: 4);
        await Limited("VIDEOBONUS_0", allowed: 2);
        await Limited("LOBBY_FACEBOOK_LIKE", allowed: 2);
        await Limited("LEVELBOX_1", allowed: 1);
        server.Now += 86400;
        await Limited("SHOP_COIN_FREE", allowed: 2);
        await Limited("LOBBY_FACEBOOK_LIKE", allowed: 0);
        await Set(eItem.HEART, 0);
        await Limited("HEART_FREE_1", allowed: 4);
    }

    [Fact]
    public async Task Payments()
    {
        var good = player.Payment("SHOP_COIN_1", "order");
        await Refused(3000, player.Shop.PurchaseWithIapAsync, With(good, payment => payment.Id = "NOTHING"));
        await Refused(3003, player.Shop.PurchaseWithIapAsync, With(good, payment => payment.Id = "SHOP_COIN_FREE"));
        await Refused(3003, player.Shop.PurchaseWithIapAsync, With(good, payment => payment.Id = "SHOP_COIN_6"));
        await Refused(3003, player.Shop.PurchaseWithIapAsync, With(good, payment => payment.Store = 2));
        await Refused(3003, player.Shop.PurchaseWithIapAsync, With(good, payment => payment.Receipt = payment.Receipt.Replace("order", "other")));
        await Refused(3005, player.Shop.PurchaseWithIapAsync, With(good, payment => payment.OrderId = "other"));
        Assert.Equal("order", (await player.Await(player.Shop.PurchaseWithIapAsync, good)).Data.OrderId);
        await Refused(3004, player.Shop.PurchaseWithIapAsync, good);
        var thief = await TestPlayer.New(server);
        Assert.Equal(3005u, (await thief.Await(thief.Shop.PurchaseWithIapAsync, good)).Status!.Code);

        // A pass bought while seasons change comes again later.
        server.Now = TestServer.At("2026-04-01T09:59:47Z");
        await Refused(3001, player.Shop.PurchaseWithIapAsync, player.Payment("SHOP_SEASONPASS", "pass"));
        server.Now = TestServer.At("2026-04-01T10:00:10Z");
        Assert.Equal(200u, (await player.Await(player.Shop.PurchaseWithIapAsync, player.Payment("SHOP_SEASONPASS", "pass"))).Status!.Code);
        Assert.Equal(8u, player[eItem.HEART]);
    }

    [Fact]
    public async Task Events()
    {
        await Refused(20080301, player.Attendance.RewardAsync, new AttendanceRewardRequest { AttendanceRewardId = "ATT_99" });
        await player.Await(player.Attendance.RewardAsync, new AttendanceRewardRequest { AttendanceRewardId = "ATT_01" });
        await Refused(20080302, player.Attendance.RewardAsync, new AttendanceRewardRequest { AttendanceRewardId = "ATT_02" });

        await Refused(20080205, player.Season.StartAsync, new SeasonEventStartRequest { EventType = 9 });
        await Refused(20080201, player.Season.RewardMilestoneAsync, Claim(9, 1, "PASS_F_00"));
        await Refused(20080205, player.Season.RewardMilestoneAsync, Claim(SeasonPass, 99, "PASS_F_00"));
        await Refused(20080202, player.Season.RewardMilestoneAsync, Claim(SeasonPass, 15, "PASS_P_00"));
        await Refused(20080203, player.Season.RewardMilestoneAsync, Claim(SeasonPass, 15, "PASS_F_00", "PASS_F_00"));
        await Refused(20080204, player.Season.RewardMilestoneAsync, Claim(SeasonPass, 15, "PASS_F_00", "PASS_F_01"));
        await Refused(20080503, player.Pass.RewardFinalBonusAsync, Bonus(15));
        await Refused(20080501, player.Pass.RewardFinalBonusAsync, Bonus(999));
        // A season missed gives nothing afterwards, not even what needs no points.
        await Refused(20080205, player.Season.RewardMilestoneAsync, Claim(SeasonPass, 14, "PASS_F_00"));
        Assert.Equal(200u, (await player.Do(player.Pass.RewardFinalBonusAsync, Bonus(14))).Status!.Code);
        await Refused(20080502, player.Pass.RewardFinalBonusAsync, Bonus(14));

        await Refused(20080401, player.Competition.FailAsync, new CompetitionFailRequest());
        await Refused(20080401, player.Competition.ClearAsync, new CompetitionClearRequest());
        await player.Await(player.Competition.StartAsync, new CompetitionStartRequest());
        await Refused(20080404, player.Competition.ClearAsync, new CompetitionClearRequest());
        await Set(eItem.INDIVIDUAL_COMPETITION_INFO, 1);
        await Refused(20080402, player.Competition.StartAsync, new CompetitionStartRequest());
        await player.Await(player.Competition.FailAsync, new CompetitionFailRequest());
        await Refused(20080402, player.Competition.StartAsync, new CompetitionStartRequest());
        // A prize that nobody has claimed yet must not be played over.
        await Set(eItem.INDIVIDUAL_COMPETITION_INFO, (uint)player.Tables.Whole(eOption.COMPETITION_WIN_AMOUNT_FOR_COMPLETE));
        server.Now += 3 * GameTime.SecondsPerDay;
        await Refused(20080402, player.Competition.StartAsync, new CompetitionStartRequest());
        Assert.Equal(200u, (await player.Await(player.Competition.ClearAsync, new CompetitionClearRequest())).Status!.Code);
        Assert.Equal(200u, (await player.Await(player.Competition.StartAsync, new CompetitionStartRequest())).Status!.Code);

        await Refused(20080701, player.Race.FailAsync, new RaceFailRequest());
        await Refused(20080701, player.Race.ClearAsync, new RaceClearRequest());
        await player.Await(player.Race.StartAsync, new RaceStartRequest());
        await Refused(20080703, player.Race.ClearAsync, new RaceClearRequest());

        static SeasonEventRewardMilestoneRequest Claim(uint kind, uint season, params string[] ids) => new() { EventType = kind, SeasonId = season, RewardIds = { ids } };
        static SeasonPassRewardFinalBonusRequest Bonus(uint season) => new() { EventType = SeasonPass, SeasonId = season };
    }

    [Fact]
    public async Task Gifts_to_oneself()
    {
        await Refused(1306, player.Inventory.DiffAsync, new PlayerInventoryDiffRequest { Rewards = { new PlayerInventorySetRequestReward { ItemId = 100001, Count = 1 } } });
        await Refused(1306, player.Inventory.DiffAsync, Save(100001, "{}"));
        await Refused(1306, player.Inventory.DiffAsync, Save(9000001, new string('x', 256 * 1024 + 1)));
        await Refused(1306, player.Cheat.EarnCurrencyAsync, Earn((100001, 1)));
        await Refused(1306, player.Cheat.SetMetadataAsync, new SetMetadataRequest());

        var newcomer = player = await TestPlayer.New(server);
        await Refused(1306, newcomer.Cheat.EarnCurrencyAsync, Earn((100001, 100_001)));
        await Refused(1306, newcomer.Cheat.EarnCurrencyAsync, Earn((100002, 1)));
        await Refused(1306, newcomer.Cheat.EarnCurrencyAsync, Earn((100001, 1), (110001, 1)));
        Assert.Equal(200u, (await newcomer.Do(newcomer.Cheat.EarnCurrencyAsync, Earn((100001, 5)), changes => changes.Grant(100001, 5))).Status!.Code);
        await Refused(1306, newcomer.Cheat.EarnCurrencyAsync, Earn((100001, 5)));

        static PlayerInventoryDiffRequest Save(uint item, string text) => new() { Changes = { new PlayerInventorySetRequestChange { ItemId = item, Metadata = text } } };
        static EarnCurrencyRequest Earn(params (uint, uint)[] needs) => new() { ItemNeeds = { needs.Select(need => new ItemNeed { ItemId = need.Item1, ItemCount = need.Item2 }) } };
    }

    [Fact]
    public async Task Whoever_signs_in_on_another_device_goes_on_there()
    {
        player.Device = "old device";
        await Refused(1301, player.Stage.ClearAsync, new MainStageClearRequest { StageId = 26 });
        await Refused(1301, player.Shop.PurchaseWithIapAsync, player.Payment("SHOP_COIN_1", "order"));
        await Refused(1301, player.Inventory.DiffAsync, new PlayerInventoryDiffRequest());
        Assert.Equal(1301u, (await player.Ask(player.Auth.RefreshAsync, new RefreshRequest())).Status!.Code);

        // Until the first call the answer may have been lost: the player is still where he was, and the next answer says so too.
        var account = new AuthenticateRequest { AuthPlatformList = { TestPlayer.Guest(player.Account) } };
        for (var attempt = 1; attempt <= 2; attempt++) Assert.True((await player.Ask(player.Auth.AuthenticateAsync, account)).Data.IsDeviceIdChanged);
        Assert.Equal(1301u, (await player.Ask(player.Auth.RefreshAsync, new RefreshRequest())).Status!.Code);

        await player.SignIn();
        Assert.Equal(200u, (await player.Await(player.Shop.PurchaseWithIapAsync, player.Payment("SHOP_COIN_1", "order"))).Status!.Code);
    }

    async Task Refused<TRequest, TResponse>(uint code, Func<TRequest, CallOptions, AsyncUnaryCall<TResponse>> method, TRequest request)
        where TResponse : IGrpcMessageResponse
    {
        var answer = await player.Do(method, request);
        Assert.Equal((code, true), (answer.Status!.Code, answer.InventoryFlow is not null));
        await player.AssertAgreement();
    }

    async Task Limited(string product, int allowed)
    {
        var request = new ShopPurchaseRequest { Id = product };
        for (int time = 0; time < allowed; time++) Assert.Equal(200u, (await player.Await(player.Shop.PurchaseAsync, request)).Status!.Code);
        await Refused(3001, player.Shop.PurchaseAsync, request);
    }

    async Task Set(eItem item, uint count)
    {
        await server.Server.Switches.SetItem(player.Session.Uid, (int)item, count);
        await player.Read();
    }

    static ShopPurchaseWithIapRequest With(ShopPurchaseWithIapRequest payment, Action<ShopPurchaseWithIapRequest> change)
    {
        var other = payment.Clone();
        change(other);
        return other;
    }
}
