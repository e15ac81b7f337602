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
}
