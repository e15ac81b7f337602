using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Design.Rules;

/// <summary>The JSON texts in which inventory rows keep more than a count.</summary>
public static class Metadata
{
    static readonly JsonSerializerOptions options = new()
    {
        PropertyNameCaseInsensitive = true,
        RespectNullableAnnotations = true,
        PreferredObjectCreationHandling = JsonObjectCreationHandling.Populate, // messages of the protocol keep the lists they have made
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    public static string Write<T>(T record) where T : class => JsonSerializer.Serialize(record, options);

    /// <summary>Reads a text. An empty one gives the defaults; so does one that cannot be read, which is reported.</summary>
    public static T Read<T>(string? text, Action<string>? unreadable = null) where T : class, new()
    {
        if (text is null or "" or "{}") return new T();
        try
        {
            return JsonSerializer.Deserialize<T>(text, options) ?? throw new JsonException("The text is null.");
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or ArgumentNullException) // messages refuse null in their own ways
        {
            unreadable?.Invoke($"{typeof(T).Name}: {error.Message}");
            return new T();
        }
    }
}
