using MessagePack;

namespace Brasswick.Radu;

/// <summary>Writes MessagePack with the options that the program has set for all.</summary>
public sealed class LocalDataMessagePackSerializer : ILocalDataSerializer
{
    public byte[] Serialize<T>(T obj) => MessagePackSerializer.Serialize(obj);

    public void Serialize<T>(Stream stream, T obj) => MessagePackSerializer.Serialize(stream, obj);

    public Task SerializeAsync<T>(Stream stream, T obj, CancellationToken cancellationToken) =>
        MessagePackSerializer.SerializeAsync(stream, obj, cancellationToken: cancellationToken);

    public T? Deserialize<T>(byte[] bytes) => MessagePackSerializer.Deserialize<T>(bytes);

    /// <summary>Reads the stream to its end, whatever the value needs of it.</summary>
    public T? Deserialize<T>(Stream stream)
    {
        using var all = new MemoryStream();
        stream.CopyTo(all);
        return MessagePackSerializer.Deserialize<T>(all.GetBuffer().AsMemory(0, (int)all.Length));
    }

    public async Task<T?> DeserializeAsync<T>(Stream stream, CancellationToken cancellationToken)
    {
        using var all = new MemoryStream();
        await stream.CopyToAsync(all, cancellationToken);
        return MessagePackSerializer.Deserialize<T>(all.GetBuffer().AsMemory(0, (int)all.Length), cancellationToken: cancellationToken);
    }
}
