using System.Text.Json;

namespace Brasswick.SpecData.Velmo;

/// <summary>Reads the tables of one design document and collects what is wrong with them.</summary>
sealed class TableReader(JsonElement document, JsonSerializerOptions format)
{
    readonly List<string> faults = [];
    readonly List<KeyValuePair<string, IReadOnlyList<ISheetData>>> tables = [];

    public IReadOnlyList<KeyValuePair<string, IReadOnlyList<ISheetData>>> Tables => tables;

    public ISpecData<T1, T2> Read<T1, T2>(Func<T2, T1> key) where T1 : notnull where T2 : class, ISheetData
    {
        var rows = new List<T2>();
        if (document.ValueKind == JsonValueKind.Undefined)
        {
            // Nothing has been read yet: every table is there and empty.
        }
        else if (document.TryGetProperty(typeof(T2).Name, out var table) && table.ValueKind == JsonValueKind.Array)
        {
            rows.Capacity = table.GetArrayLength();
            foreach (var element in table.EnumerateArray())
                Attempt<T2>(rows.Count, () => rows.Add(element.Deserialize<T2>(format) ?? throw new FormatException("the row is null")));
        }
        else
        {
            faults.Add($"{typeof(T2).Name}: the table is missing");
        }
        tables.Add(new(typeof(T2).Name, rows));
        return SpecTable<T1, T2>.Create(rows, key, Fault<T2>);
    }

    /// <summary>Runs a step on every row; a row that fails is reported and the others go on.</summary>
    public void ForEach<T>(IReadOnlyList<T> rows, Action<T> step)
    {
        for (var i = 0; i < rows.Count; i++) Attempt<T>(i, () => step(rows[i]));
    }

    public void ThrowOnFaults()
    {
        if (faults.Count > 0) throw new DesignDataException(faults);
    }

    void Attempt<T>(int index, Action step)
    {
        try { step(); }
        catch (Exception error) when (error is JsonException or FormatException) { Fault<T>(index, error.Message); }
    }

    void Fault<T>(int index, string reason) => faults.Add($"{typeof(T).Name}, row {index + 1}: {reason}");
}
