using Engine;

namespace Brasswick.Auth.Feature;

/// <summary>How the game reaches the maker's services: a file beside the program, which a build may leave out.</summary>
/// <param name="Token">What the services know the game by.</param>
/// <param name="Collector">The address that reports go to, with a slash at its end.</param>
/// <param name="CollectorSecret">Known to the collector too, so that it can tell the game's reports from others.</param>
/// <param name="AbTest">The address that tells which experiment a player takes part in.</param>
public sealed record AuthAsset(string? Token = null, string Collector = "", string CollectorSecret = "", string AbTest = "")
{
    static readonly JsonFile<AuthAsset> file = new("BrasswickAuth.json", () => AppContext.BaseDirectory);

    public AuthAsset() : this(Token: null) { }

    public bool IsValid() => !string.IsNullOrEmpty(Token);

    /// <summary>Says nothing when there is no file, or none that can be read: reports stay on this machine then.</summary>
    public static AuthAsset GetAsset() => file.Value;
}
