using System.Text.Json;

namespace Engine;

/// <summary>Something small that is kept in a file, read when first needed. A damaged file costs its content, not the start.</summary>
public sealed class JsonFile<T> where T : class, new()
{
    readonly string name;
    readonly Func<string> folder;
    T? value;
    bool isRefused;

    /// <param name="folder">The data folder by default.</param>
    public JsonFile(string name, Func<string>? folder = null)
    {
        (this.name, this.folder) = (name, folder ?? (() => AppPaths.Data));
        StaticState.OnReset(Forget, outlivesRestart: true);
    }

    public T Value => value ??= Read();

    string Place => Path.Combine(folder(), name);

    /// <summary>False when the disk does not take it. The log says so once, until it does again.</summary>
    public bool Save()
    {
        try
        {
            SafeFile.Write(Place, JsonSerializer.SerializeToUtf8Bytes(Value));
            isRefused = false;
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or StartException)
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
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException or StartException) { Log.Exception(error, Place); }
        return new();
    }
}
