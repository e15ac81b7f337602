using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Dunnick.HoleBattle;

/// <summary>Levels as texts. Enumerations may be written as numbers or by name.</summary>
static class LevelText
{
    static readonly JsonSerializerOptions options = new()
    {
        Converters = { new JsonStringEnumConverter(), new VectorConverter() },
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault, IgnoreReadOnlyProperties = true,
    };

    /// <exception cref="JsonException">The text is damaged.</exception>
    public static Level Read(string text) => JsonSerializer.Deserialize<Level>(text, options) ?? throw new JsonException("The level is empty.");

    public static string Write(Level level) => JsonSerializer.Serialize(level, options);

    sealed class VectorConverter : JsonConverter<Vector3>
    {
        record struct Numbers(float x, float y, float z);

        public override Vector3 Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            var (x, y, z) = JsonSerializer.Deserialize<Numbers>(ref reader);
            return new(x, y, z);
        }

        public override void Write(Utf8JsonWriter writer, Vector3 value, JsonSerializerOptions options) =>
            JsonSerializer.Serialize(writer, new Numbers(value.X, value.Y, value.Z));
    }
}
