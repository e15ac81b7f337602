using System.Text.Json;
using System.Text.Json.Nodes;

namespace Engine;

/// <summary>
/// What the program can say about its state, as one JSON object. Each part of it adds a member of its own, once for the whole process and however
/// often the game restarts:
/// <code>
/// [StartHook(StartMoment.BeforeFirstScene)]
/// static void Join() => Dump.Member("popups", () => new JsonArray([.. open.Select(popup => (JsonNode)popup.popupType.ToString())]));
/// </code>
/// It is asked in any frame, also while the game starts or restarts: null leaves the member out.
/// </summary>
public static class Dump
{
    static readonly Dictionary<string, Func<JsonNode?>> members = new()
    {
        ["scene"] = () => Scenes.Active.Name,
        ["sound"] = () => new JsonObject
        {
            ["music"] = Audio.Music,
            ["playing"] = new JsonArray([.. Audio.Playing.Select(id => (JsonNode)id)]),
        },
        ["store"] = Store.Describe,
        ["frame"] = () => new JsonObject
        {
            ["count"] = Time.Frame,
            ["objects"] = Scenes.FindAll<Transform>(includeInactive: true).Count,
            ["listeners"] = Callbacks.Count,
            ["waits"] = PendingWait.Count,
            ["drawCalls"] = Picture.Calls,
            ["letterSheets"] = Stamps.Sheets,
        },
    };

    /// <summary>Adds a member, or replaces the one of this name. A null value leaves it out.</summary>
    public static void Member(string name, Func<JsonNode?> tell) => members[name] = tell;

    public static JsonObject Take()
    {
        var state = new JsonObject();
        foreach (var (name, tell) in members)
            if (tell() is { } value) state[name] = value;
        return state;
    }

    /// <summary>The value at a path such as <c>stage.rack.0.type</c>, as text; null when there is none.</summary>
    public static string? Read(string path)
    {
        string[] steps = path.Split('.');
        JsonNode? at = members.GetValueOrDefault(steps[0])?.Invoke();
        foreach (string step in steps[1..])
            at = at switch
            {
                JsonObject map => map[step],
                JsonArray list when int.TryParse(step, out int i) && i >= 0 && i < list.Count => list[i],
                _ => null,
            };
        return at is JsonValue value && value.GetValueKind() == JsonValueKind.String ? value.GetValue<string>() : at?.ToJsonString();
    }
}
