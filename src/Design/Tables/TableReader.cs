using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Brasswick.SpecData.Velmo;

/// <summary>Reads the tables of one design document and collects what is wrong with them.</summary>
internal sealed class TableReader(JsonElement document)
{
    private static readonly JsonSerializerOptions Lenient = Options(JsonUnmappedMemberHandling.Skip);
    private static readonly JsonSerializerOptions Strict = Options(JsonUnmappedMemberHandling.Disallow);

    private readonly List<string> faults = [];

    /// <summary>Refuses fields that no row type has; for authors, who may have misspelt one.</summary>
    public bool RefuseUnknownFields { get; init; }

    public ISpecData<T1, T2> Read<T1, T2>(Func<T2, T1> key) where T1 : notnull where T2 : class
    {
        var rows = new List<T2>();
        if (document.TryGetProperty(typeof(T2).Name, out var table) && table.ValueKind == JsonValueKind.Array)
        {
            rows.Capacity = table.GetArrayLength();
            foreach (var element in table.EnumerateArray()) Attempt<T2>(rows.Count, () => rows.Add(Row<T2>(element)));
        }
        else
        {
            faults.Add($"{typeof(T2).Name}: the table is missing");
        }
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

    private T Row<T>(JsonElement element) =>
        element.Deserialize<T>(RefuseUnknownFields ? Strict : Lenient) ?? throw new FormatException("the row is null");

    private void Attempt<T>(int index, Action step)
    {
        try { step(); }
        catch (Exception error) when (error is JsonException or FormatException) { Fault<T>(index, error.Message); }
    }

    private void Fault<T>(int index, string reason) => faults.Add($"{typeof(T).Name}, row {index + 1}: {reason}");

    // A row's document fields are its public fields; its properties are worked out after loading.
    private static JsonSerializerOptions Options(JsonUnmappedMemberHandling unknown) => new()
    {
        IncludeFields = true,
        UnmappedMemberHandling = unknown,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepFields } },
    };

    private static void KeepFields(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object) return;
        for (var i = type.Properties.Count - 1; i >= 0; i--)
        {
            var field = type.Properties[i];
            if (field.AttributeProvider is not FieldInfo) type.Properties.RemoveAt(i);
            // A text or list given as null keeps its default, which is empty.
            else if (field.Set is { } set) field.Set = (row, value) => { if (value is not null) set(row, value); };
        }
    }
}
