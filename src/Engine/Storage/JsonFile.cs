using System.Text.Json;

namespace Engine;

/// <summary>Something small that is kept in a file of the data folder, read when first needed. A damaged file costs its content, not the start.</summary>
public sealed class JsonFile<T> where T : class, new()
{
    readonly string name;
    T? value;
    bool isRefused;

    public JsonFile(string name)
    {
        this.name = name;
        StaticState.OnReset(Forget, outlivesRestart: true);
    }

    public T Value => value ??= Read();

    string Place => Path.Combine(AppPaths.Data, name);

    /// <summary>False when the disk does not take it. The log says so once, until it does again.</summary>
    public bool Save()
    {
        try
        {
            SafeFile.Write(Place, JsonSerializer.SerializeToUtf8Bytes(Value));
            isRefused = false;
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (!isRefused) Log.Exception(error, Place);
            isRefused = true;
            return false;
        }
    }

    internal void Forget() => value = null;

    T Read()
    {
        try
        {
            if (File.Exists(Place) && JsonSerializer.Deserialize<T>(File.ReadAllBytes(Place)) is { } read) return read;
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException) { Log.Exception(error, Place); }
        return new();
    }
}
