using System.Collections.Concurrent;
using System.IO.Compression;
using SkiaSharp;

namespace Content.Pictures;

/// <summary>
/// Photographs of modelled things. One costs a tenth of a second and more, so the build takes them all and ships them in one file. What is not in
/// there is taken when it is first seen, and then kept.
/// </summary>
public static class PictureStore
{
    static readonly ConcurrentDictionary<string, Func<SKBitmap>> recipes = [];
    static readonly string shipped = Path.Combine(AppPaths.Shipped, "pictures.zip");
    static RecipeCache cache = new(null, "art");

    [StartHook(StartMoment.BeforeEverything)]
    static void Open()
    {
        cache = new(AppPaths.Cache, "art");
        Task.Run(cache.RemoveOld);
    }

    internal static void Add(string name, Func<SKBitmap> make) => recipes[name] = make;

    /// <summary>How the photograph of this name is taken; null when there is none.</summary>
    internal static Func<SKBitmap>? Recipe(string name) => recipes.GetValueOrDefault(name);

    internal static SKImage Get(string name) => Shipped(name) ?? Decode(Take(name));

    static SKImage? Shipped(string name)
    {
        if (!File.Exists(shipped)) return null;
        using var pictures = ZipFile.OpenRead(shipped);
        if (pictures.GetEntry(name) is not { } entry) return null;
        using var file = entry.Open();
        return Decode(SKData.Create(file, entry.Length));
    }

    static SKImage Decode(SKData file)
    {
        using (file) return SKImage.FromEncodedData(file) ?? throw new InvalidDataException("This is no picture.");
    }

    /// <summary>The photograph as a file.</summary>
    static SKData Take(string name) => cache.Get(name, Encode(recipes[name]),
        reader => Checked(SKData.Create(reader.BaseStream)), (file, writer) => writer.Write(file.AsSpan()));

    static SKData Checked(SKData file)
    {
        using var codec = SKCodec.Create(file);
        return codec != null ? file : throw new InvalidDataException("This is no picture.");
    }

    static Func<SKData> Encode(Func<SKBitmap> make) => () =>
    {
        using var made = make();
        return made.Encode(SKEncodedImageFormat.Png, 90);
    };

    /// <summary>Writes the file that is shipped. Only photographs whose recipe has changed are taken anew, the large ones first.</summary>
    public static void Ship(string path, IEnumerable<Art> drawings)
    {
        Open();
        var names = drawings.Where(art => recipes.ContainsKey(art.Name)).OrderByDescending(art => art.Width * art.Height).Select(art => art.Name);
        var files = new ConcurrentDictionary<string, SKData>();
        Parallel.ForEach(Partitioner.Create(names, EnumerablePartitionerOptions.NoBuffering), name => files[name] = Take(name));
        using var pictures = new ZipArchive(File.Create(path), ZipArchiveMode.Create);
        foreach (var (name, file) in files.OrderBy(file => file.Key, StringComparer.Ordinal))
        {
            using var entry = pictures.CreateEntry(name, CompressionLevel.NoCompression).Open();
            file.SaveTo(entry);
        }
    }
}
