using System.Text.Json;
using System.Text.Json.Nodes;
using Brasswick.SpecData.Velmo;

namespace DataBuild;

/// <summary>The folder of tables that people write: one file each, one row a line.</summary>
public sealed class AuthoredData(string folder)
{
    public string Folder { get; } = folder;

    /// <summary>Reads all tables.</summary>
    /// <exception cref="DesignDataException">A file is missing, or a row of it cannot be used.</exception>
    public DesignTables Load()
    {
        var document = new JsonObject();
        var faults = new List<string>();
        foreach (var file in Directory.EnumerateFiles(Folder, "*.json").Order(StringComparer.Ordinal))
        {
            try { document[Path.GetFileNameWithoutExtension(file)] = Parse(file); }
            catch (JsonException error) { faults.Add($"{Path.GetFileName(file)}: {error.Message}"); }
        }
        // A group of players has a table of its own only where it plays other stages than everybody.
        foreach (string group in (string[])[nameof(StageInfo_A), nameof(StageInfo_B), nameof(StageInfo_C)])
            if (!document.ContainsKey(group)) document[group] = document[nameof(StageInfo)]?.DeepClone();
        return faults.Count > 0 ? throw new DesignDataException(faults) : DesignTables.Parse(document.ToJsonString(), RowFormat.Authored);
    }

    /// <summary>Reads one table alone, whatever state the others are in.</summary>
    public IReadOnlyList<T> Load<T>() where T : ISheetData =>
        Parse(PathOf(typeof(T).Name)).Deserialize<List<T>>(RowFormat.Authored) ?? [];

    public void Write(string table, IEnumerable<JsonObject> rows)
    {
        var lines = rows.Select(row => "  { " + string.Join(", ", row.Select(field => $"\"{field.Key}\": {Text(field.Value!)}")) + " }");
        File.WriteAllText(PathOf(table), "[\n" + string.Join(",\n", lines) + "\n]\n");
    }

    static string Text(JsonNode value) =>
        value is JsonArray list ? "[" + string.Join(", ", list.Select(item => Text(item!))) + "]" : value.ToJsonString(RowFormat.Authored);

    string PathOf(string table) => Path.Combine(Folder, table + ".json");

    static JsonNode Parse(string file) => JsonNode.Parse(File.ReadAllText(file)) ?? throw new JsonException("The file is empty.");
}
