using Engine;
using Game.Tests.Session;

namespace Dunnick.HoleBattle;

/// <summary>How battles end: what the player taps, what that costs and brings, and whether the server agrees.</summary>
public sealed class ResultTests : SessionTest
{
    static ResultTests()
    {
        Assets.Discover(typeof(HoleScene).Assembly);
        StartHooks.Run(StartMoment.BeforeEverything);
    }

    static BattleControllerBase Battle => InGameManager.Battle!;
    static bool IsPlaying => InGameManager.Battle is { Flow: eBattleFlow.BATTLE } && !Facade.ScreenFadeInOutLoading!.IsCovering;

    void Start(int level)
    {
        GameStart.Play(opening: () => HoleBattleStart.Open(level));
        Until(() => IsPlaying);
    }

    /// <summary>Several taps in a row must not do more than one.</summary>
    void TapWhenThere(string action, int times = 3)
    {
        Target? button;
        do
        {
            Until(() => Targets.Find(action) is { IsReachable: true });
            Frames(50); // its window may still be opening, or closing, and an offer lets nobody answer unseen
            button = Targets.Find(action);
        } while (button == null);
        var pixel = button.Value.Pixel;
        for (int i = 0; i < times; i++) Tap(pixel);
    }

    /// <summary>Everything that is asked for falls into the hole.</summary>
    static void SwallowGoals()
    {
        foreach (var prop in Battle.Map.Props.Where(prop => Battle.Missions.ContainsKey(prop.Prop.propId) && !prop.IsEaten))
            prop.Transform.Position = Battle.Hole.Transform.Position - 10 * System.Numerics.Vector3.UnitY;
    }

    static void RunOutOfTime()
    {
        Battle.TryStartTimer();
        Battle.ChangeLeftTime(.01f);
    }

    static bool IsCovered => Facade.ScreenFadeInOutFront!.IsCovering || Facade.ScreenFadeInOutLoading!.IsCovering;

    /// <summary>What comes next is in sight, and has saved what it had to.</summary>
    void AssertAgreementAfterwards()
    {
        Until(() => !IsCovered);
        Frames(60);
        AssertAgreement();
    }

