using System.Text.Json;
using System.Text.Json.Nodes;

namespace Engine;

/// <summary>
/// Small settings by key: whole numbers, fractions and texts. A new value can be read at once; the file follows at the end of the frame.
/// No place for secrets.
/// </summary>
public static class Preferences
{
    static JsonObject? values;
    static bool changed;

    static string File => Path.Combine(AppPaths.Data, "preferences.json");
    static JsonObject Values => values ??= Read();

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
        try
        {
            SafeFile.Write(File, JsonSerializer.SerializeToUtf8Bytes(Values));
            changed = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Exception(error, File); }
    }

    internal static void Forget()
    {
        values = null;
        changed = false;
    }

    static T Take<T>(string key, T otherwise) => Values[key] is JsonValue value && value.TryGetValue(out T? found) ? found : otherwise;

    static void Put(string key, JsonNode value)
    {
        Values[key] = value;
        changed = true;
    }

    static JsonObject Read()
    {
        try
        {
            if (System.IO.File.Exists(File) && JsonNode.Parse(System.IO.File.ReadAllBytes(File)) is JsonObject read) return read;
        }
        catch (Exception error) when (error is JsonException or IOException) { Log.Exception(error, File); }
        return [];
    }
}
