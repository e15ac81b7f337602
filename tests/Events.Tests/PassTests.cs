using Engine;
using Game.Tests.Player;
using Server.Tests;
using Vov;

namespace Game.Tests.Events;

/// <summary>The season pass pays for every level once, however the player comes and goes.</summary>
public sealed class PassTests : PlayerTest
{
    static readonly uint evening = TestServer.At("2026-03-25T18:00:00Z"), seasonEnd = TestServer.At("2026-04-01T10:00:00Z");

    /// <summary>What can be counted. Boosts are not: they run out.</summary>
    static readonly eItem[] counted =
        [eItem.GOLD, eItem.ITEM_SMALLIZE, eItem.ITEM_NAVIGATION, eItem.ITEM_STOPWATCH, eItem.ITEM_SPEEDUP, eItem.BOOST_TIMEUP, eItem.BOOST_SIZEUP];

    static EventSeasonPassManager Pass => EventSeasonPassManager.Inst;
    static PlayerSeasonPass Record => Data.SeasonPass;

    void Begin()
    {
        Enter();
        Facade.stage = Data.Stage.NextStage;
        Pass.Initialize();
        EventScheduleManager.Inst.Initialize();
        Frames(2);
    }

    /// <summary>The game is killed and started again after so many hours.</summary>
    void ComeBack(double hours)
    {
        Frames(2);
        Kill();
        Clock.Advance(hours * 3600);
        Begin();
    }

    static void Win(int stages)
    {
        for (; stages > 0; stages--)
        {
            List<Radu.Velmo.V1.MilestoneItem> points = [];
            int stage = Facade.stage;
            Data.Stage.TrySetClearedStage(stage);
            Pass.StageCleared(new(stage, Stars: 3, Tickets: 0), points);
            Assert.True(ItemSystem.CatchResponse(AtOnce(Manager.MainStage.ClearAsync(stage, false, false, false, 0, points, "", ""))));
            Facade.stage = Data.Stage.NextStage;
        }
        PDManager.SaveImmediately();
    }

    /// <summary>Opens the pass and takes what it pays, as often as the player cares to.</summary>
    static void Claim(int most)
    {
        Pass.ResetUnComfirmedPoint();
        var owed = Pass.NormalDatas.Concat(Record.IsPremium ? Pass.PremiumDatas : []).Where(level => level.CanReward).Take(most).ToArray();
        foreach (var level in owed)
        {
            Assert.True(Pass.ClaimReward(level));
            Assert.False(Pass.ClaimReward(level));
        }
    }

    void BuyPremium()
    {
        var receipt = new StoreReceipt("order", "shop_seasonpass", (uint)GameTime, "token").Sign(Backend.ReceiptKey.Span);
        Assert.True(ItemSystem.CatchResponse(Run(Manager.Shop.PurchaseWithIapAsync(EventSeasonPassManager.ShopId, receipt, "order", 9.99, "USD"))));
        Assert.True(Record.IsPremium);
        Assert.True(Pass.PremiumDatas[0].IsRewarded);
    }

    static Dictionary<eItem, long> Owned() => counted.ToDictionary(item => item, item => (long)Amount(item));

    /// <summary>What a season has to pay for so many points.</summary>
    static RewardBundle Due(int points, bool isPremium)
    {
        var levels = Seasons.Ladders(Facade.Spec.Tables, eGameEventType.SEASON_PASS, 15).Take(isPremium ? 2 : 1)
            .SelectMany(ladder => ladder).Where(row => row.RequiredPoint <= points);
        return DataUtility.GetRewardBundle(levels);
    }

    [Fact]
    public void A_season_that_can_not_be_paid_waits_and_the_next_one_with_it()
    {
        Clock.SetUtc(evening * 1000L);
        Begin();
        Win(14);
        var gift = Facade.Spec.EventMilestoneReward.Get("PASS_F_00")!;
        (int item, gift.ItemId) = (gift.ItemId, -1);
        LetPass(seasonEnd - GameTime + 60);
        Until(() => EventScheduleManager.Inst.TryGetOpenedEvent(eGameEventType.SEASON_PASS)?.Season == 16);
        Assert.Equal((false, 15, 9), (Pass.IsOpened, Record.Season, Record.Point));

        gift.ItemId = item;
        uint gold = Amount(eItem.GOLD);
        LetPass(3600);
        Until(() => Pass.IsOpened);
        Assert.Equal((16, gold + 100), (Record.Season, Amount(eItem.GOLD)));
        AssertAgreement();
        Assert.Equal(0, Manager.MismatchCount);
        TakeOut("There is no item -1.", Errors.Count);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Two_weeks_with_gaps_pay_every_reward_once_also_when_the_season_ends_offline(bool isPremium)
    {
        Clock.SetUtc(evening * 1000L);
        Begin();
        var before = Owned();
        Win(14); // the pass opens with stage 12
        int points = Record.UnComfirmedPoint;
        Assert.Equal(3 * 3, points);
        if (isPremium) BuyPremium();
        Claim(2);
        ComeBack(hours: 26);
        Win(9);
        Claim(3);
        ComeBack(hours: 70);
        Claim(1);
        Win(6); // seen only by the end of the season
        int won = 14 + 9 + 6;
        points += 15 * 3;

        LetPass(seasonEnd - GameTime + 60);
        Network.IsCutOff = true;
        Until(() => Record.Season == 16);
        Assert.Equal((true, 0, false, true), (Pass.IsOpened, Record.Point, Record.IsPremium, Pass.IsShowCloseReward));
        ComeBack(hours: 40);
        Win(4);
        Claim(99);
        Network.IsCutOff = false;
        ComeBack(hours: 100);
        Claim(99);
        won += 4;

        var expected = Due(points, isPremium);
        expected.Add(Due(4 * 3, isPremium: false));
        expected.Add(eItem.GOLD, won * Amounts.ClearGold(Facade.Spec.Tables));
        Assert.Equal(
            counted.Select(item => (item, expected.rewards.Find(reward => reward.Type == item)?.Amount ?? 0)),
            Owned().Select(now => (now.Key, now.Value - before[now.Key])));
        AssertAgreement();
        Assert.Equal(0, Manager.MismatchCount);
        Assert.DoesNotContain(Backend.Log.Records, record => record.Code is not (200 or 0));
        Assert.Empty(Errors);
    }
}
