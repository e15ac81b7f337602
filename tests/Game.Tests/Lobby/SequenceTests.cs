using Dunnick.InGame;
using Engine;

namespace Game.Tests.Lobby;

/// <summary>What the lobby shows to a player who comes back, and in which order.</summary>
public sealed class SequenceTests : LobbyTest
{
    sealed class Season(params LobbyStep[] steps) : ILiveEvent
    {
        public List<bool> Asked { get; } = [];
        public LobbyStep? Farewell { get; set; }
        public LobbyStep? News { get; set; }

        public IEnumerable<LobbyStep> LobbySteps(bool isFirst)
        {
            Asked.Add(isFirst);
            return steps;
        }
    }

    static string State => $"locked {ScreenLockManager.IsScreendLocked}, playing {Sequence.IsLobbySequencePlaying}, done {Facade.IsLobbySequenceDone}";

    [Fact]
    public void One_thing_follows_the_other_and_a_failure_stops_nothing()
    {
        List<string> told = [];
        var open = new TaskCompletionSource();
        var first = new Season(
            _ => throw new InvalidOperationException("broken"),
            async _ => { told.Add($"first, locked {ScreenLockManager.IsScreendLocked}"); await open.Task; });
        var second = new Season(_ => { told.Add("second"); return Task.CompletedTask; });
        LiveEvents.All = [first, second];

        Enter(stage: 9);
        Assert.Equal((1, 1), (first.Asked.Count, second.Asked.Count));
        Assert.Equal("locked True, playing True, done False", State);
        FramesUntil(() => told.Count > 0, 10);
        Frames(30);
        Assert.Equal(["first, locked False"], told);
        open.SetResult();
        FramesUntilQuiet();
        Assert.Equal("second", told[^1]);
        Assert.Equal("locked False, playing False, done True", State);
        TakeOut("broken");
    }

    [Fact]
    public void Play_waits_for_the_last_window()
    {
        LiveEvents.All = [new Season(Window, Window)];
        Enter(stage: 9);
        Frames(1);
        var play = LobbyUI.Inst.Home.btnPlayNormal;
        FramesUntil(() =>
        {
            if (!Sequence.IsLobbySequencePlaying) return true;
            Assert.Equal((true, false), (play.Get<Greyed>()!.Enabled, play.Get<CanvasGroup>()!.Interactable));
            return false;
        }, 20);
        Frames(1);
        Assert.Equal((false, true), (play.Get<Greyed>()!.Enabled, play.Get<CanvasGroup>()!.Interactable));

        static Task Window(CancellationToken visit) => Wait.Seconds(.3f, visit).AsTask();
    }

    [Fact]
    public void Only_those_who_come_back_hear_the_news()
    {
        var season = new Season();
        LiveEvents.All = [season];
        Enter(stage: 9);
        FramesUntilQuiet();
        Return();
        Assert.Equal([true, false], season.Asked);
    }

