using Dunnick.Common;
using Engine;
using Server.Tests;
using Vov;
using Zanth.Module;

namespace Game.Tests.Player;

/// <summary>What the records work out by themselves.</summary>
public sealed class RecordRuleTests : EngineTest
{
    public RecordRuleTests()
    {
        Clock.SetUtc(TestServer.Start * 1000L);
        SpecDataManager.Inst.Load(TestServer.Design.Tables);
        SpecDataManager.Inst.InitSpecData();
    }

    static PlayerData Data => PDManager.Data;

    static IEnumerable<EventMilestoneReward> Ladder(string group) => Facade.Spec.EventMilestoneReward.GetByGroupId(group);

    void SetTime(string utc) => Clock.SetUtc(TestServer.At(utc) * 1000L);

    [Fact]
    public void Pass_points_count_once_the_player_has_seen_them()
    {
        var pass = Data.SeasonPass;
        pass.TryAddPassData(Ladder("PASS_F").Reverse());
        pass.TryAddPassData(Ladder("PASS_F"));
        Assert.Equal(Ladder("PASS_F").Select(row => row.Id), pass.Items.Select(item => item.Id));

        pass.AddPoint(pass.MaxPoint + 25);
        Assert.Equal((0, 0, 0), (pass.Point, pass.IconPoint, pass.GetChestGold()));
        pass.ResetUnComfirmedIconPoint();
        Assert.Equal((false, true), (pass.Items[^1].CanReward, pass.Items[^1].CanIconReward));
        pass.ResetUnComfirmedPoint();
        Assert.True(pass.Items[^1].CanReward);
        Assert.Equal((5, 200), (pass.GetChestGauge(), pass.GetChestGold())); // 100 gold for each 10 points
        pass.Items[^1].SetRewarded();
        Assert.False(pass.Items[^1].CanReward);

        pass.AddPoint(3);
        pass.ResetAll();
        Assert.Equal((0, 0, 0), (pass.Point, pass.IconPoint, pass.MaxPoint));
    }

    [Fact]
    public void The_ticket_gauge_stands_inside_the_current_level()
    {
        var (event_, rows) = (Data.MileStone, Ladder("MS_WD").ToList());
        event_.TryAddMileStoneData(rows);
        event_.AddPoint(rows[1].RequiredPoint + 1);
        event_.SetLevel(rows[1].Order);
        event_.SubtractUnclaimedPoint(event_.UnclaimedPoint);
        Assert.Equal((rows.Count, 1, rows[2].RequiredPoint - rows[1].RequiredPoint), (event_.MaxLevel, event_.TrimedPoint, event_.NeedPoint));
        event_.SetLevel(event_.MaxLevel);
        Assert.Equal(0, event_.TrimedPoint);
        event_.AddPoint(5);
        event_.InitData(); // a restart counts everything as shown
        Assert.Equal(rows[1].RequiredPoint + 6, event_.Point);
    }

    [Fact]
    public void A_jetpack_season_waits_until_its_rewards_are_taken()
    {
        var (jetpack, rows) = (Data.Jetpack, Ladder("JET").ToList());
        jetpack.SetSeason(4);
        jetpack.TryAddJetpackData(rows);
        jetpack.AddPoint(rows[0].RequiredPoint + 1);
        jetpack.SetLevel(rows[0].Order);
        Assert.Equal((rows.Count, 1), (jetpack.MaxLevel, jetpack.TrimedPoint));
        Assert.Equal(rows[1].RequiredPoint - rows[0].RequiredPoint, jetpack.Items[1].NeedPoint);

        jetpack.ResetAll();
        jetpack.SetSeason(5);
        jetpack.ResetAll();
        Assert.Equal((4, true, true), (jetpack.PreviousSeason, jetpack.IsNeedResetEvent, jetpack.Items[0].CanReward));
        jetpack.SubtractPoint(jetpack.TrimedPoint);
        Assert.Equal(rows[0].RequiredPoint, jetpack.Point);
        jetpack.Reset();
        Assert.Equal((0, 5, false), (jetpack.Point, jetpack.Season, jetpack.IsNeedResetEvent));
    }

