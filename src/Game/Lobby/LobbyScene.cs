using Content.Interface;
using Dunnick.Common;
using Engine;

/// <summary>The scene of the lobby.</summary>
static class LobbyScene
{
    [SceneTemplate("DN_Scenes/Lobby")]
    static IEnumerable<SceneObject> Build()
    {
        // The interface covers everything; what flies across the lobby asks this camera where it is.
        var eye = new Camera { Mask = 0, Background = Kit.Table };
        var env = new Env { MainCamera = eye };
        return
        [
            new SceneObject("Env") { env, new SceneObject("Camera") { eye } },
            new SceneObject("LobbyManager") { new LobbyManager { env = env }, new LobbySequenceManager(), new LobbySceneHandler() },
        ];
    }
}
