using System.Text.Json.Nodes;
using Dunnick.Common;
using Engine;

/// <summary>What scripts can know about the shell: the scene that is seen, whether taps are kept away, and the open popups.</summary>
static class ShellDump
{
    [StartHook(StartMoment.BeforeFirstScene)]
    static void Join()
    {
        Dump.Member("scene", () => SceneInSight);
        Dump.Member("busy", () => IsBusy);
        Dump.Member("popups", () =>
            new JsonArray([.. PopupManager.Opened.Where(type => type != ePopupType.TOAST).Select(type => (JsonNode)type.ToString())]));
    }

    /// <summary>Lobby and stage may be loaded together; only one of them has its camera on.</summary>
    static string SceneInSight => (Env.Current?.Object.Scene ?? Scenes.Active).Name is var name && name == "PreSplash" ? "Splash" : name;

    static bool IsBusy =>
        LoadingManager.IsLoading || ScreenLockManager.IsScreendLocked
        || new[] { Facade.ScreenFadeInOutFront, Facade.ScreenFadeInOutBack, Facade.ScreenFadeInOutMid, Facade.ScreenFadeInOutLoading }
            .Any(cover => cover.OrNull() is { IsCovering: true });
}