    [Fact]
    public void Purchases_and_clears_unlock_cards()
    {
        var shop = Data.Shop;
        shop.AddBuyCount(10);
        Assert.True(shop.IsUnlocked(11));
        shop.ResetUnlock(eShopUnlockType.DAILY);
        shop.ResetInstantBuyCount(10);
        Assert.Equal((false, 0, 1), (shop.IsUnlocked(11), shop.GetInstantBuyCount(10), shop.GetPermanentBuyCount(10)));

        Data.Stage.TrySetClearedStage(30);
        ShopUnlockManager.Inst.CheckAll();
        Assert.Equal(86400, Data.Periodic.GetData(5, ePeriodicKey.SHOP_TIME_DEAL)!.LeftTime);
        Assert.False(shop.IsUnlocked(4));

        shop.AddTotalPurchasePrice(4.99f);
        shop.AddTotalPurchasePrice(19.99f);
        Assert.Equal(24.98, shop.GetTotalPurchasePrice());
    }

    [Fact]
    public void A_store_purchase_is_remembered_until_it_is_delivered()
    {
        var (shop, sold) = (Data.Shop, Facade.Spec.ServerShop.All.First(row => row.ProductId != ""));
        shop.SetLastPurchaseIdToShopId(sold.ProductId, "A");
        shop.SetLastPurchaseIdToShopId(sold.ProductId, "B");
        var found = new List<string?>();
        for (int i = 0; i < 3; i++)
        {
            found.Add(shop.GetLastPurchaseIdToShopId(sold.ProductId));
            shop.DeleteLastPurchaseId(sold.ProductId);
        }
        Assert.Equal(["A", "B", sold.Id], found);
        Assert.Null(shop.GetLastPurchaseIdToShopId("unknown"));
    }

    [Fact]
    public void A_timed_entry_ends_once()
    {
        var (periodic, ended) = (Data.Periodic, 0);
        periodic.AddData(1, ePeriodicKey.TIMEBOOST, 90, false)!.OnComplete.Add(() => ended++);
        periodic.AddData(2, ePeriodicKey.TIMEBOOST, 90, true)!.OnComplete.Add(() => ended++);
        Assert.Null(periodic.AddData(1, ePeriodicKey.TIMEBOOST, 5, false));
        Clock.Advance(89);
        periodic.EachSecond();
        Assert.Equal(0, ended);
        Clock.Advance(1);
        periodic.EachSecond();
        periodic.EachSecond();
        Assert.Equal(2, ended);
        Assert.Equal([1], periodic.GetDataKeys(ePeriodicKey.TIMEBOOST));
    }

    [Fact]
    public void An_allowance_lasts_until_the_game_day_turns()
    {
        SetTime("2026-03-11T09:59:30Z");
        for (int i = 0; i < PeriodicHelper.GetDailyCount(ePeriodicId.AdContinue); i++)
        {
            Assert.True(PeriodicHelper.IsPermitted(ePeriodicId.AdContinue));
            PeriodicHelper.AddCount(ePeriodicId.AdContinue);
        }
        Assert.Equal((false, 0), (PeriodicHelper.IsPermitted(ePeriodicId.AdContinue), PeriodicHelper.GetRemainCount(ePeriodicId.AdContinue)));
        Clock.Advance(30);
        Assert.True(PeriodicHelper.IsPermitted(ePeriodicId.AdContinue));
    }

    [Theory]
    [InlineData("2026-03-11T15:00:00Z", "2026-03-12T09:59:59Z", "")]
    [InlineData("2026-03-11T15:00:00Z", "2026-03-12T10:00:00Z", "day")]
    [InlineData("2026-03-09T11:00:00Z", "2026-03-16T09:59:59Z", "day")]
    [InlineData("2026-03-09T11:00:00Z", "2026-03-16T10:00:00Z", "day week")]
    [InlineData("2026-03-08T12:00:00Z", "2026-03-09T10:00:00Z", "day week")]
    [InlineData("2026-03-01T09:00:00Z", "2026-03-01T10:00:00Z", "day month")] // on the game's clock it was still February
    [InlineData("2026-03-11T15:00:00Z", "2026-03-10T15:00:00Z", "day")] // a clock set back
    public void Limits_begin_anew_at_ten_o_clock(string last, string now, string expected)
    {
        int[] cards = [1, 6, 9]; // one of each period
        SetTime(last);
        ContentResetManager.Inst.ContentReset();
        foreach (var card in cards) Data.Shop.AddBuyCount(card);
        SetTime(now);
        ContentResetManager.Inst.ContentReset();
        Assert.Equal(expected, string.Join(' ', new[] { "day", "week", "month" }.Where((_, i) => Data.Shop.GetInstantBuyCount(cards[i]) == 0)));
    }

