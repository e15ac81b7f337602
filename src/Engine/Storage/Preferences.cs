using System.Text.Json.Nodes;

namespace Engine;

/// <summary>
/// Small settings by key: whole numbers, fractions and texts. A new value can be read at once; the file follows at the end of the frame.
/// No place for secrets.
/// </summary>
public static class Preferences
{
    static readonly JsonFile<Dictionary<string, JsonNode?>> file = new("preferences.json");
    const double Patience = 5;

    static bool changed;
    static double refusedUntil;

    static Dictionary<string, JsonNode?> Values => file.Value;

    public static int Get(string key, int otherwise) => Take(key, otherwise);
    public static float Get(string key, float otherwise) => Take(key, otherwise);
    public static string Get(string key, string otherwise) => Take(key, otherwise);

    public static void Set(string key, int value) => Put(key, value);
    public static void Set(string key, float value) => Put(key, value);
    public static void Set(string key, string value) => Put(key, value);

    public static bool Has(string key) => Values.ContainsKey(key);

    public static void Delete(string key) => changed |= Values.Remove(key);

    public static void DeleteAll()
    {
        changed |= Values.Count > 0;
        Values.Clear();
    }

    /// <summary>Writes the file now, when there is anything new.</summary>
    public static void Save()
    {
        if (!changed) return;
        changed = !file.Save();
        refusedUntil = changed ? Time.Real + Patience : 0;
    }

    /// <summary>Called in each frame. A disk that refused is left in peace for some seconds.</summary>
    internal static void SaveChanges()
    {
        if (Time.Real >= refusedUntil) Save();
    }

    internal static void Forget()
    {
        file.Forget();
        changed = false;
        refusedUntil = 0;
    }

    static T Take<T>(string key, T otherwise) => Values.GetValueOrDefault(key) is JsonValue value && value.TryGetValue(out T? found) ? found : otherwise;

    static void Put(string key, JsonNode value)
    {
        Values[key] = value;
        changed = true;
    }
}
