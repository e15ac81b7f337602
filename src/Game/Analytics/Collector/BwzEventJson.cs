using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using Brasswick.Analytics.Data;

namespace Brasswick.Analytics.Feature;

/// <summary>Writes records as the collector reads them.</summary>
static class BwzEventJson
{
    const string EventParams = "event_params", EventParamsStoreMarket = "store_market", StoreName = "google";

    /// <summary>Letters stay letters: nothing here ever stands in a web page.</summary>
    static readonly JsonSerializerOptions plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static string Write(object value) => JsonSerializer.Serialize(value, plain);

    /// <summary>The record with all that goes along. Of equal keys the one closest to the report wins.</summary>
    public static string ConvertJson(ReqBase record, IEnumerable<KeyValuePair<string, string>>? customParams = null)
    {
        var about = JsonSerializer.SerializeToNode(record, record.GetType(), plain)!.AsObject();
        bool hasOwn = about.Count > 0;
        about[EventParamsStoreMarket] = StoreName;
        if (record is not ReqSession)
            foreach (var (key, value) in BwzEvent.PublicValues.All.Concat(BwzEvent.InternalValues.All).Concat(customParams ?? [])) about[key] = value;

        var json = new JsonObject();
        if (hasOwn) json[EventParams] = about;
        json["event_name"] = record.event_name;
        json["token"] = record.token;
        json["device_id"] = record.device_id;
        json["custom_user_id"] = record.custom_user_id;
        json["bundle_id"] = record.bundle_id;
        json["app_version"] = record.app_version;
        json["platform"] = record.platform;
        if (!hasOwn) json[EventParams] = about;
        return json.ToJsonString(plain);
    }
}
