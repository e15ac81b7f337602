using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Brasswick.SpecData.Velmo;

/// <summary>
/// How a row looks as JSON: its public fields under their exact names, without those that are empty.
/// Enumeration fields hold a number in the design document, and the member's name where people write them.
/// </summary>
public static class RowFormat
{
    public static JsonSerializerOptions Document { get; } = Create(new JsonSerializerOptions());

    public static JsonSerializerOptions Authored { get; } = Create(new JsonSerializerOptions
    {
        Converters = { new JsonStringEnumConverter() },
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    });

    static JsonSerializerOptions Create(JsonSerializerOptions options)
    {
        options.IncludeFields = true;
        options.Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping;
        options.TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepFields } };
        return options;
    }

    // Properties are worked out after loading and are no part of the document.
    static void KeepFields(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object) return;
        for (var i = type.Properties.Count - 1; i >= 0; i--)
        {
            var field = type.Properties[i];
            if (field.AttributeProvider is not FieldInfo)
            {
                type.Properties.RemoveAt(i);
                continue;
            }
            // A text or list given as null keeps its default, which is empty.
            var set = field.Set!;
            field.Set = (row, value) => { if (value is not null) set(row, value); };
            var zero = field.PropertyType.IsValueType ? Activator.CreateInstance(field.PropertyType) : null;
            field.ShouldSerialize = (_, value) => value is not (null or "" or Array { Length: 0 }) && !value.Equals(zero);
        }
    }
}
