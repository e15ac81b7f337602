using Dunnick.Common;
using Dunnick.InGame;
using Dunnick.InGame.State;
using Engine;
using Game.Tests.Session;
using Game.Tests.Stage;

namespace Game.Tests.Events;

/// <summary>From a real level to the challenge's board, and back home.</summary>
public sealed class CompetitionStageTests : SessionTest
{
    const int Cleared = 23;

    static readonly string[] wayIntoTheLevel = ["PopupReview.Hide", "PopupAdBuy.Hide", "PopupLobbyStart.OnClickStart", "UILobbyHome.GoToStage"];

    static bool IsPlaying => InGameManager.IsInstantiated && InGameManager.Inst.CurrentFlowState is FlowStateInGamePlay;

    [Fact]
    public void A_level_won_brings_the_player_to_the_next_box()
    {
        Dice.Seed(1);
        GameStart.Play();
        Until(() => IsPlaying);
        Veteran.ComeFar(Cleared);
        Frames(3);
        Settle();
        UniversalSceneHandler.GoToPreSplash();
        Frame();
        Until(() => SplashManager.IsInitialized);
        Assert.True(Run(CompetitionManager.Inst.StartEvent()));

        Go(() => IsPlaying, wayIntoTheLevel);
        Go(() => !IsPlaying, []);
        Go(() => PopupManager.IsOpened(ePopupType.COMPETITION), ["PopupBattleClear_Dunnick.OnClickContinue"]);
        Assert.Equal(1, CompetitionManager.Inst.CurStep);
        Assert.False(Targets.Find("PopupCompetition.Hide") is { IsReachable: true }); // while everybody jumps
        Go(() => !PopupManager.IsOpened(ePopupType.COMPETITION), ["PopupCompetition.Hide"]);
        Go(() => !Facade.IsGameStart, []);
        AssertAgreement();
        Assert.Empty(Errors);
    }

    /// <summary>Takes toys and the ways given until something holds.</summary>
    void Go(Func<bool> arrived, string[] ways)
    {
        for (int frames = 0; !arrived(); frames++)
        {
            if (frames == 40_000) Assert.Fail(Dump.Take().ToJsonString());
            Frame();
            if (frames % 25 != 0) continue;
            if (IsPlaying && CarefulPlayer.Choose(InGameManager.Inst.Context) is { } toy) Press(StageDump.SpotOn(toy, Env.Current!.MainCamera));
            else if (ways.Select(Targets.Find).FirstOrDefault(way => way is { IsReachable: true }) is { } way) Press(way);
        }
    }

    static void Press(Target target)
    {
        Touches.Press(0, target.Pixel);
        Touches.Release(0, target.Pixel);
    }
}
