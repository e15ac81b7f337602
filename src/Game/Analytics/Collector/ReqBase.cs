using System.Text.Json.Serialization;
using Brasswick.Auth;
using Engine;

namespace Brasswick.Analytics.Data;

/// <summary>A record for the collector: what happened, in which game, on which device, to whom. What a kind of record adds is its own content.</summary>
public abstract record ReqBase([property: JsonIgnore] string event_name)
{
    [JsonIgnore] public string? token { get; } = BwzAuth.Token;
    [JsonIgnore] public string device_id { get; } = Device.Id;
    [JsonIgnore] public long custom_user_id { get; init; } = BwzEvent.UID;
    [JsonIgnore] public string bundle_id { get; } = Application.Identifier;
    [JsonIgnore] public string app_version { get; } = Application.Version;

    /// <summary>The collector knows this game by one platform only.</summary>
    [JsonIgnore] public string platform { get; } = "android";
}
