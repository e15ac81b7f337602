using Dunnick.InGame;
using Engine;

/// <summary>Goes into a stage without passing the lobby.</summary>
static class StraightToStage
{
    /// <summary>Stands in the lobby's place: a lobby without rooms, whose door leads on to the player's stage.</summary>
    [SceneTemplate("DN_Scenes/Lobby")]
    static IEnumerable<SceneObject> Lobby() => [new SceneObject("Lobby") { new Door() }];

    sealed class Door : Component
    {
        protected override void OnStart() => Open(Facade.stage).RunAlone();
    }

    /// <summary>From behind a closed cover.</summary>
    public static async Task Open(int stage)
    {
        await StageShowcase.Play(stage);
        Facade.CurrentScreenFadeInOut.OrNull()?.FadeIn(Colour.Black);
    }
}