    [Fact]
    public void Each_return_has_room_for_the_news_of_one_event()
    {
        List<int> told = [];
        LiveEvents.All = [.. Enumerable.Range(1, 3).Select(Begun)];
        Enter(stage: 9);
        FramesUntilQuiet();
        Assert.Empty(told);
        for (int returns = 1; returns <= 4; returns++)
        {
            Return();
            FramesUntilQuiet();
            Assert.Equal(Enumerable.Range(1, Math.Min(returns, 3)), told);
        }

        Season Begun(int number)
        {
            var season = new Season();
            season.News = _ =>
            {
                season.News = null;
                told.Add(number);
                return Task.CompletedTask;
            };
            return season;
        }
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 4)]
    public void Whoever_presses_a_locked_lobby_hurries_it(bool isPressed, float speed)
    {
        LiveEvents.All = [new Season(_ => Task.CompletedTask)];
        Facade.LobbyInitStageClearGold = 250;
        Enter(stage: 9);
        if (isPressed) Touches.Press(0, new(10, 10));
        Frames(3);
        Assert.Equal((true, speed), (ScreenLockManager.IsScreendLocked, Time.Scale));
        Touches.Release(0, new(10, 10));
        FramesUntilQuiet();
        Assert.Equal(1, Time.Scale);
        Touches.Press(0, new(10, 10));
        Frames(3);
        Touches.Release(0, new(10, 10));
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void At_the_first_stage_with_a_lobby_everybody_has_come_back()
    {
        var season = new Season();
        LiveEvents.All = [season];
        Enter(stage: 3);
        Assert.Equal([false], season.Asked);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_stage_starts_whatever_is_being_shown(bool isAnimation)
    {
        var never = new TaskCompletionSource();
        bool isOpen = false;
        LiveEvents.All = [new Season(_ => { isOpen = true; return never.Task; })];
        Facade.LobbyInitStageClearGold = 250;
        Enter(stage: 9);
        Assert.True(UICurrencyView.IsLock);
        if (!isAnimation) FramesUntil(() => isOpen, 20);

        InGameManager.Inst.StartScene().RunAlone();
        Frames(3);
        Assert.Equal("locked False, playing False, done True", State);
        Assert.Equal((false, 0), (UICurrencyView.IsLock, Facade.LobbyInitStageClearGold));
        FramesUntil(() => !LobbyUI.Inst.Object.IsActive, 2);
        FramesUntil(() => InGameManager.Inst.CurrentFlowState != null, 20);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(250, 10)]
    public void Coins_fly_home_and_the_first_one_frees_the_counters(int gold, int coins)
    {
        Facade.LobbyInitStageClearGold = gold;
        Enter(stage: 9);
        FramesUntil(() => Facade.LobbyInitStageClearGold == 0, 5);
        Assert.Equal(coins, Scenes.FindAll<DroppedItem>().Count);
        FramesUntil(() => Scenes.FindAll<Label>().Exists(label => label.Text == $"+{gold}"), 1);
        Assert.True(UICurrencyView.IsLock);
        FramesUntil(() => !UICurrencyView.IsLock, 5);
        Assert.Single(Scenes.FindAll<FXPlayerCommon>()); // the counter glints
        Assert.True(Sequence.IsLobbySequencePlaying || coins == 1);
        FramesUntilQuiet();
    }

    [Fact]
    public void The_level_start_opens_in_front_of_coins_that_still_fly()
    {
        Facade.LobbyInitStageClearGold = 250;
        Enter(stage: 24);
        FramesUntil(() => Facade.LobbyInitStageClearGold == 0, 5);
        LobbyUI.Inst.Home.GoToStage();
        FramesUntil(() => PopupManager.OpneCount > 0, 5);
        Frames(1);
        Assert.InRange(DroppedItemManager.Inst.Get<Canvas>()!.Order, 1, PopupManager.GetPopup<PopupLobbyStart>()!.Get<Canvas>()!.Order - 1);
        Assert.Contains(Scenes.FindAll<DroppedItem>(), coin => !coin.IsDone);
    }

    [Fact]
    public void A_season_that_ends_before_the_players_eyes_says_goodbye_once()
    {
        int goodbyes = 0;
        var season = new Season();
        LiveEvents.All = [season];
        Enter(stage: 9);
        FramesUntilQuiet();
        season.Farewell = _ =>
        {
            (season.Farewell, goodbyes) = (null, goodbyes + 1);
            return Task.CompletedTask;
        };
        LobbyUI.Inst.Bottom.Select(UILobbyBottom.eViewType.TAB_5);
        Frames(30);
        Assert.Equal(0, goodbyes);
        PopupManager.Show(ePopupType.SETTING).RunAlone();
        LobbyUI.Inst.Bottom.Select(UILobbyBottom.eViewType.TAB_3);
        Frames(30);
        Assert.Equal(0, goodbyes); // the player is reading
        PopupManager.GetPopup<PopupLobbySetting>()!.Hide();
        Frames(60);
        Assert.Equal(1, goodbyes);
        Assert.False(Sequence.IsLobbySequencePlaying);
    }
}
