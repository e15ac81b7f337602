using System.Globalization;
using Engine;
using Game.Tests.Player;
using KR315.gRPC.Velmo;
using Radu.Velmo.V1;
using Server;
using Server.Tests;
using Vov;
using Zanth.Utils;

namespace Game.Tests.Events;

/// <summary>Clock, line and server can't be relied on. What the seasons pay, they pay once.</summary>
public sealed class BadDaysTests : PlayerTest
{
    static readonly uint evening = TestServer.At("2026-03-25T18:00:00Z");

    /// <summary>What can be counted. Boosts are not: they run out.</summary>
    static readonly eItem[] counted =
        [eItem.GOLD, eItem.ITEM_SMALLIZE, eItem.ITEM_NAVIGATION, eItem.ITEM_STOPWATCH, eItem.ITEM_SPEEDUP, eItem.BOOST_TIMEUP, eItem.BOOST_SIZEUP];

    static readonly FaultEffect[] silence = [FaultEffect.Status, FaultEffect.Status, FaultEffect.Status, FaultEffect.DropRequest, FaultEffect.DropAnswer];

    /// <summary>What has happened; it stands in the message of a failure.</summary>
    readonly List<string> diary = [];
    Dictionary<eItem, long> before = [];
    long wrong;
    int wins;

    static EventSeasonPassManager Pass => EventSeasonPassManager.Inst;
    static EventMileStoneManager Hunt => EventMileStoneManager.Inst;
    static EventJetpackManager Climb => EventJetpackManager.Inst;
    static ILadderRecord[] Records => [Data.SeasonPass, Data.MileStone, Data.Jetpack];

    void Begin()
    {
        PersistentRoot.Make();
        Enter();
        UserConfig.Inst.모든_이벤트_켜기 = true;
        Facade.stage = Data.Stage.NextStage;
        UIFxManager.Inst.Initialize(); // tickets fly
        Pass.Initialize();
        Hunt.Initialize();
        Climb.Initialize();
        EventScheduleManager.Inst.Initialize();
        Frames(2);
    }

    void BeginFar()
    {
        Clock.SetUtc(evening * 1000L);
        Begin();
        before = counted.ToDictionary(item => item, item => (long)Amount(item));
        Win(30, tickets: 0);
        Settle();
    }

    /// <summary>The game is killed, and the next start finds another time on the clock.</summary>
    /// <param name="days">By how many the clock is wrong.</param>
    void ComeBack(double hours, double days, bool isCutOff = false)
    {
        diary.Add(string.Create(CultureInfo.InvariantCulture, $"{hours:F0} h, clock {days:F1} days ahead, {(isCutOff ? "no " : "")}line"));
        Frames(2);
        Kill();
        long seconds = (long)(days * 86400);
        Clock.Advance(hours * 3600 + seconds - wrong);
        (wrong, Network.IsCutOff) = (seconds, isCutOff);
        Begin();
        Clock.Advance(10); // for a moment the server still counts calls for the time of the last one, which may have come from a clock ahead
    }

    void Win(int stages, int tickets)
    {
        for (; stages > 0; stages--, wins++)
        {
            List<MilestoneItem> points = [];
            int stage = Facade.stage;
            Data.Stage.TrySetClearedStage(stage);
            foreach (ILiveEvent live in (ILiveEvent[])[Pass, Hunt, Climb]) live.StageCleared(new(stage, Stars: 3, tickets), points);
            Assert.True(ItemSystem.CatchResponse(AtOnce(Manager.MainStage.ClearAsync(stage, false, false, false, 0, points, "", ""))));
            Facade.stage = Data.Stage.NextStage;
        }
        PDManager.SaveImmediately();
    }

    /// <summary>The player looks at everything and takes whatever there is.</summary>
    void Claim()
    {
        Pass.ResetUnComfirmedPoint();
        foreach (var level in Pass.NormalDatas) Pass.ClaimReward(level);
        Hunt.SubtractUnclaimedPoint(Data.MileStone.UnclaimedPoint);
        foreach (var level in Data.MileStone.Items) Hunt.ClaimReward(level);
        Climb.ClaimAllReward(Climb.Reached);
        Climb.ReStartEvent();
        Frames(5);
    }

    [Fact]
    public void A_season_that_a_wrong_clock_has_ended_goes_on_where_it_was()
    {
        BeginFar();
        Win(8, tickets: 2);
        Claim();
        string was = Seasons();
        ComeBack(hours: 1, days: 60);
        Claim();
        ComeBack(hours: 1, days: 0);
        Settle();
        Assert.Equal(was, Seasons());
        Win(4, tickets: 2);
        Claim();
        AssertPaid();

        static string Seasons() =>
            string.Join(", ", Records.Select(record => $"{record.Season} {record.Earned} {record.Levels.Count(level => level.IsRewarded)}"));
    }

    /// <summary>The variable FORTNIGHT chooses another story.</summary>
    [Fact]
    public void A_fortnight_of_bad_days_ends_in_agreement()
    {
        var dice = new Random(int.Parse(Environment.GetEnvironmentVariable("FORTNIGHT") ?? "1", CultureInfo.InvariantCulture));
        BeginFar();
        GrpcManager.Patience = 2; // answers will be lost
        for (double hours = 0, rest; hours < 14 * 24; hours += rest)
        {
            Win(dice.Next(4), tickets: dice.Next(4));
            if (dice.Next(3) == 0) Backend.Faults.Add("*", silence[dice.Next(silence.Length)], times: dice.Next(1, 20), value: (int)Grpc.Core.StatusCode.Unavailable);
            Frames(dice.Next(200));
            if (dice.Next(2) == 0) Claim();
            ComeBack(rest = dice.Next(1, 20), days: dice.Next(3) == 0 ? dice.NextDouble() * 80 - 15 : 0, isCutOff: dice.Next(4) == 0);
        }
        Backend.Faults.Clear();
        ComeBack(hours: 1, days: 0);
        Until(() => !Manager.IsFakeSession);
        AssertPaid();
    }

    /// <summary>What is ticked was paid, and the player owns exactly that.</summary>
    void AssertPaid()
    {
        try
        {
            AssertAgreement();
            var ticked = Records.SelectMany(record =>
                record.Levels.Where(level => level.IsRewarded).Select(level => (record.Season, level.Id))).ToList();
            var owned = counted.Select(item => (item, Amount(item) - before[item])).ToList();
            var paid = ReadClaims();
            Assert.Empty(ticked.Except(paid));
            var due = DataUtility.GetRewardBundle(paid.Select(level => Facade.Spec.EventMilestoneReward.Get(level.Id)!));
            due.Add(eItem.GOLD, wins * Amounts.ClearGold(Facade.Spec.Tables));
            Assert.Equal(counted.Select(item => (item, due.rewards.Find(reward => reward.Type == item)?.Amount ?? 0)), owned);
        }
        catch (Exception error) { throw new InvalidOperationException(string.Join('\n', diary), error); }
    }

    /// <summary>The levels that the server has noted as paid.</summary>
    List<(int Season, string Id)> ReadClaims() =>
    [
        .. from row in ReadServer("SELECT season, claimed FROM season")
           from id in row.GetString(1).Split(' ', StringSplitOptions.RemoveEmptyEntries)
           select (row.GetInt32(0), id),
    ];
}
