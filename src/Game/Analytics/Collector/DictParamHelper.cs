using System.Globalization;

namespace Brasswick.Analytics.Util;

/// <summary>Turns the parameters of a report into those that the collector takes: texts, and none that a record has itself.</summary>
static class DictParamHelper
{
    static readonly HashSet<string> reserved = new(StringComparer.OrdinalIgnoreCase) { "device_id", "bundle_id", "app_version", "platform" };

    public static bool IgnoreEventName(string? key) => string.IsNullOrEmpty(key) || reserved.Contains(key);

    /// <summary>Of keys that differ only in case the last one counts.</summary>
    public static IEnumerable<KeyValuePair<string, string>> Assign(IEnumerable<KeyValuePair<string, object?>>? from)
    {
        var taken = new OrderedDictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (var (key, value) in from ?? [])
        {
            if (IgnoreEventName(key)) continue;
            taken.Remove(key);
            taken.Add(key, ObjectToString(value));
        }
        return taken;
    }

    public static string ObjectToString(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}
