using System.Text.Json;
using Engine;

namespace Brasswick.Analytics.Feature;

/// <summary>How the collector wants to be told. What it leaves out stays as it is here.</summary>
/// <param name="delay">Seconds until waiting records are sent.</param>
/// <param name="buffer">So many waiting records are sent at once.</param>
/// <param name="try">How often a batch is tried.</param>
/// <param name="enabled">Which reports it wants; see <see cref="BwzEvent.HasState"/>.</param>
sealed record CollectorSettings(float delay = 1, int buffer = 10, int @try = 2, int enabled = 1)
{
    /// <summary>All of an answer or nothing: null when any of it can't be read.</summary>
    public static CollectorSettings? Read(string json)
    {
        try { return JsonSerializer.Deserialize<CollectorSettings>(json); }
        catch (JsonException error)
        {
            Log.Info($"The collector's settings can't be read: {error.Message}");
            return null;
        }
    }
}