    [Fact]
    public void A_win_is_paid_once_and_leads_to_the_lobby()
    {
        Start(1);
        uint gold = Amount(eItem.GOLD);
        Assert.True(PDManager.Data.Stage.IsInPlaying);
        SwallowGoals();
        TapWhenThere("PopupBattleClear.OnClickContinue");
        Until(() => InGameManager.Battle == null);
        Assert.Equal((1, 1, false), (PDManager.Data.Stage.ClearedStage, PDManager.Data.Info.LevelBoxCount, PDManager.Data.Stage.IsInPlaying));
        Assert.Equal(Facade.LobbyInitStageClearGold, (int)(Amount(eItem.GOLD) - gold));
        AssertAgreementAfterwards();
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_end_of_a_pack_fills_its_gauge_and_is_announced_once()
    {
        Start(1);
        Facade.IsPrevClearGame = PDManager.Data.Stage.TrySetClearedStage(20);
        var result = (PopupBattleClear)Run(PopupManager.Show(ePopupType.BATTLE_CLEAR))!;
        result.SetData(new(starCount: 3, leftTime: 65));
        Frames(90);
        Assert.Equal(("1:05", "20/20", 1, "Complete"), (result.txtTime.Text, result.sliderPack.Slider.Text, result.sliderPack.Slider.Share, result.animPack.State));
        TapWhenThere("PopupBattleClear.OnClickContinue");
        TapWhenThere("PopupPackUnlock.Hide");
        Until(() => Scenes.Active.Name == "Lobby" && !IsCovered);
        for (int i = 0; i < 600; i++)
        {
            Assert.False(PopupManager.IsOpened(ePopupType.PACK_UNLOCK));
            Frame();
        }
        Assert.False(Facade.LobbyInitLevelBox); // the level's star has flown into its chest
    }

    [Fact]
    public void A_lost_battle_goes_on_for_gold_or_an_advert_and_then_costs_one_heart()
    {
        const string music = "bgm_ingame_normal";
        Audio.Add(new(music, "BGM", 1, 0, 1, [new(music, new short[44100], 1, 44100, Loop: true)]));
        Start(4);
        uint gold = Amount(eItem.GOLD), hearts = Amount(eItem.HEART);
        RunOutOfTime();
        Until(() => PopupManager.IsOpened(ePopupType.BATTLE_FAIL));
        Assert.Equal(music, Audio.Music); // the banner before had silenced it
        TapWhenThere("PopupBattleFail.OnClickContinue"); // the first time is free
        Until(() => IsPlaying);
        Assert.Equal((60, gold), (Battle.Timer.LeftTime, Amount(eItem.GOLD)));

        Battle.Fail();
        Until(() => PopupManager.IsOpened(ePopupType.BATTLE_FAIL));
        Frames(60); // a tap that was meant for the battle buys nothing
        TapWhenThere("PopupBattleFail.OnClickContinue");
        Until(() => IsPlaying);
        Assert.Equal((60, gold - 900), (Battle.Timer.LeftTime, Amount(eItem.GOLD)));

        RunOutOfTime();
        TapWhenThere("PopupBattleFail.OnClickContinueWithAd");
        Until(() => IsPlaying);
        Assert.Equal((10, 3, gold - 900), (Battle.Timer.LeftTime, Battle.ContinueCount, Amount(eItem.GOLD)));

        RunOutOfTime();
        TapWhenThere("PopupBattleFail.OnClickClose", times: 1);
        TapWhenThere("PopupBattleFail.OnClickClose", times: 1);
        TapWhenThere("PopupBattleFail.OnClickRetry");
        Until(() => IsPlaying && Battle.ContinueCount == 0);
        Assert.Equal((hearts - 1, 1), (Amount(eItem.HEART), PDManager.Data.Stage.FailStackCount));
        AssertAgreement();
        Assert.Empty(Errors);
    }

    [Fact]
    public void One_of_the_first_battles_begins_again_at_no_cost()
    {
        Start(2);
        TapWhenThere("TutorialSpeechBubble.OnClickNext", times: 1);
        uint hearts = Amount(eItem.HEART);
        var lost = Battle;
        RunOutOfTime();
        Until(() => IsPlaying && Battle != lost);
        Assert.Equal((hearts, 0), (Amount(eItem.HEART), PDManager.Data.Stage.FailStackCount));
        AssertAgreement();
        Assert.Empty(Errors);
    }

    [Fact]
    public void Leaving_costs_a_heart_and_leads_to_the_lobby()
    {
        Start(3);
        Facade.IsAdBoost = true; // a bonus level has no use for it
        uint hearts = Amount(eItem.HEART);
        TapWhenThere("UIBattleTimer.OnClickPause", times: 1);
        Battle.TryStartTimer();
        float left = Battle.Timer.LeftTime;
        TapWhenThere("PopupPause.GoToLobby", times: 1);
        Assert.Equal(left, Battle.Timer.LeftTime);
        TapWhenThere("PopupPauseExit.GoToLobby");
        Until(() => InGameManager.Battle == null);
        Assert.Equal((hearts - 1, 1), (Amount(eItem.HEART), PDManager.Data.Stage.FailStackCount));
        Assert.Equal((1, false), (Facade.stage, Facade.IsAdBoost)); // the next stage knows nothing of this one
        AssertAgreementAfterwards();
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_lobby_is_in_sight_again_for_who_has_come_far()
    {
        Start(4);
        PDManager.Data.Stage.TrySetClearedStage(3);
        InGameManager.Inst.Leave();
        Until(() => Scenes.Active.Name == "Lobby" && !IsCovered);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_win_far_ahead_can_not_be_left_as_a_loss_and_does_not_count()
    {
        Start(4);
        uint gold = Amount(eItem.GOLD), hearts = Amount(eItem.HEART);
        SwallowGoals();
        Until(() => Battle.IsVictory);
        Tap(Targets.Find("UIBattleTimer.OnClickPause")!.Value.Pixel);
        Frames(10);
        Assert.False(Battle.IsGamePaused);
        TapWhenThere("PopupBattleClear.OnClickContinue");
        Until(() => InGameManager.Battle == null);
        Assert.Equal((0, 1, gold, hearts), (PDManager.Data.Stage.ClearedStage, Facade.stage, Amount(eItem.GOLD), Amount(eItem.HEART)));
        AssertAgreementAfterwards();
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_win_without_a_network_counts_as_soon_as_there_is_one()
    {
        Start(1);
        Network.IsCutOff = true;
        SwallowGoals();
        TapWhenThere("PopupBattleClear.OnClickContinue");
        Until(() => InGameManager.Battle == null);
        Assert.Equal(1, PDManager.Data.Stage.ClearedStage);
        Network.IsCutOff = false;
        Until(() => Manager is { PendingCount: 0, IsFakeSession: false });
        uint gold = Amount(eItem.GOLD);
        Run(Manager.PlayerInventoryListAllAsync(true));
        Assert.Equal(gold, Amount(eItem.GOLD));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_booster_is_paid_once_and_works_at_once()
    {
        Start(6);
        uint owned = Amount(eItem.ITEM_SPEEDUP);
        TapWhenThere("Hole_Turbo", times: 1);
        Frames(60);
        Assert.Equal(owned - 1, Amount(eItem.ITEM_SPEEDUP));
        Assert.True(Battle.Hole.SpeedUpBoost > 0);
        AssertAgreement();
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_level_that_can_not_be_built_leads_to_the_lobby()
    {
        GameStart.Play(opening: () => HoleBattleStart.Open(0));
        Until(() => Scenes.Active.Name == "Lobby" && !Facade.ScreenFadeInOutLoading!.IsCovering);
        Assert.Null(InGameManager.Battle);
        TakeOut("There is no level 0.");
    }
}
