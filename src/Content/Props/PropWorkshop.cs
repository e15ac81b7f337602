using Content.Modelling;

namespace Content.Props;

/// <summary>
/// Makes props on worker threads, each once. With a folder it keeps them on disk, in a subfolder that belongs to this very build of
/// the recipes, so that a changed recipe is never stale.
/// </summary>
public sealed class PropWorkshop(string? folder = null)
{
    static readonly string Edition = "props-" + typeof(PropWorkshop).Module.ModuleVersionId.ToString("N");

    readonly Dictionary<int, Task<PropModel>> models = [];

    public Task<PropModel> Get(int number)
    {
        lock (models)
        {
            if (models.TryGetValue(number, out var model)) return model;
            return models[number] = Task.Run(() => Fetch(PropCatalogue.Get(number)));
        }
    }

    public Task<PropModel[]> Get(IEnumerable<int> numbers) => Task.WhenAll(numbers.Select(Get).ToArray());

    /// <summary>Deletes what earlier builds have left in the folder.</summary>
    public void RemoveOldEditions()
    {
        if (folder is null || !Directory.Exists(folder)) return;
        foreach (string old in Directory.GetDirectories(folder, "props-*"))
            if (Path.GetFileName(old) != Edition) Directory.Delete(old, recursive: true);
    }

    PropModel Fetch(PropKind kind)
    {
        if (folder is null) return PropModel.Of(kind);
        string path = Path.Combine(folder, Edition, kind.Number + ".toy");
        if (Read(kind, path) is { } known) return known;
        var model = PropModel.Of(kind);
        Keep(model, path);
        return model;
    }

    /// <summary>A missing or damaged file is no loss: the prop is made again.</summary>
    static PropModel? Read(PropKind kind, string path)
    {
        try
        {
            if (!File.Exists(path)) return null;
            using var reader = new BinaryReader(new MemoryStream(File.ReadAllBytes(path)));
            return PropModel.Read(kind, reader);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            return null;
        }
    }

    /// <summary>Writes beside the place and moves, so that no reader ever meets half a file. A full disk costs time, not the stage.</summary>
    static void Keep(PropModel model, string path)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            string draft = $"{path}.{Guid.NewGuid():N}";
            using (var writer = new BinaryWriter(File.Create(draft))) model.Write(writer);
            File.Move(draft, path, overwrite: true);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException) { }
    }
}
