namespace Brasswick.Radu;

/// <summary>Turns an object into bytes and back.</summary>
public interface ILocalDataSerializer
{
    byte[] Serialize<T>(T obj);
    void Serialize<T>(Stream stream, T obj);
    Task SerializeAsync<T>(Stream stream, T obj, CancellationToken cancellationToken);
    T? Deserialize<T>(byte[] bytes);
    T? Deserialize<T>(Stream stream);
    Task<T?> DeserializeAsync<T>(Stream stream, CancellationToken cancellationToken);
}
