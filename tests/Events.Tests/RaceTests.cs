using System.Numerics;
using Engine;
using Game.Tests.Player;
using Server;
using Zanth.Module;
using Zanth.Utils;

namespace Game.Tests.Events;

/// <summary>Races against opponents who drive on while the game is closed.</summary>
public sealed class RaceTests : PlayerTest
{
    const int Unlock = 26;

    static EventRaceManager Race => EventRaceManager.Inst;
    static Vov.PlayerRace Record => Data.Race;

    /// <summary>Who stands where, and when that was.</summary>
    static string Result => string.Join(", ", Race.RaceResults.Select(racer => $"{racer.Rank} {racer.Tracker.ProfileData.NickName} {racer.Level} {racer.ElapsedTime}"));

    new void Enter()
    {
        UserConfig.Inst.모든_이벤트_켜기 = true;
        PersistentRoot.Make();
        base.Enter();
        Facade.stage = Data.Stage.NextStage;
        Race.Initialize();
        EventScheduleManager.Inst.Initialize();
    }

    void EnterUnlocked()
    {
        Enter();
        while (Facade.stage < Unlock) Win();
        Assert.True(Race.IsOpened && Race.IsUnlocked);
        Settle();
    }

    void Join()
    {
        Assert.True(Run(Race.StartEvent()));
        Assert.Equal(EventRaceManager.eState.IN_PROGRESS, Race.GetState());
    }

    void Win()
    {
        bool isCounted = Race.Counter == eItem.RACE_INFO;
        Race.StageCleared(default, []);
        Assert.True(Data.Stage.TrySetClearedStage(Facade.stage));
        Assert.True(ItemSystem.CatchResponse(AtOnce(Manager.MainStage.ClearAsync(
            Facade.stage, Facade.stage >= (int)SpecCall.Option(eOption.LOCK_STAGE_WINNING_STREAK) - 1, false, isCounted, 0, [], "Test", "Test"))));
        PDManager.SaveImmediately();
        Facade.stage = Data.Stage.NextStage;
    }

    void Pass(double seconds)
    {
        LetPass(seconds);
        for (int i = 0; i < 30; i++) Frame(.05);
    }

    /// <summary>The program is closed for a while.</summary>
    void Leave(double seconds)
    {
        AssertPaid();
        Kill();
        Clock.Advance(seconds);
        Enter();
    }

    /// <summary>Game and server have come to the same goods.</summary>
    void AssertPaid()
    {
        Settle();
        var (gold, levels) = (ItemSystem.GetAmount(eItem.GOLD), ItemSystem.GetAmount(eItem.RACE_INFO));
        Run(Manager.PlayerInventoryListAllAsync(true));
        Assert.Equal((gold, levels, 0), (ItemSystem.GetAmount(eItem.GOLD), ItemSystem.GetAmount(eItem.RACE_INFO), Manager.MismatchCount));
    }

