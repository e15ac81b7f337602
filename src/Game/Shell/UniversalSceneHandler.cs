using Engine;
using Zanth.Pattern;

/// <summary>The two scene changes that belong to no screen: into the lobby, and the soft restart.</summary>
public static class UniversalSceneHandler
{
    const float FadeTime = .5f;

    const int LastStageWithoutLobby = 2;

    /// <summary>The game is about to start again: scenes stop what they do and clean up. Listen with your <see cref="Component.Life"/>.</summary>
    public static readonly Relay Restarting = new();

    static UniversalSceneHandler() => StaticState.OnReset(Restarting.RemoveAll, outlivesRestart: true);

    /// <summary>The next stage begins at once: the first ones are played without seeing the lobby in between.</summary>
    internal static bool IsPastLobby => Facade.stage <= LastStageWithoutLobby || Facade.IsDontWaitLobby;

    /// <summary>Covers the screen and loads the lobby, which uncovers it.</summary>
    public static void GoToLobby()
    {
        Cover((IsPastLobby ? Facade.ScreenFadeInOutLoading : Facade.ScreenFadeInOutFront)!, () => Scenes.Load("DN_Scenes/Lobby" + SceneTemplateAttribute.Suffix));
    }

    /// <summary>Leaves a scene: closes the cover, and behind it all popups. The next scene opens it again. Who comes from behind a
    /// closed cover stays behind that one: only one of them is ever opened.</summary>
    public static void Cover(ScreenFadeInOut cover, Action next)
    {
        if (Facade.CurrentScreenFadeInOut is { IsShown: true, IsClosed: true })
        {
            PopupManager.DestroyAll();
            next();
            return;
        }
        Facade.CurrentScreenFadeInOut = cover;
        cover.FadeOut(Colour.Black, () =>
        {
            PopupManager.DestroyAll();
            next();
        }, FadeTime);
    }

    /// <summary>The soft restart: ends all managers and everything on the persistent root, and boots again in the same process.</summary>
    public static void GoToPreSplash()
    {
        Restarting.Dispatch();
        Facade.ResetBattleParameter();
        ManagerController.Inst.ClearAll();
        StaticState.Restart();
        SingletonBehaviour.IsLock = true;
        if (DontDestroyObject.IsInstantiated) DontDestroyObject.Inst.Object.DestroyNow();
        Scenes.Load("PreSplash" + SceneTemplateAttribute.Suffix);
    }
}
