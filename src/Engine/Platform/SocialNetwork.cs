using System.Text.Json.Nodes;

namespace Engine;

/// <summary>A social network with one member: this player. It remembers the login from run to run.</summary>
public static class SocialNetwork
{
    const string LoginKey = "social-network-login", Reply = "Reply", Error = "Error";

    /// <summary>What the network is called, in sign-in windows.</summary>
    public static string Name { get; set; } = "the social network";

    /// <summary>How requests end: Reply or Error.</summary>
    public static StandIn Requests { get; } = new(Reply, Error);

    public static bool IsInitialized { get; private set; }
    public static bool IsLoggedIn => IsInitialized && Preferences.Get(LoginKey, 0) == 1;

    /// <summary>The player's id there; null when not logged in.</summary>
    public static string? UserId => IsLoggedIn ? SignIn.AccountAt(Name) : null;

    /// <summary>Proof of the login for other services; null when not logged in.</summary>
    public static string? Token => UserId is { } user ? $"token-{user}" : null;

    /// <summary>What the last login asked to be allowed.</summary>
    public static IReadOnlyList<string> Permissions { get; private set; } = [];

    static SocialNetwork() => StaticState.OnReset(() => (IsInitialized, Permissions) = (false, []), outlivesRestart: true);

    public static async Task Initialize()
    {
        await Wait.NextFrame();
        IsInitialized = true;
    }

    /// <summary>Asks the player to log in and answers whether they did.</summary>
    public static async Task<bool> LogIn(params string[] permissions)
    {
        Permissions = permissions;
        var (end, _) = await SignIn.With(Name);
        Preferences.Set(LoginKey, end == SignInEnd.Success ? 1 : 0);
        return IsLoggedIn;
    }

    public static void LogOut() => Preferences.Delete(LoginKey);

    /// <summary>Reads from the network: it knows "/me/picture". The picture's address leads nowhere, as there is no such network.</summary>
    public static async Task<(string? Error, JsonObject? Data)> Get(string path)
    {
        await Wait.NextFrame();
        if (Requests.Next() == Error) return ("The network gave an error.", null);
        if (!IsLoggedIn) return ("An access token is required.", null);
        if (path.Split('?')[0] != "/me/picture") return ($"There is no {path}.", null);
        return (null, new() { ["data"] = new JsonObject { ["url"] = "https://social.invalid/pictures/me" } });
    }
}