    /// <summary>An evening with the wrong year locks nothing until that year.</summary>
    [Fact]
    public void A_wrong_clock_is_forgotten_at_the_next_start()
    {
        int[] cards = [6, 9]; // of a week and of a month
        SetTime("2027-03-11T15:00:00Z");
        ContentResetManager.Inst.ContentReset();
        Data.Attendance.SetRewardedAt((uint)TimeSystem.Inst.CurrentUnixTimestampUtc10);
        for (int i = 0; i < PeriodicHelper.GetDailyCount(ePeriodicId.AdContinue); i++) PeriodicHelper.AddCount(ePeriodicId.AdContinue);
        foreach (var card in cards) Data.Shop.AddBuyCount(card);

        SetTime("2026-03-11T15:00:00Z");
        Data.InitializeData();
        Assert.False(Data.Attendance.CanReward());
        SetTime("2026-04-12T15:00:00Z");
        ContentResetManager.Inst.ContentReset();
        Assert.Equal([0, 0], cards.Select(Data.Shop.GetInstantBuyCount));
        Assert.Equal((true, true), (Data.Attendance.CanReward(), PeriodicHelper.IsPermitted(ePeriodicId.AdContinue)));
    }

    [Theory]
    [InlineData(86400, "bw_retention_d0")]
    [InlineData(86401, "bw_retention_d1")]
    [InlineData(3 * 86400, "bw_retention_d2")]
    [InlineData(300000, "")]
    public void Coming_back_is_reported_once_for_each_day(int seconds, string expected)
    {
        Recorder.Attribution.Reports.Clear();
        Data.Info.CreateData();
        Data.Info.CheckSendRetentionEvent(); // the first start is no return
        Clock.Advance(seconds);
        Data.Info.CheckSendRetentionEvent();
        Data.Info.CheckSendRetentionEvent();
        Assert.Equal(expected, string.Join(' ', Recorder.Attribution.Reports.Entries.Select(report => report.Name)));
    }

    [Fact]
    public void Gifts_wait_for_their_time()
    {
        SetTime("2026-03-11T09:59:00Z");
        Data.Attendance.SetRewardedAt((uint)TimeSystem.Inst.CurrentUnixTimestampUtc10);
        Assert.False(Data.Attendance.CanReward());
        SetTime("2026-03-11T10:00:00Z");
        Assert.True(Data.Attendance.CanReward());

        var bonus = Data.VideoBonus;
        bonus.SetRewardedTime();
        Clock.Advance(300);
        Assert.False(bonus.CanReward());
        Clock.Advance(1);
        Assert.True(bonus.CanReward());
        for (int i = 0; i < 4; i++) bonus.SetRewardedTime();
        Assert.True(bonus.IsFnished);
        bonus.ResetAll();
        Assert.True(bonus.CanReward());
    }

    [Fact]
    public void One_season_of_an_event_is_the_valid_one()
    {
        var events = Data.EventSchedule;
        events.TryAddEventInfo(eGameEventType.MILESTONE, 1).SetValid(true);
        Assert.Same(events.TryAddEventInfo(eGameEventType.MILESTONE, 2), events.TryAddEventInfo(eGameEventType.MILESTONE, 2));
        int[] before = [.. new[] { 2, -1, -1 }.Select(season => events.UpdateValid(eGameEventType.MILESTONE, season))];
        Assert.Equal([1, 2, 0], before);
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(3, .2f)]
    [InlineData(4, .4f)]
    public void Failing_again_and_again_makes_the_battle_easier(int failures, float fewerBombs)
    {
        for (int i = 0; i < failures; i++) Data.Stage.FailStage();
        DynamicBalanceManager.Inst.UpdateBalance();
        Assert.Equal((fewerBombs, 0f), (DynamicBalanceManager.Inst.BombReduceRate, DynamicBalanceManager.Inst.TimeReduceValue));
    }
}
