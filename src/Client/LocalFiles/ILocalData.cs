namespace Brasswick.Radu;

/// <summary>Keeps one object per file. A failure is logged and answered with false or nothing.</summary>
public interface ILocalData
{
    ILocalDataSerializer Serializer { get; }
    bool Save<T>(T obj, string filePath, ILocalDataSerializer? customSerializer = null);
    Task<bool> SaveAsync<T>(T obj, string filePath, ILocalDataSerializer? customSerializer = null);
    Task<bool> SaveAsync<T>(T obj, string filePath, CancellationToken token, ILocalDataSerializer? customSerializer = null);
    T? Load<T>(string filePath, ILocalDataSerializer? customSerializer = null);
    Task<T?> LoadAsync<T>(string filePath, ILocalDataSerializer? customSerializer = null);
    Task<T?> LoadAsync<T>(string filePath, CancellationToken token, ILocalDataSerializer? customSerializer = null);
    bool Delete(string filePath);
}
