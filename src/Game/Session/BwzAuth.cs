using Engine;

namespace Brasswick.Auth;

/// <summary>Who the game and its player are to the maker's other services. Any thread may ask.</summary>
public static class BwzAuth
{
    static string? _token;

    static BwzAuth() => StaticState.OnReset(() =>
    {
        ReloadDomain();
        OnUID = null;
    }, outlivesRestart: true);

    /// <summary>The player has another id now.</summary>
    public static event UserIdEventHandler? OnUID;

    /// <summary>Tells which game it is; none when the build has no such setting.</summary>
    public static string? Token => _token ??= Feature.AuthAsset.GetAsset()?.Token;

    /// <summary>0 until the player has signed in.</summary>
    public static long UID { get; private set; }

    public static void SetUID(long uid)
    {
        if (uid == UID) return;
        UID = uid;
        OnUID?.Invoke(uid);
    }

    [StartHook(StartMoment.BeforeEverything)]
    public static void ReloadDomain() => (_token, UID) = (null, 0);
}

public delegate void UserIdEventHandler(long uid);
