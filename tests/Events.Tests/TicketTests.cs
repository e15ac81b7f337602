using Engine;
using Server.Tests;
using Vov;

namespace Game.Tests.Events;

/// <summary>The ticket hunt pays for every level once, however the player comes and goes.</summary>
public sealed class TicketTests : LiveEventTest
{
    static readonly uint evening = TestServer.At("2026-03-25T18:00:00Z");

    /// <summary>What can be counted. Boosts are not: they run out.</summary>
    static readonly eItem[] counted =
        [eItem.GOLD, eItem.ITEM_SMALLIZE, eItem.ITEM_NAVIGATION, eItem.ITEM_STOPWATCH, eItem.ITEM_SPEEDUP, eItem.BOOST_TIMEUP, eItem.BOOST_SIZEUP];

    /// <summary>All that has been earned by winning.</summary>
    readonly RewardBundle expected = new(true);

    UILobbyMileStone bar = null!;

    static EventMileStoneManager Hunt => EventMileStoneManager.Inst;
    static PlayerMileStone Record => Data.MileStone;

    /// <summary>The game starts, and shows in the lobby what an earlier time has left.</summary>
    void Begin()
    {
        Enter();
        Facade.stage = Data.Stage.NextStage;
        UIFxManager.Inst.Initialize(); // tickets fly
        Hunt.Initialize();
        EventScheduleManager.Inst.Initialize();
        new Widget(At.Fill(), "Lobby") { new Canvas(), UILobbyMileStone.Build(At.Top(0, 0), out bar), new SceneObject("Bar") { bar, new CoroutineHelper() } }.Place();
        foreach (var step in ((ILiveEvent)Hunt).LobbySteps(isFirst: true)) Await(step(default));
        if (Hunt.Farewell is { } farewell) Await(farewell(default));
        Frames(2);
    }

    /// <summary>The game is killed and started again after so many hours.</summary>
    void ComeBack(double hours)
    {
        Settle();
        Kill();
        Clock.Advance(hours * 3600);
        Begin();
    }

    void Win(int stages, int tickets = 4)
    {
        Win(Hunt, stages, tickets);
        for (; stages > 0; stages--) expected.Add(eItem.GOLD, Amounts.ClearGold(Facade.Spec.Tables));
    }

    /// <summary>Back in the lobby, the tickets fly into the bar.</summary>
    void Look()
    {
        Await(bar.ShowRewardSequence(default));
        Assert.Equal((0, false), (Record.UnclaimedPoint, UICurrencyView.IsLock));
    }

    /// <summary>What this season has to pay, as the tables say.</summary>
    void Expect(int tickets) =>
        expected.Add(DataUtility.GetRewardBundle(Seasons.Ladders(Facade.Spec.Tables, eGameEventType.MILESTONE, Hunt.Season)[0].Where(row => row.RequiredPoint <= tickets)));

    void AssertPaid(Dictionary<eItem, long> before)
    {
        Assert.Equal(
            counted.Select(item => (item, expected.rewards.Find(reward => reward.Type == item)?.Amount ?? 0)),
            before.Select(old => (old.Key, Amount(old.Key) - old.Value)));
        AssertAgreement();
        Assert.Equal(0, Manager.MismatchCount);
        Assert.DoesNotContain(Backend.Log.Records, record => record.Code is not (200 or 0));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Two_weeks_with_gaps_pay_every_reward_once_also_when_a_season_ends_offline()
    {
        Clock.SetUtc(evening * 1000L);
        Begin();
        var before = counted.ToDictionary(item => item, item => (long)Amount(item));
        Win(16, tickets: 0);
        Win(2);
        Look();
        Assert.Equal((8, 2), (Record.Point, Record.Level)); // Wednesday
        Win(2);
        ComeBack(hours: 12); // closed before the lobby had shown them
        Assert.Equal((16, 3), (Record.Point, Record.Level));
        Win(1);
        Expect(tickets: 20);

        Settle();
        Network.IsCutOff = true;
        ComeBack(hours: 36); // Friday evening: the next hunt
        Assert.Equal((0, true), (Record.Point, Hunt.IsOpened));
        Win(3);
        Look();
        Win(1);
        Expect(tickets: 16);
        ComeBack(hours: 96); // Tuesday
        Network.IsCutOff = false;
        Win(3);
        Look();
        Look();
        Expect(tickets: 12);
        ComeBack(hours: 24 * 7);
        Win(1);
        Look();
        Expect(tickets: 4);
        AssertPaid(before);
    }

    [Fact]
    public void A_prize_keeps_its_place_until_the_gauge_is_full()
    {
        Clock.SetUtc(evening * 1000L);
        Begin();
        Win(16, tickets: 0);
        Win(2);
        List<string> shown = [bar.txtReward.Text];
        bar.ShowRewardSequence(default).RunAlone();
        Until(() =>
        {
            if (bar.txtReward.Text != shown[^1]) shown.Add(bar.txtReward.Text);
            return shown.Count > 2;
        });
        Assert.Equal(Record.Items.Take(Record.Level + 1).Select(level => RewardCellExtensions.AmountText(TicketArt.RewardOf(level))), shown);
    }

    [Fact]
    public void A_hunt_that_can_not_be_paid_waits_and_the_next_one_with_it()
    {
        Clock.SetUtc(evening * 1000L);
        Begin();
        Win(16, tickets: 0);
        Win(2);
        var (season, gold) = (Hunt.Season, Amount(eItem.GOLD));
        var prize = Record.Items[0].Spec!;
        (int item, prize.ItemId) = (prize.ItemId, -1);
        LetPass(48 * 3600);
        Until(() => Hunt.Season > season);
        Assert.Equal((false, season, gold), (Hunt.IsOpened, Record.Season, Amount(eItem.GOLD)));

        prize.ItemId = item;
        LetPass(3600);
        Until(() => Hunt.IsOpened);
        Assert.Equal((season + 1, gold + 50), (Record.Season, Amount(eItem.GOLD)));
        AssertAgreement();
        TakeOut("There is no item -1.", Errors.Count);
    }
}
