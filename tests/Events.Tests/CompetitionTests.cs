using Engine;
using Game.Tests.Player;
using KR315.gRPC.Velmo;
using Server;

namespace Game.Tests.Events;

/// <summary>Somebody takes part in the survivor challenge, in all the ways in which that can go wrong.</summary>
public sealed class CompetitionTests : PlayerTest
{
    const int Unlock = 20, LongestWay = 60;

    readonly Random dice = new(1);
    readonly Dictionary<int, uint> won = [];
    uint gold;
    int cleared;

    static CompetitionManager Run => CompetitionManager.Inst;
    static Vov.PlayerCompetition Record => Data.Competition;

    new void Enter()
    {
        PersistentRoot.Make();
        base.Enter();
        Facade.stage = Data.Stage.NextStage;
        LiveEvents.All = [Run];
        Run.Initialize();
    }

    /// <summary>A new player wins the first levels on the way.</summary>
    void EnterUnlocked()
    {
        Enter();
        gold = ItemSystem.GetAmount(eItem.GOLD);
        while (cleared < Unlock) Win();
        Settle();
    }

    [Fact]
    public void Weeks_of_play_pay_every_prize_once()
    {
        EnterUnlocked();
        for (int turn = 0; turn < 120 || won.Count == 0 && turn < 300; turn++) // how many runs are won depends on the server's pace, too
        {
            if (dice.Next(9) == 0) Network.IsCutOff = !Network.IsCutOff;
            if (dice.Next(12) == 0) Pass(dice.Next(30 * 3600));
            if (dice.Next(15) == 0) Restart();
            if (Run.Farewell is { } feast) Follow(feast(default));
            if (Run.GetState() == CompetitionManager.eState.BEFORE_START) Begin();
            PlayStage();
        }
        Network.IsCutOff = false;
        Until(() => !Manager.IsFakeSession);
        Follow(PopupCompetition.Open(PopupCompetition.eState.NORMAL));
        Assert.False(Run.IsPrizeDue);
        Assert.NotEmpty(won);
        AssertPaid();
    }

    [Fact]
    public void A_level_lost_costs_one_heart_also_when_the_game_closes_before_the_server_has_ended_the_run()
    {
        EnterUnlocked();
        Begin();
        Data.Stage.StartPlaying(true);
        PDManager.SaveImmediately();
        Frame();
        Lose();
        BattleDataBase.DoAfaterFailStage(isSplash: false).RunAlone();
        Kill();
        Enter();
        Assert.Equal((true, false), (Data.Stage.IsInPlaying, Data.Stage.IsUseHeartInPlaying)); // the start ends the run, and takes no other
    }

    [Fact]
    public void A_prize_that_could_not_be_claimed_waits_and_is_offered_again()
    {
        WinRun();
        var leaving = Run.BeforeLeaving();
        FramesUntil(() => Targets.Find("PopupCompetition.OnClickInfo") is { IsReachable: true });
        Tap("PopupCompetition.OnClickInfo");
        Assert.False(PopupManager.IsOpened(ePopupType.COMPETITION_GUIDE)); // it would lie over the feast
        Network.IsCutOff = true;
        FramesUntil(() => Targets.Find("PopupCompetition.OnClickRetry") is { IsReachable: true });
        Tap("PopupCompetition.Hide");
        FramesUntil(() => leaving.IsCompleted);

        // Neither a lost level nor a new day takes it away.
        Lose();
        Follow(BattleDataBase.DoAfaterFailStage(isSplash: false));
        Follow(Run.BeforeLeaving());
        Pass(3 * Design.Rules.GameTime.SecondsPerDay);
        Assert.True(Run.IsPrizeDue);
        Network.IsCutOff = false;
        Until(() => !Manager.IsFakeSession);
        Follow(Run.LobbySteps(isFirst: true).Single()(default));
        Assert.Equal((false, 1), (Run.IsPrizeDue, Data.Info.CompetitionWinCount));
        AssertPaid();
    }

    [Fact]
    public void A_claim_whose_answer_never_came_is_paid_once()
    {
        WinRun();
        Settle();
        Backend.Faults.Add("CompetitionService/Clear", FaultEffect.DropAnswer);
        _ = Run.ClearEvent();
        Until(() => Backend.Log.Records.Any(call => call.Fault != null));
        for (int i = 0; i < 2; i++) // whoever leaves before the feast finds it next time
        {
            Kill();
            Enter();
            Until(() => Run.Farewell != null);
        }
        Celebrate();
        AssertPaid();
    }