    PopupZazuzOzud Look()
    {
        Await(PopupManager.Show(ePopupType.RACE));
        Frames(5);
        return PopupManager.GetPopup<PopupZazuzOzud>()!;
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    [InlineData(4)]
    public void The_fastest_opponent_ends_the_race_also_while_nobody_looks(int wins)
    {
        EnterUnlocked();
        Join();
        for (int i = 0; i < wins; i++)
        {
            Pass(60);
            Win();
        }
        Assert.Equal(wins, Record.PlayerLevelRecords.Count);
        float end = Race.FastestAiFinishTime;
        Assert.InRange(end, 400, 3600);
        Leave(end - Race.ElapsedTimeWhenStarted - 150);
        Assert.Equal((end, 0), (Race.FastestAiFinishTime, Race.RaceResults.Count));

        Pass(200);
        string result = Result;
        Assert.StartsWith("0 ", result);
        Assert.Equal((end, 5, wins), (Race.RaceResults[0].ElapsedTime, Race.RaceResults[0].Level, Race.RaceResults.Single(racer => racer.Index == 0).Level));
        for (int i = 0; i < 5; i++) Win(); // too late
        Leave(3 * 3600);
        Assert.Equal(result, Result);

        // Looking at it is what ends it, once.
        var lanes = Look()._raceTracks;
        Pass(5);
        string[] cups = [.. lanes.Where(lane => lane.TrackRacer.goRewardBox.Active).Select(lane => lane.TrackRacer.txtNames[0].Text)];
        Assert.Equal([result.Split(' ')[1]], cups);
        Assert.Equal((EventRaceManager.eState.FAILED, ""), (Race.GetState(), Result));
        PopupManager.Hide(ePopupType.RACE);
        Until(() => PopupManager.IsOpened(ePopupType.RACE_INTRO));
        Leave(60);
        Assert.Equal((EventRaceManager.eState.FAILED, ""), (Race.GetState(), Result));
        AssertPaid();
    }

    [Fact]
    public void Whoever_is_first_gets_the_prize_once_and_a_longer_race()
    {
        EnterUnlocked();
        foreach (int levels in (int[])[5, 7, 10])
        {
            Join();
            for (int i = 0; i < levels; i++)
            {
                Pass(20);
                Win();
            }
            Leave(5000); // nobody overtakes the winner any more
            Assert.Equal((0, levels), (Race.RaceResults[0].Index, Race.RaceResults[0].Level));
            uint gold = ItemSystem.GetAmount(eItem.GOLD);
            var race = Look();
            Assert.False(race.goClaim.Active); // the karts drive first
            Until(() => race.goClaim.Active);
            Assert.False(race._raceTracks[0].TrackRacer.IsMoving);
            Tap("PopupZazuzOzud.OnClickRewardStep1");
            Until(() => PopupManager.IsOpened(ePopupType.RACE_INTRO));
            var next = PopupManager.GetPopup<PopupZazuzOzudIntro>()!;
            Assert.Equal((true, levels > 5), (next.goStage2Check.Active, next.goStage3Check.Active)); // both mark a race that is won
            Assert.Equal(gold + levels switch { 5 => 200u, 7 => 400, _ => 1000 }, ItemSystem.GetAmount(eItem.GOLD));
            PopupManager.Hide(ePopupType.RACE_INTRO);
            Leave(60);
            Assert.Equal((EventRaceManager.eState.CLEARED, ""), (Race.GetState(), Result));
        }
        AssertPaid();
    }

    [Fact]
    public void A_tap_on_a_prize_on_the_podium_tells_what_is_in_it()
    {
        Enter();
        Await(PopupManager.Show(ePopupType.RACE_INTRO));
        Frames(60);
        Tap(((UIRect)Scenes.FindObject("Stage3/Chest")!.Transform).WorldCentre.AsVector2());
        Frames(3);
        Assert.True(PopupManager.IsOpened(ePopupType.BOXCONTENTTOOLTIP));
    }

    [Theory]
    [InlineData(5)]
    [InlineData(1)]
    public void A_season_that_ends_waits_only_for_a_race_that_is_decided(int wins)
    {
        EnterUnlocked();
        Pass(SecondsLeft - 300);
        Join();
        for (int i = 0; i < wins; i++) Win();
        Pass(2);
        int season = Race.Season;
        Leave(SecondsLeft + 9 * 86400);
        Assert.Equal((season + 2, wins == 5), (Race.Season, Race.IsNeedCheckLastResult));
        if (Race.IsNeedCheckLastResult)
        {
            uint gold = ItemSystem.GetAmount(eItem.GOLD);
            Look().Hide();
            Assert.True(PopupManager.IsOpened(ePopupType.RACE)); // the prize comes first
            Tap("PopupZazuzOzud.OnClickRewardStep1");
            Until(() => !PopupManager.IsOpened(ePopupType.RACE));
            AssertPaid();
            Assert.Equal(gold + 200, ItemSystem.GetAmount(eItem.GOLD));
        }
        else Assert.Equal(EventRaceManager.eState.FAILED, Race.GetState());
        Join();
        Assert.Equal(1, Race.Tier);
        AssertPaid();
    }

    static double SecondsLeft => (Race.DelayedEventEndDateTime - TimeSystem.Inst.CurrentTime).TotalSeconds;

    [Fact]
    public void In_a_photo_finish_the_player_wins_alone()
    {
        EnterUnlocked();
        Join();
        float end = Race.FastestAiFinishTime;
        Race.AddLevelRecord(Race.MaxLevel, end);
        Pass(end + 2);
        Assert.Equal([(0, 0), (1, Race.MaxLevel)], [(Race.RaceResults[0].Index, Race.RaceResults[0].Rank), (Race.RaceResults[1].Rank, Race.RaceResults[1].Level)]);
    }

    [Fact]
    public void A_clock_that_was_ahead_stops_no_race()
    {
        EnterUnlocked();
        Pass(2 * 86400);
        Join();
        Leave(-2 * 86400);
        float end = Race.FastestAiFinishTime;
        Pass(end + 2);
        Assert.Equal(end, Race.RaceResults[0].ElapsedTime);
    }

    [Fact]
    public void Without_the_server_nobody_races()
    {
        EnterUnlocked();
        Backend.Faults.Add("RaceService/Start", FaultEffect.Refuse, value: 20080702);
        Assert.False(Run(Race.Join()));
        Assert.Equal((EventRaceManager.eState.BEFORE_START, false), (Race.GetState(), PopupManager.IsOpened(ePopupType.RACE)));
        Until(() => PopupManager.IsOpened(ePopupType.COMMON));
        Assert.Equal("There is no race at the moment.", PopupManager.GetPopup<PopupCommon>()!.txtDesc.Text); // the line is not to blame
        Network.IsCutOff = true;
        Assert.False(Run(Race.Join()));
    }

    [Fact]
    public void An_opponent_whom_nobody_knows_stays_at_home()
    {
        Enter();
        Record.SetStart(new() { IsInProgress = true, PersonaIds = [1, 99, 2, 3], ProfileSources = [new() { Nickname = "A" }, new(), new() { Nickname = "C" }] });
        PDManager.SaveImmediately();
        Leave(100);
        Assert.Equal([0, 1, 3], Race.Trackers.Keys.Order());

        Race.Trackers.Clear(); // none of them is known any more
        Race.AddLevelRecord(Race.MaxLevel, 10);
        Assert.Empty(Race.CalculateRankedSnapshotsForTime(20));
    }
}
