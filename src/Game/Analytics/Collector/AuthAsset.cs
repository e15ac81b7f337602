using System.Text.Json;
using Engine;

namespace Brasswick.Auth.Feature;

/// <summary>How the game reaches the maker's services: a file beside the program, which a build may leave out.</summary>
/// <param name="Token">What the services know the game by.</param>
/// <param name="Collector">The address that reports go to, with a slash at its end.</param>
/// <param name="CollectorSecret">Known to the collector too, so that it can tell the game's reports from others.</param>
/// <param name="AbTest">The address that tells which experiment a player takes part in.</param>
public sealed record AuthAsset(string? Token = null, string Collector = "", string CollectorSecret = "", string AbTest = "")
{
    const string Name = "BrasswickAuth.json";

    public bool IsValid() => !string.IsNullOrEmpty(Token);

    public static AuthAsset? GetAsset()
    {
        var file = Path.Combine(AppContext.BaseDirectory, Name);
        if (!File.Exists(file)) return null;
        try { return JsonSerializer.Deserialize<AuthAsset>(File.ReadAllText(file)); }
        catch (JsonException error)
        {
            Log.Error($"{Name} can't be read, so reports stay on this machine: {error.Message}");
            return null;
        }
    }
}
