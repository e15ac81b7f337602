using Dunnick.InGame;
using Dunnick.InGame.State;
using Engine;
using Game.Tests.Session;
using KR315.gRPC.Velmo;

namespace Game.Tests.Boot;

/// <summary>What a start settles, and what it does when something is missing.</summary>
public class BootTests : SessionTest
{
    static bool IsPlaying => InGameManager.IsInstantiated && InGameManager.Inst.CurrentFlowState is FlowStateInGamePlay;

    void Start()
    {
        GameStart.Play();
        Until(() => IsPlaying);
    }

    void StartAgain()
    {
        UniversalSceneHandler.GoToPreSplash();
        Frame();
        Until(() => IsPlaying);
    }

    [Theory]
    [InlineData(true, 4)]
    [InlineData(false, 5)]
    public void A_stage_that_was_left_is_lost_with_the_heart_it_took(bool useHeart, uint hearts)
    {
        Start();
        PDManager.Data.Stage.StartPlaying(useHeart);
        PDManager.SaveImmediately();
        Frames(3);
        Settle();
        StartAgain();
        Assert.Equal((hearts, 1), (ItemSystem.GetAmount(eItem.HEART), PDManager.Data.Stage.FailStackCount));
        Assert.True(SplashManager.IsCheckQuitStageFail);
        StartAgain();
        Assert.Equal(hearts, ItemSystem.GetAmount(eItem.HEART));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Without_an_answer_the_player_reads_why_and_tries_again()
    {
        var server = GrpcManager.Address;
        GrpcManager.Address = Task.FromResult("localhost:1");
        GameStart.Play();
        Until(() => PopupManager.IsOpened(ePopupType.COMMON));
        Assert.Contains("Code", PopupManager.GetPopup<PopupCommon>()!.txtDesc.Text);
        GrpcManager.Address = server;
        StartAgain();
    }

    [Fact]
    public void The_game_reminds_of_itself_only_from_the_background()
    {
        Start();
        Facade.AlarmPrefs = true;
        LocalNotificationManager.AddCheckData();
        Assert.Equal(["LocalPush_Daily_Desc".Localize()], Notifications.Planned.Select(planned => planned.Text));
        LocalNotificationManager.ClearNotification();

        // Whoever is in the middle of a challenge hears of its last hour.
        Facade.stage = (int)SpecCall.Option(eOption.LOCK_COMPETITION);
        PDManager.Data.Competition.SetStart(new() { StartedAt = (uint)Zanth.Module.TimeSystem.Inst.CurrentUnixTimestamp, IsInProgress = true });
        LocalNotificationManager.AddCheckData();
        string[] reminders = [.. Notifications.Planned.Select(planned => planned.Text)];
        Assert.Contains("LocalPush_Competition_Reset_Desc".Localize(), reminders);
        Assert.Contains("LocalPush_Competition_Hour_Desc".Localize(), reminders);
        LocalNotificationManager.ClearNotification();
        Facade.AlarmPrefs = false;
        LocalNotificationManager.AddCheckData();
        Assert.Empty(Notifications.Planned);
    }
}
