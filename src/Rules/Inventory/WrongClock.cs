using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Design.Rules;

/// <summary>Puts records right that were written while the machine's clock was far ahead.</summary>
public static class WrongClock
{
    static readonly JsonSerializerOptions compact = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>An item's record with every time of more than a day ahead set to now. What the game keeps for itself is left alone.</summary>
    public static string Correct(int itemId, string metadata, uint now)
    {
        if (itemId >= (int)eItem.USER_DATA_INFO || metadata is "" or "{}") return metadata;
        try
        {
            var record = JsonNode.Parse(metadata);
            return Correct(record, now) ? record!.ToJsonString(compact) : metadata;
        }
        catch (JsonException)
        {
            return metadata;
        }
    }

    static bool Correct(JsonNode? node, uint now)
    {
        var isCorrected = false;
        if (node is JsonArray list)
            foreach (var entry in list) isCorrected |= Correct(entry, now);
        if (node is not JsonObject record) return isCorrected;
        foreach (var (name, value) in record.ToArray())
            if (name.EndsWith("At", StringComparison.Ordinal) && value is JsonValue number
                && number.TryGetValue(out long time) && GameTime.Stored(time, now) is var settled && settled != time)
            {
                record[name] = settled;
                isCorrected = true;
            }
            else isCorrected |= Correct(value, now);
        return isCorrected;
    }
}
