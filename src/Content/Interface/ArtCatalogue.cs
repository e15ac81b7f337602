using System.Collections.Concurrent;
using System.Collections.Frozen;
using Content.Icons;
using Content.Pictures;
using Content.Scenery;

namespace Content.Interface;

/// <summary>Every drawn picture of the game by its name.</summary>
public static class ArtCatalogue
{
    static readonly IEnumerable<Art>[] Shelves =
    [
        Buttons.All, Panels.All, Ribbons.All, Meters.All, Cells.All, Signs.All, GiftCards.All, Prints.All, Lights.All,
        IconShelf.All, AvatarShelf.All, StillLifes.All, Guides.All, Backdrops.All,
    ];

    static readonly FrozenDictionary<string, Art> ByName = Shelves.SelectMany(arts => arts).ToFrozenDictionary(art => art.Name);

    public static IEnumerable<Art> All => ByName.Values.OrderBy(art => art.Name, StringComparer.Ordinal);

    /// <summary>
    /// Takes all photographs that are not on disk yet, the large ones first: whole screens are seen before icons. The first start of a new
    /// version needs some seconds for it, in which the splash screen may wait; without it each picture is made when it is first seen.
    /// </summary>
    public static Task Prepare() => Task.Run(() => PictureStore.Cache.Get("complete",
        () =>
        {
            var largestFirst = Partitioner.Create(ByName.Values.OrderByDescending(art => art.Width * art.Height),
                EnumerablePartitionerOptions.NoBuffering);
            int workers = Math.Max(Environment.ProcessorCount - 2, 1);
            Parallel.ForEach(largestFirst, new ParallelOptions { MaxDegreeOfParallelism = workers }, art => art.Draw(.05f).Dispose());
            return true;
        },
        reader => reader.ReadBoolean(), (done, writer) => writer.Write(done)));

    public static Art? Find(string name) => ByName.GetValueOrDefault(name);
}
