using Dunnick.InGame;
using Engine;
using Game.Tests.Stage;

namespace Game.Tests.Lobby;

/// <summary>The lobby as a player finds it, with no server around.</summary>
public abstract class LobbyTest : StageTest
{
    protected static LobbySequenceManager Sequence => LobbySequenceManager.Inst;

    /// <summary>Opens the lobby for a player at this stage who knows every lesson, up to the moment at which it has something to show.</summary>
    protected void Enter(int stage)
    {
        Own(eItem.HEART, 5);
        Own(eItem.GOLD, 1000);
        PDManager.Data.Info.SetAdRemoved(); // or the lobby would offer that,
        PDManager.Data.Info.SetIsShowReview(); // and ask for this
        PDManager.Data.Tutorial.GetUnCompletedTutorials().ForEach(PDManager.Data.Tutorial.CompleteTutorial);
        Facade.stage = stage;
        Scenes.Load("DN_Scenes/Lobby.scene");
        FramesUntil(() => LobbySequenceManager.IsInstantiated && Sequence.IsLobbySequencePlaying, 5);
    }

    /// <summary>Comes back from a stage.</summary>
    protected void Return()
    {
        InGameManager.Host!.Show();
        FramesUntil(() => Sequence.IsLobbySequencePlaying, 5);
    }

    protected void FramesUntilQuiet() => FramesUntil(() => !Sequence.IsLobbySequencePlaying, 20);

    protected static void Own(eItem item, uint count) =>
        Brasswick.gRPC.InventoryInMemory.Instance.InsertOrReplace(new() { InventoryId = $"{item}", ItemId = (uint)item, Count = count });
}
