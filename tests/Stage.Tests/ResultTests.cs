using Dunnick.InGame;
using Dunnick.InGame.State;
using Dunnick.InGame.UI;
using Engine;
using Game.Tests.Session;
using Vov;

namespace Game.Tests.Stage;

/// <summary>How stages end: what the player taps, what that costs and brings, and whether the server agrees.</summary>
public class ResultTests : SessionTest
{
    static InGameContext Context => InGameManager.Inst.Context;

    static bool IsPlaying => InGameManager.IsInstantiated && InGameManager.Inst.CurrentFlowState is FlowStateInGamePlay
        && !Facade.ScreenFadeInOutLoading!.IsCovering;

    void Start(int stage)
    {
        GameStart.Play(stage);
        Until(() => IsPlaying);
    }

    /// <summary>Taps a button by what it does, as soon as that is possible. Several taps in a row must not do more than one.</summary>
    void Tap(string action, int times = 3, int apart = 1)
    {
        Until(() => Targets.Find(action) is { IsReachable: true });
        Frames(50); // it moves while its window opens, and an offer lets nobody answer unseen
        var pixel = Targets.Find(action)!.Value.Pixel;
        for (int i = 0; i < times; i++)
        {
            Touches.Press(0, pixel);
            Touches.Release(0, pixel);
            Frames(apart);
            pixel = Targets.Find(action)?.Pixel ?? pixel; // it may have moved a little
        }
    }

    static void Win()
    {
        foreach (var goal in Context.Missions!) Context.DecreaseMissionCount(goal.PropType, goal.Remaining);
    }

    static void RunOutOfTime() => Context.DecreaseLimitTime(1000);

    [Fact]
    public void The_back_key_pauses_and_goes_on()
    {
        Start(3);
        Context.Tutorial.KillTutorial();
        Frames(30);
        foreach (bool isPaused in (bool[])[true, false, true])
        {
            Keys.PressBack();
            Frames(40);
            Assert.Equal((isPaused, isPaused), (PopupManager.IsOpened(ePopupType.PAUSE), Context.IsGamePaused));
        }
    }

