using Game.Tests.Player;
using Radu.Velmo.V1;

namespace Game.Tests.Events;

/// <summary>An event that follows how the player does in the stages.</summary>
public abstract class LiveEventTest : PlayerTest
{
    /// <summary>Wins the next stages; the event and the server hear of each.</summary>
    protected static void Win(ILiveEvent live, int stages, int tickets = 0)
    {
        for (; stages > 0; stages--)
        {
            List<MilestoneItem> points = [];
            int stage = Facade.stage;
            Data.Stage.TrySetClearedStage(stage);
            live.StageCleared(new(stage, Stars: 3, tickets), points);
            Assert.True(ItemSystem.CatchResponse(AtOnce(Manager.MainStage.ClearAsync(stage, false, false, false, 0, points, "", ""))));
            Facade.stage = Data.Stage.NextStage;
        }
        PDManager.SaveImmediately();
    }
}
