using Brasswick.Auth.Feature;
using Engine;

namespace Brasswick.Auth;

/// <summary>Who the game and its player are to the maker's services. Any thread may ask.</summary>
public static class BwzAuth
{
    static AuthAsset? settings;

    static BwzAuth() => StaticState.OnReset(() =>
    {
        ReloadDomain();
        OnUID = null;
    }, outlivesRestart: true);

    /// <summary>The player has another id now.</summary>
    public static event UserIdEventHandler? OnUID;

    /// <summary>Tells which game it is; none when the build has no such setting.</summary>
    public static string? Token => Settings.Token;

    internal static AuthAsset Settings { get => settings ??= AuthAsset.GetAsset(); set => settings = value; }

    /// <summary>0 until the player has signed in.</summary>
    public static long UID { get; private set; }

    public static void SetUID(long uid)
    {
        if (uid == UID) return;
        UID = uid;
        OnUID?.Invoke(uid);
    }

    [StartHook(StartMoment.BeforeEverything)]
    public static void ReloadDomain() => (settings, UID) = (null, 0);
}

public delegate void UserIdEventHandler(long uid);
