using Dunnick.InGame;
using Dunnick.InGame.State;
using Engine;
using Game.Tests.Stage;

namespace Game.Tests.Lobby;

/// <summary>The way into a level, and what comes along.</summary>
public sealed class StartTests : StageTest
{
    [Fact]
    public void Ticks_outlive_the_popup_and_go_with_the_start()
    {
        Scenes.Load("DN_Scenes/Game.scene");
        Facade.stage = PreBooster.TimeUp.UnlockStage + 1;
        Sample.Own(eItem.HEART, 1);
        Sample.Own(eItem.BOOST_TIMEUP, 2);
        Sample.Own(eItem.BOOST_SIZEUP, 0);

        var popup = Open();
        Tap("PopupLobbyStart.OnClickBoosterTimeUp");
        popup.Hide();
        Frames(60);
        Assert.Same(popup, Open());
        Assert.True(popup.lobbyBoostView.timeUp.goChecks[0].Active);

        Sample.Own(eItem.HEART, 0);
        Tap("PopupLobbyStart.OnClickStart");
        Frames(30);
        Assert.Equal([ePopupType.LOBBY_START, ePopupType.LOBBY_HEART_BUY], PopupManager.Opened);
        Assert.Equal([eItem.BOOST_TIMEUP], PopupLobbyStart.BoostList);
        PopupManager.Hide(ePopupType.LOBBY_HEART_BUY);
        Frames(60);

        Sample.Own(eItem.HEART, 1);
        Tap("PopupLobbyStart.OnClickStart");
        Assert.Equal([eItem.BOOST_TIMEUP], Facade.CurrentBoostList);
        Assert.Empty(PopupLobbyStart.BoostList);
        FramesUntil(() => InGameManager.Inst.CurrentFlowState is FlowStateInGamePlay, 20);
        Assert.Equal(0, PopupManager.AllStackCount);
        Assert.Empty(Errors);
    }

    PopupLobbyStart Open()
    {
        var popup = (PopupLobbyStart)PopupManager.Show(ePopupType.LOBBY_START).Result!;
        Frames(60);
        return popup;
    }
}
