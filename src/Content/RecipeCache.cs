namespace Content;

/// <summary>
/// Keeps on disk what recipes have made. Files belong to this very build of the recipes, so a changed recipe is never stale. Without a
/// folder everything is made anew each time.
/// </summary>
public sealed class RecipeCache(string? folder, string kind)
{
    readonly string? edition = folder is null ? null : Path.Combine(folder, $"{kind}-{typeof(RecipeCache).Module.ModuleVersionId:N}");

    /// <summary>What was kept under the name, or else, and when the file is damaged, the thing made anew.</summary>
    public T Get<T>(string name, Func<T> make, Func<BinaryReader, T> read, Action<T, BinaryWriter> write)
    {
        if (edition is null) return make();
        string path = Path.Combine(edition, name);
        try
        {
            if (File.Exists(path)) return read(new(new MemoryStream(File.ReadAllBytes(path))));
        }
        catch (Exception fault) when (fault is IOException or InvalidDataException or UnauthorizedAccessException) { }
        var made = make();
        var content = new MemoryStream();
        write(made, new(content));
        Write(path, content.GetBuffer().AsSpan(0, (int)content.Length));
        return made;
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

    /// <summary>Deletes what earlier builds have left. What another process still uses stays.</summary>
    public void RemoveOldEditions()
    {
        if (edition is null) return;
        try
        {
            foreach (string old in Directory.GetDirectories(folder!, kind + "-*"))
                if (old != edition) Directory.Delete(old, recursive: true);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException) { }
    }
}
