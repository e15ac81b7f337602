using System.Buffers;
using System.Text.Json;
using System.Text.RegularExpressions;
using MessagePack;

namespace Vov;

/// <summary>The text in which the server keeps a record: its MessagePack form, written as JSON.</summary>
static partial class StoredText
{
    public static string Write(IPlayerDataBase record)
    {
        var json = MessagePackSerializer.ConvertToJson(MessagePackSerializer.Serialize(record.GetType(), record));
        // The library escapes a few of these only, and the others make no valid JSON.
        return ControlCharacters().Replace(json, found => $"\\u{(int)found.Value[0]:X4}");
    }

    /// <summary>Reads a record of this type; none when the text says so.</summary>
    public static IPlayerDataBase? Read(Type type, string text)
    {
        using var json = JsonDocument.Parse(text);
        var bytes = new ArrayBufferWriter<byte>();
        var writer = new MessagePackWriter(bytes);
        Convert(ref writer, json.RootElement, depth: 0);
        writer.Flush();
        return (IPlayerDataBase?)MessagePackSerializer.Deserialize(type, bytes.WrittenMemory);
    }

    static void Convert(ref MessagePackWriter writer, JsonElement value, int depth)
    {
        switch (value.ValueKind)
        {
            case JsonValueKind.Object:
                var members = value.EnumerateObject().Where(member => IsKept(member.Value, depth)).ToList();
                writer.WriteMapHeader(members.Count);
                foreach (var member in members)
                {
                    writer.Write(member.Name);
                    Convert(ref writer, member.Value, depth + 1);
                }
                break;
            case JsonValueKind.Array:
                var entries = value.EnumerateArray().Where(entry => IsKept(entry, depth)).ToList();
                writer.WriteArrayHeader(entries.Count);
                foreach (var entry in entries) Convert(ref writer, entry, depth + 1);
                break;
            case JsonValueKind.Number when value.TryGetInt64(out var number): writer.Write(number); break;
            case JsonValueKind.Number when value.TryGetUInt64(out var number): writer.Write(number); break;
            case JsonValueKind.Number: writer.Write(value.GetDouble()); break;
            case JsonValueKind.String: writer.Write(value.GetString()); break;
            case JsonValueKind.True or JsonValueKind.False: writer.Write(value.GetBoolean()); break;
            default: writer.WriteNil(); break;
        }
    }

    /// <summary>A record's members and the entries of its lists are never null: one that is counts as missing.</summary>
    static bool IsKept(JsonElement value, int depth) => depth > 1 || value.ValueKind != JsonValueKind.Null;

    [GeneratedRegex(@"[\x00-\x1F]")]
    private static partial Regex ControlCharacters();
}
