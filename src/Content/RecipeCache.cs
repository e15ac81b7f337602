namespace Content;

/// <summary>
/// Keeps on disk what recipes have made. Each file belongs to one <see cref="Fingerprint"/> of its recipe and its form, so what has changed is never
/// stale and all others stay good. Without a folder everything is made anew each time.
/// </summary>
public sealed class RecipeCache(string? folder, string kind)
{
    readonly string? place = folder is null ? null : Path.Combine(folder, kind);

    /// <summary>Whether anything had to be made.</summary>
    public bool HasMade { get; private set; }

    /// <summary>What was kept under the name, or else, and when the file is damaged, the thing made anew.</summary>
    public T Get<T>(string name, Func<T> make, Func<BinaryReader, T> read, Action<T, BinaryWriter> write)
    {
        if (place is null) return Make();
        string path = Path.Combine(place, $"{name}.{Fingerprint.Of(make, write)}");
        try
        {
            if (File.Exists(path)) return read(new(new MemoryStream(File.ReadAllBytes(path))));
        }
        catch { } // a damaged file can mislead its reader into anything
        var made = Make();
        var content = new MemoryStream();
        write(made, new(content));
        Write(path, content.GetBuffer().AsSpan(0, (int)content.Length));
        return made;

        T Make()
        {
            HasMade = true;
            return make();
        }
    }

    /// <summary>
    /// Writes beside the place and moves, so that no reader ever meets half a file. A full disk costs time, nothing else.
    /// </summary>
    static void Write(string path, ReadOnlySpan<byte> content)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            string draft = $"{path}.{Guid.NewGuid():N}";
            File.WriteAllBytes(draft, content);
            File.Move(draft, path, overwrite: true);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException) { }
    }

    /// <summary>Deletes what nobody has made anew for a long time: most of it belongs to recipes that have changed since.</summary>
    public void RemoveOld()
    {
        if (place is null || !Directory.Exists(place)) return;
        try
        {
            foreach (var file in new DirectoryInfo(place).EnumerateFiles())
                if (DateTime.UtcNow - file.LastWriteTimeUtc > TimeSpan.FromDays(60)) file.Delete();
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException) { }
    }
}
