using System.Globalization;
using System.Text;
using Newtonsoft.Json;

namespace Brasswick.Radu;

/// <summary>Writes JSON text in the shortest form.</summary>
public sealed class LocalDataJsonSerializer(JsonSerializer? serializer = null) : ILocalDataSerializer
{
    static readonly UTF8Encoding UTF8NoBOM = new(encoderShouldEmitUTF8Identifier: false);

    public JsonSerializer Serializer { get; } = serializer
        ?? JsonSerializer.Create(new JsonSerializerSettings { Culture = CultureInfo.InvariantCulture, Formatting = Formatting.None });

    public byte[] Serialize<T>(T obj)
    {
        using var stream = new MemoryStream();
        Serialize(stream, obj);
        return stream.ToArray();
    }

    public void Serialize<T>(Stream stream, T obj)
    {
        using var writer = new StreamWriter(stream, UTF8NoBOM, 1024, leaveOpen: true);
        Serializer.Serialize(writer, obj, typeof(T));
    }

    public Task SerializeAsync<T>(Stream stream, T obj, CancellationToken cancellationToken)
    {
        Serialize(stream, obj);
        return Task.CompletedTask;
    }

    public T? Deserialize<T>(byte[] bytes) => Deserialize<T>(new MemoryStream(bytes));

    public T? Deserialize<T>(Stream stream)
    {
        using var reader = new StreamReader(stream, UTF8NoBOM, detectEncodingFromByteOrderMarks: true, 1024, leaveOpen: true);
        using var json = new JsonTextReader(reader);
        return Serializer.Deserialize<T>(json);
    }

    public Task<T?> DeserializeAsync<T>(Stream stream, CancellationToken cancellationToken) => Task.FromResult(Deserialize<T>(stream));
}
