using System.Text.Json;

namespace Brasswick.Auth.Feature;

/// <summary>The setting that the maker's services know the game by: a file beside the program, which a build may leave out.</summary>
public sealed record AuthAsset(string Token)
{
    const string Name = "BrasswickAuth.json";

    public static AuthAsset? GetAsset()
    {
        var file = Path.Combine(AppContext.BaseDirectory, Name);
        return File.Exists(file) ? JsonSerializer.Deserialize<AuthAsset>(File.ReadAllText(file)) : null;
    }
}
