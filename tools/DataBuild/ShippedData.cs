using Brasswick.SpecData.Velmo;
using Brasswick.SpecData.Velmo.Generator;
using DataBuild.Rules;
using Engine;

namespace DataBuild;

/// <summary>Checks the authored data and makes the database that comes with the game.</summary>
public static class ShippedData
{
    static readonly DateTime firstVersion = new(2025, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>Everything that is wrong with tables and texts; nothing when they can be shipped.</summary>
    public static IReadOnlyList<string> Check(DesignTables tables, IReadOnlyList<SpecLocalize> texts)
    {
        var faults = new List<string>();
        void Note(LogEntry entry) => faults.Add(entry.Message);
        Log.Written += Note;
        try
        {
            var links = new SpecDataValidManager();
            if (links.Load(tables.ToJson())) links.Validate();
        }
        finally { Log.Written -= Note; }
        return [.. faults, .. Filled(tables), .. OptionRules.Check(tables), .. ItemRules.Check(tables), .. StageRules.Check(tables),
            .. ShopRules.Check(tables), .. EventRules.Check(tables), .. TextRules.Check(texts, tables)];
    }

    // The game reads both without a word: nothing could ever ask for a row without a key.
    static IEnumerable<string> Filled(DesignTables tables)
    {
        foreach (var (name, rows) in tables.All)
        {
            if (rows.Count == 0) yield return $"{name}: has no row";
            else if (rows[0].GetType().GetFields().First(field => field.IsDefined(typeof(GeneratorIdAttribute), false)) is var key
                && rows.Any(row => key.GetValue(row) is ""))
                yield return $"{name}: a row has no key";
        }
    }

    /// <summary>Writes the database, or nothing at all when something is wrong.</summary>
    /// <param name="data">The folder of authored tables and texts.</param>
    /// <param name="file">The database to write.</param>
    /// <param name="version">The version to give it; by default one higher than any built before it.</param>
    public static void Build(AuthoredData data, string file, uint? version = null)
    {
        var tables = data.Load();
        var texts = TextTable.Load(data.Folder);
        if (Check(tables, texts) is { Count: > 0 } faults) throw new DesignDataException(faults);

        var design = tables.ToJson();
        var localisation = new LocalizeDocument { Stable = [.. texts] }.ToJson();
        // The seconds since a fixed day rise from build to build, on whatever machine it runs.
        SpecDatabase.Write(file, version ?? (uint)(DateTime.UtcNow - firstVersion).TotalSeconds, design, localisation);
    }
}