    [Fact]
    public void Whoever_turns_to_another_window_loses_no_time()
    {
        GameStart.Play(30);
        Until(() => InGameManager.IsInstantiated && InGameManager.Inst.CurrentFlowState is FlowStateInGameStart);
        Script.Set("focus", "off"); // while the toys still fall
        Until(() => PopupManager.IsOpened(ePopupType.PAUSE));
        Frames(40);
        Assert.InRange(Context.EnterInfo!.StageInfo.TimeLimitSec - Context.LimitTime, 0, .5f);

        // A tap on a window may leave it behind the other one.
        Tap("PopupPause.Hide");
        Frames(60);
        Assert.False(Context.IsGamePaused);

        // What a lost stage offers is not for a pause to cover.
        RunOutOfTime();
        Until(() => PopupManager.IsOpened(ePopupType.BATTLE_FAIL));
        Script.Set("focus", "on");
        Script.Set("focus", "off");
        Frames(40);
        Assert.Equal([ePopupType.BATTLE_FAIL], PopupManager.Opened);
        Tap("PopupBattleFail.OnClickContinue");
        Until(() => PopupManager.IsOpened(ePopupType.PAUSE));
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_first_stages_have_no_pause_and_wait_all_the_same()
    {
        Start(2);
        Context.Tutorial.KillTutorial();
        foreach (bool isHere in (bool[])[false, true])
        {
            Script.Set("focus", isHere ? "on" : "off");
            float before = Context.LimitTime;
            Frames(60);
            Assert.Equal(isHere, Context.LimitTime < before);
        }
    }

    [Fact]
    public void A_win_is_paid_once_and_leads_to_the_next_stage()
    {
        Start(1);
        uint gold = Amount(eItem.GOLD);
        Assert.True(PDManager.Data.Stage.IsInPlaying);
        Win();
        Until(() => PopupManager.IsOpened(ePopupType.BATTLE_CLEAR));
        Assert.Equal((1, 1, false), (PDManager.Data.Stage.ClearedStage, PDManager.Data.Info.LevelBoxCount, PDManager.Data.Stage.IsInPlaying));
        var saved = new PlayerData(); // who closes the game now keeps all of it
        saved.OverrideData(eUserData.Info, PlayerData.GetInventoryData(eUserData.Info)!.Metadata);
        Assert.Equal(1, saved.Info.LevelBoxCount);
        Tap("PopupBattleClear_Dunnick.OnClickContinue");
        var result = PopupManager.GetPopup<PopupBattleClear_Dunnick>()!;
        Until(() =>
        {
            bool isCovered = Facade.ScreenFadeInOutLoading!.IsClosed;
            // Until then it hides the stage that is left.
            Assert.True(isCovered || result is { IsRunning: true } && ((Content.Interface.Popup)result.Object).VeilGroup.Alpha == 1);
            return isCovered;
        });
        Assert.Equal(Facade.LobbyInitStageClearGold, (int)(Amount(eItem.GOLD) - gold));
        Assert.True(Facade.LobbyInitStageClearGold > 0);
        Until(() => IsPlaying && Context.CurrentLevel == 2);
        AssertAgreement();
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(eFailType.BOMB)]
    [InlineData(eFailType.TIMEOUT)]
    public void Whoever_still_taps_toys_when_the_stage_is_lost_buys_nothing(eFailType reason)
    {
        Start(30);
        PDManager.Data.Info.AddExtraTryCount();
        uint gold = Amount(eItem.GOLD);
        if (reason == eFailType.TIMEOUT) RunOutOfTime();
        else foreach (var toy in Context.AllProps!.DistinctBy(prop => prop.PropType).Take(7).ToList())
        {
            toy.TouchBegan(default);
            toy.TouchEnded(default, default);
        }
        Until(() => Targets.Find("PopupBattleFail.OnClickContinue") is { IsReachable: true });
        for (double end = Time.Real + .5; Time.Real < end;)
        {
            Touches.Press(0, Targets.Find("PopupBattleFail.OnClickContinue")!.Value.Pixel);
            Touches.Release(0, Targets.Find("PopupBattleFail.OnClickContinue")!.Value.Pixel);
            Frame(); // as on a slow machine, where one click takes the time of two
        }
        Frames(45);
        Assert.Equal((gold, true), (Amount(eItem.GOLD), PopupManager.IsOpened(ePopupType.BATTLE_FAIL)));
        Tap("PopupBattleFail.OnClickContinue");
        Until(() => IsPlaying);
        Assert.Equal(gold - 900, Amount(eItem.GOLD));
    }

    [Fact]
    public void Whoever_cannot_wait_to_play_on_is_heard_while_he_clicks()
    {
        Start(8);
        RunOutOfTime();
        Until(() => Targets.Find("PopupBattleFail.OnClickContinue") is { IsReachable: true });
        for (double end = Time.Real + 3; Time.Real < end && PopupManager.IsOpened(ePopupType.BATTLE_FAIL); Frame()) // one click takes the time of two
        {
            Touches.Press(0, Targets.Find("PopupBattleFail.OnClickContinue")!.Value.Pixel);
            Touches.Release(0, Targets.Find("PopupBattleFail.OnClickContinue")!.Value.Pixel);
        }
        Assert.False(PopupManager.IsOpened(ePopupType.BATTLE_FAIL));
    }

    [Fact]
    public void A_lost_stage_offers_to_go_on_and_then_costs_one_heart()
    {
        Start(8);
        uint gold = Amount(eItem.GOLD), hearts = Amount(eItem.HEART);
        RunOutOfTime();
        Tap("PopupBattleFail.OnClickContinue");
        Until(() => IsPlaying);
        Assert.Equal((gold, 1, 1), (Amount(eItem.GOLD), PDManager.Data.Info.ExtraTryCount, Context.RetryCount));

        RunOutOfTime();
        Tap("PopupBattleFail.OnClickContinue"); // from now on for gold
        Until(() => IsPlaying);
        Assert.Equal(gold - 900, Amount(eItem.GOLD));

        RunOutOfTime();
        Tap("PopupBattleFail.OnClickContinueWithAd");
        Until(() => IsPlaying);
        Assert.Equal((3, gold - 900), (Context.RetryCount, Amount(eItem.GOLD)));

        RunOutOfTime();
        Tap("PopupBattleFail.OnClickClose", apart: 16); // a triple click only gets to what would be lost
        Assert.Equal(hearts, Amount(eItem.HEART));
        Tap("PopupBattleFail.OnClickClose", times: 1);
        Until(() => Targets.Find("PopupBattleFail.OnClickRetry") is { IsReachable: true });
        Assert.Equal((hearts - 1, 1), (Amount(eItem.HEART), PDManager.Data.Stage.FailStackCount));
        Tap("PopupBattleFail.OnClickRetry");
        Until(() => IsPlaying && Context.RetryCount == 0);
        Assert.Equal(hearts - 1, Amount(eItem.HEART));
        AssertAgreement();
        Assert.Empty(Errors);
    }

    [Fact]
    public void Who_has_nothing_to_lose_is_not_asked_twice()
    {
        Start(2);
        uint hearts = Amount(eItem.HEART);
        RunOutOfTime();
        Tap("PopupBattleFail.OnClickClose", times: 1);
        Until(() => Targets.Find("PopupBattleFail.OnClickRetry") is { IsReachable: true });
        Assert.Equal(hearts, Amount(eItem.HEART));
        Assert.False(PopupManager.GetPopup<PopupBattleFail>()!.goBtnGiveUp.Active); // there is no way back to a lobby yet
        AssertAgreement();
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(2, 0, 0)]
    [InlineData(8, 1, 1)]
    public void Leaving_costs_a_heart_from_the_third_stage_on(int stage, uint cost, int fails)
    {
        Start(stage);
        uint hearts = Amount(eItem.HEART);
        Context.OnClickPause();
        Frames(5);
        float clock = Context.LimitTime;
        Frames(60);
        Assert.Equal(clock, Context.LimitTime);
        Tap("PopupPause.GoToLobby", times: 1);
        if (cost > 0) Tap("PopupPauseExit.GoToLobby");
        Until(() => InGameManager.Inst.CurrentFlowState == null);
        Assert.Equal((hearts - cost, fails), (Amount(eItem.HEART), PDManager.Data.Stage.FailStackCount));
        Assert.False(Context.IsGamePaused);
        AssertAgreement();
        Assert.Empty(Errors);
    }
}
