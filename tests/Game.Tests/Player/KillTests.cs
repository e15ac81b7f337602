using Engine;
using KR315.gRPC.Velmo;

namespace Game.Tests.Player;

/// <summary>A player who is thrown out of the game again and again, online and offline.</summary>
public sealed class KillTests : PlayerTest
{
    [Fact]
    public void Whenever_the_game_is_killed_nothing_is_lost_or_doubled()
    {
        var dice = new Random(5);
        Enter();
        Settle();
        var (gold, cleared) = (ItemSystem.GetAmount(eItem.GOLD), 0);
        var shown = new List<eTutorialType>();
        for (int start = 0; start < 12; start++)
        {
            for (var step = dice.Next(6); step > 0; step--)
            {
                Network.IsCutOff = dice.Next(2) == 0;
                cleared++;
                ItemSystem.CatchInventoryFlowResponse(
                    Run(GrpcManager.Instance.MainStage.ClearAsync(cleared, false, false, false, 0, [], "StageClear", "Stage")).InventoryFlow);
                Data.Stage.TrySetClearedStage(cleared);
                gold += Amounts.ClearGold(Facade.Spec.Tables);
                if (Data.Tutorial.GetUnCompletedTutorials() is [var next, ..])
                {
                    Data.Tutorial.CompleteTutorial(next);
                    shown.Add(next);
                }
                PDManager.SaveImmediately();
                Frames(1 + dice.Next(20));
            }
            Kill();
            Clock.Advance(dice.Next(7200));
            Network.IsCutOff = dice.Next(3) == 0;
            Enter();
            Assert.Equal((gold, cleared), (ItemSystem.GetAmount(eItem.GOLD), Data.Stage.ClearedStage));
            Assert.Equal(shown, Data.Tutorial.CompleteIds);
        }
        Network.IsCutOff = false;
        Until(() => !Manager.IsFakeSession); // every record is sent then
        AssertAgreement();
        Await(Data.Stage.SyncServerStage());
        Assert.Equal(cleared, Data.Stage.ClearedStage);
    }

    /// <summary>On a train there may be a network, and no server behind it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_has_played_once_starts_without_the_server(bool isCutOff)
    {
        Enter();
        var uid = GrpcManager.Uid;
        var gold = ItemSystem.GetAmount(eItem.GOLD);
        Settle();
        Kill();
        _ = Manager.InitializeAsync();
        Until(() => Manager.IsServerSyncRequired);
        Kill();
        (Network.IsCutOff, GrpcManager.Address) = (isCutOff, Task.FromResult("localhost:1"));
        Enter();
        Assert.Equal((uid, gold, true), (GrpcManager.Uid, ItemSystem.GetAmount(eItem.GOLD), Manager.IsFakeSession));
    }
}
