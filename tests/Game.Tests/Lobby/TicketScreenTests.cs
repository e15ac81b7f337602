using Engine;
using Server.Tests;

namespace Game.Tests.Lobby;

/// <summary>The ticket hunt on the screen.</summary>
public sealed class TicketScreenTests : LobbyTest
{
    /// <summary>The weekend's tower is lower than that of the week.</summary>
    [Fact]
    public void A_higher_tower_begins_while_the_last_one_closes()
    {
        Clock.SetUtc(TestServer.Start * 1000L);
        TicketShowcase.Begin(kind: 1, tickets: 0);
        PopupManager.Show(ePopupType.MILESTONE).RunAlone();
        Frames(30);
        EventMileStoneManager.OnEventEnd.Dispatch();
        PDManager.Data.MileStone.ResetAll();
        PDManager.Data.EventSchedule.Schedules.Clear();
        TicketShowcase.Begin(kind: 0, tickets: 0);
        EventMileStoneManager.Inst.OnPointChanged.Dispatch(); // the server has answered
        Frames(60);
        Assert.False(PopupManager.IsOpened(ePopupType.MILESTONE));
    }

    [Theory]
    [InlineData(70, 10)] // to the last level
    [InlineData(80, 3)] // and past it
    public void The_bar_stays_full_after_the_last_level(int tickets, int unseen)
    {
        Clock.SetUtc(TestServer.Start * 1000L);
        Facade.stage = 40;
        TicketShowcase.Begin(kind: 0, tickets, unseen);
        foreach (var level in PDManager.Data.MileStone.Items) level.SetRewarded(); // nobody is there to pay them
        new Widget(At.Fill(), "Lobby") { new Canvas(), UILobbyMileStone.Build(At.Top(0, 0), out var bar), new SceneObject("Bar") { bar } }.Place();
        var gauge = bar.sliderGauge.Slider;
        bar.ShowRewardSequence(default).RunAlone();
        for (float before = gauge.Share, i = 0; i < 300; before = gauge.Share, i++)
        {
            Frame();
            Assert.True(gauge.Share >= before);
        }
        Assert.Equal("MAX", gauge.Text);
    }
}
