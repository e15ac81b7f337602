using Engine;

namespace Brasswick.Radu;

/// <summary>
/// Files scrambled with a key made from their name and closed with a checksum. They belong to the player alone, and a file is
/// replaced only when the new one is complete.
/// </summary>
public sealed class LocalData(ILocalDataSerializer? serializer = null) : ILocalData
{
    public static ILocalData Default { get; } = new LocalData();

    public ILocalDataSerializer Serializer { get; } = serializer ?? new LocalDataMessagePackSerializer();

    public bool Save<T>(T obj, string filePath, ILocalDataSerializer? customSerializer = null)
    {
        try
        {
            using var file = new MemoryStream();
            using (var stream = Open(file, filePath, CryptoStream.AccessMode.Write)) (customSerializer ?? Serializer).Serialize(stream, obj);
            SafeFile.Write(filePath, file.ToArray());
            return true;
        }
        catch (Exception error)
        {
            Log.Exception(error, Path.GetFileName(filePath));
            return false;
        }
    }

    public Task<bool> SaveAsync<T>(T obj, string filePath, ILocalDataSerializer? customSerializer = null) =>
        SaveAsync(obj, filePath, CancellationToken.None, customSerializer);

    public async Task<bool> SaveAsync<T>(T obj, string filePath, CancellationToken token, ILocalDataSerializer? customSerializer = null)
    {
        try
        {
            using var file = new MemoryStream();
            await using (var stream = Open(file, filePath, CryptoStream.AccessMode.Write))
                await (customSerializer ?? Serializer).SerializeAsync(stream, obj, token);
            return await Background.Make(() =>
            {
                SafeFile.Write(filePath, file.ToArray());
                return true;
            });
        }
        catch (Exception error)
        {
            Log.Exception(error, Path.GetFileName(filePath));
            return false;
        }
    }

    public T? Load<T>(string filePath, ILocalDataSerializer? customSerializer = null)
    {
        if (!File.Exists(filePath)) return default;
        try
        {
            using var stream = Open(new MemoryStream(File.ReadAllBytes(filePath)), filePath, CryptoStream.AccessMode.Read);
            var obj = (customSerializer ?? Serializer).Deserialize<T>(stream);
            stream.Close();
            return obj;
        }
        catch (Exception error)
        {
            Log.Exception(error, Path.GetFileName(filePath));
            return default;
        }
    }

    public Task<T?> LoadAsync<T>(string filePath, ILocalDataSerializer? customSerializer = null) =>
        LoadAsync<T>(filePath, CancellationToken.None, customSerializer);

    public async Task<T?> LoadAsync<T>(string filePath, CancellationToken token, ILocalDataSerializer? customSerializer = null)
    {
        if (!File.Exists(filePath)) return default;
        try
        {
            await using var stream = Open(new MemoryStream(await Background.Make(() => File.ReadAllBytes(filePath))), filePath, CryptoStream.AccessMode.Read);
            var obj = await (customSerializer ?? Serializer).DeserializeAsync<T>(stream, token);
            stream.Close();
            return token.IsCancellationRequested ? default : obj;
        }
        catch (Exception error)
        {
            Log.Exception(error, Path.GetFileName(filePath));
            return default;
        }
    }

    public bool Delete(string filePath)
    {
        try
        {
            if (File.Exists(filePath)) File.Delete(filePath); // without a look first, a missing folder is an error
            return true;
        }
        catch (Exception error)
        {
            Log.Exception(error, Path.GetFileName(filePath));
            return false;
        }
    }

    /// <summary>The same name gives the same key in every folder.</summary>
    internal static ulong GetFileKey(string filePath) => Path.GetFileName(filePath).ToLowerInvariant().Djb2Hash();

    static CryptoStream Open(Stream file, string filePath, CryptoStream.AccessMode mode) => new(file, GetFileKey(filePath), mode, leaveOpen: true);
}