    [Fact]
    public void A_silent_server_holds_nobody_up_and_what_it_hears_late_counts()
    {
        GrpcManager.Patience = 5; // answers will be lost
        EnterUnlocked();
        Assert.False(InSilence(Run.StartEvent));
        Assert.Equal(CompetitionManager.eState.BEFORE_START, Run.GetState());
        Begin(); // the run that the player never learned of is no obstacle
        Win();
        Lose();
        Assert.False(InSilence(Run.FailEvent));
        Follow(Run.BeforeLeaving());
        Assert.Equal(CompetitionManager.eState.IN_FAIL, Run.GetState());
        AssertPaid();

        bool InSilence(Func<Task<bool>> call)
        {
            Settle();
            Backend.Faults.Add("*", FaultEffect.Status, times: int.MaxValue, value: (int)Grpc.Core.StatusCode.Unavailable);
            var answer = call();
            FramesUntil(() => answer.IsCompleted);
            Backend.Faults.Clear();
            Settle();
            return answer.Result;
        }
    }

    [Fact]
    public void A_prize_that_is_paid_late_is_celebrated_all_the_same()
    {
        GrpcManager.Patience = 5;
        WinRun();
        Settle();
        var leaving = Run.BeforeLeaving();
        FramesUntil(() => PopupManager.IsOpened(ePopupType.COMPETITION));
        Backend.Faults.Add("*", FaultEffect.Status, times: int.MaxValue, value: (int)Grpc.Core.StatusCode.Unavailable);
        FramesUntil(() => PopupManager.IsOpened(ePopupType.COMMON));
        PopupManager.Hide(ePopupType.COMMON);
        FramesUntil(() => Targets.Find("PopupCompetition.Hide") is { IsReachable: true });
        Tap("PopupCompetition.Hide");
        FramesUntil(() => leaving.IsCompleted);
        Backend.Faults.Clear();
        Settle();
        Celebrate();
        AssertPaid();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_run_of_a_wrong_year_bars_nobody_from_the_next_one(bool isWon)
    {
        const int ahead = 365 * Design.Rules.GameTime.SecondsPerDay;
        EnterUnlocked();
        Pass(ahead);
        Begin();
        for (int i = 0; isWon && i < CompetitionManager.WinsNeeded; i++) Win();
        Follow(isWon ? Run.ClearEvent() : Run.FailEvent());
        Settle();
        Kill();
        Clock.Advance(-ahead);
        Enter();
        Pass(Design.Rules.GameTime.SecondsPerDay);
        Begin();
        Assert.Equal(CompetitionManager.eState.IN_PROGRESS, Run.GetState());
    }

    [Fact]
    public void The_field_shrinks_as_the_server_said_and_looks_the_same_after_a_restart()
    {
        Enter();
        uint[] left = [74, 52, 33, 17, 7];
        Record.SetStart(new() { StartedAt = (uint)GameTime, IsInProgress = true, OpponentCountPerStage = left, ProfileSeed = [5, 6], ProfileSources = [new() { SourceId = "a" }] });
        Assert.True(Run.MakeProfiles());
        Assert.Equal(left, Enumerable.Range(1, 5).Select(wins => (uint)Run.Profiles.Count(profile => profile.ClearCount >= wins)));
        Assert.Equal(("a", 5), Run.Profiles.Where(profile => profile.ProfileSourceId != "").Select(profile => (profile.ProfileSourceId, profile.ClearCount)).Single());

        var shown = Run.GetProfiles(3, 10, true);
        Assert.Equal([0, 3, 3, 3, 3, 4, 4, 4, 5, 5, 5], shown.Select(profile => profile.ClearCount));
        Assert.Equal(shown[0], shown.MinBy(profile => profile.Position.Y));

        // Whoever chooses the face of a rival takes it from that rival alone.
        var faces = Faces();
        int own = Data.Info.AvatarId, chosen = faces[0].Item1;
        Data.Info.SetAvatarId(chosen);
        PDManager.SaveImmediately();
        Settle();
        Kill();
        Enter();
        Assert.DoesNotContain(Faces(), face => face.Item1 == chosen);
        Assert.All(faces.Zip(Faces()), pair => Assert.True(pair.First == pair.Second || pair.First.Item1 == chosen || pair.Second.Item1 == own));

        static (int, int, int)[] Faces() => [.. Run.Profiles.Select(profile => (profile.ProfileId, profile.FrameId, profile.ClearCount))];
    }

    /// <summary>The lobby has heard that the prize is there.</summary>
    void Celebrate()
    {
        Until(() => Run.Farewell != null);
        var feast = Run.Farewell!(default);
        FramesUntil(() => PopupManager.IsOpened(ePopupType.COMPETITION_REWARD));
        Follow(feast);
        Assert.Null(Run.Farewell);
    }

    void WinRun()
    {
        EnterUnlocked();
        Begin();
        for (int i = 0; i < CompetitionManager.WinsNeeded; i++) Win();
        Assert.True(Run.IsPrizeDue);
    }

    /// <summary>Every won run has paid its share, and both sides agree on all the rest.</summary>
    void AssertPaid()
    {
        Frames(30);
        Settle();
        Assert.Equal(gold + won.Values.Sum(share => (long)share), ItemSystem.GetAmount(eItem.GOLD));
        AssertAgreement();
        Assert.Equal(0, (int)Dump.Take()["server"]!["mismatches"]!);
    }

    /// <summary>A call that is on its way arrives in its own time.</summary>
    void Pass(int seconds)
    {
        if (!Network.IsCutOff && !Manager.IsFakeSession) Settle();
        Clock.Advance(seconds);
        Frames(30);
    }

    new void Restart()
    {
        Kill();
        Pass(dice.Next(7200));
        Network.IsCutOff = dice.Next(3) == 0;
        Enter();
        if (!Data.Stage.IsInPlaying) return;
        Lose();
        Follow(BattleDataBase.DoAfaterFailStage(isSplash: true));
    }

    void Begin()
    {
        Follow(PopupManager.Show(ePopupType.COMPETITION_START));
        Assert.False(Network.IsCutOff && Record.IsInProgress);
    }

    void PlayStage()
    {
        Facade.IsGameStart = true;
        Manager.MainStage.StartAsync(Data.Stage.NextStage, [], "Test", "Test");
        Data.Stage.StartPlaying(true);
        PDManager.SaveImmediately();
        Pass(dice.Next(20, 400));
        if (dice.Next(20) == 0)
        {
            Restart();
            return;
        }
        if (dice.Next(7) == 0)
        {
            Lose();
            Follow(BattleDataBase.DoAfaterFailStage(isSplash: false));
        }
        else Win();
        Follow(Run.BeforeLeaving());
        Facade.IsGameStart = false;
        Frames(30);
    }

    void Win()
    {
        bool isCounted = Run.Counter == eItem.INDIVIDUAL_COMPETITION_INFO;
        Run.StageCleared(default, []);
        Assert.True(Data.Stage.TrySetClearedStage(++cleared));
        Assert.True(ItemSystem.CatchResponse(AtOnce(Manager.MainStage.ClearAsync(
            cleared, cleared >= (int)SpecCall.Option(eOption.LOCK_STAGE_WINNING_STREAK) - 1, isCounted, false, 0, [], "Test", "Test"))));
        PDManager.SaveImmediately();
        gold += Amounts.ClearGold(Facade.Spec.Tables);
        if (Run.IsPrizeDue) won[Record.StartedAt] = Amounts.CompetitionShare(CompetitionManager.Prize, (uint)Record.OpponentCountPerStage[^1]);
    }

    static void Lose()
    {
        Data.Stage.FailStage();
        ItemSystem.CatchResponse(AtOnce(Manager.MainStage.FailAsync(ItemSystem.GetAmount(eItem.HEART) > 0, Data.Stage.NextStage, "Test", "Test")));
    }

    void FramesUntil(Func<bool> condition)
    {
        double end = Time.Real + LongestWay;
        while (!condition())
        {
            Assert.True(Time.Real < end);
            Frame(IsServerAtWork ? .001 : 1 / 60.0);
        }
    }

    /// <summary>Its threads don't know how fast time passes here.</summary>
    static bool IsServerAtWork => Manager is { PendingCount: > 0, IsFakeSession: false } && !Network.IsCutOff;

    /// <summary>Taps on through whatever opens. Nothing may hold the player up for long.</summary>
    void Follow(Task work)
    {
        string[] ways =
        [
            "PopupCompetitionReward.OnClickSkip", "PopupCompetitionReward.Hide", "PopupCompetitionStart.OnClickStart", "PopupCompetitionStart.Hide",
            "PopupCompetitionLoading.OnClickTouchPanel", dice.Next(2) == 0 ? "PopupCompetition.OnClickRetry" : "PopupCompetition.Hide", "PopupCompetition.Hide",
        ];
        double end = Time.Real + LongestWay;
        while (!work.IsCompleted || PopupManager.Opened.Any())
        {
            if (Time.Real > end) Assert.Fail($"{string.Join(", ", PopupManager.Opened)} {Run.GetState()} {Run.CurStep} {Dump.Take()["server"]}");
            for (int i = 0; i < 10; i++) Frame(IsServerAtWork ? .001 : .05);
            PopupManager.Hide(ePopupType.COMMON);
            if (ways.FirstOrDefault(way => Targets.Find(way) is { IsReachable: true }) is { } next) Tap(next);
        }
        work.GetAwaiter().GetResult();
    }
}
