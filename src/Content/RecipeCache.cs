namespace Content;

/// <summary>
/// Keeps on disk what recipes have made. The folder belongs to this very build of the recipes, so a changed recipe is never stale.
/// </summary>
public sealed class RecipeCache(string folder, string kind)
{
    readonly string edition = Path.Combine(folder, $"{kind}-{typeof(RecipeCache).Module.ModuleVersionId:N}");

    /// <summary>What was kept under the name, or else, and when the file is damaged, the thing made anew.</summary>
    public T Get<T>(string name, Func<T> make, Func<BinaryReader, T> read, Action<T, BinaryWriter> write)
    {
        try
        {
            if (Read(name) is { } kept) return read(new(new MemoryStream(kept)));
        }
        catch (Exception fault) when (fault is IOException or InvalidDataException) { }
        var made = make();
        var content = new MemoryStream();
        write(made, new(content));
        Write(name, content.GetBuffer().AsSpan(0, (int)content.Length));
        return made;
    }

    /// <summary>A missing or unreadable file is no loss: the thing is made again.</summary>
    public byte[]? Read(string name)
    {
        try
        {
            string path = Path.Combine(edition, name);
            return File.Exists(path) ? File.ReadAllBytes(path) : null;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>Writes beside the place and moves, so that no reader ever meets half a file. A full disk costs time, nothing else.</summary>
    public void Write(string name, ReadOnlySpan<byte> content)
    {
        try
        {
            Directory.CreateDirectory(edition);
            string path = Path.Combine(edition, name), draft = $"{path}.{Guid.NewGuid():N}";
            File.WriteAllBytes(draft, content);
            File.Move(draft, path, overwrite: true);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException) { }
    }

    /// <summary>Deletes what earlier builds have left. What another process still uses stays.</summary>
    public void RemoveOldEditions()
    {
        try
        {
            foreach (string old in Directory.GetDirectories(folder, kind + "-*"))
                if (old != edition) Directory.Delete(old, recursive: true);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException) { }
    }
}
