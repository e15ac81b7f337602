using Content.Sound;

namespace Content.Tests.Sound;

/// <summary>
/// The whole sound bank, made once for all tests and kept in a folder of its own. That takes every processor for a while, so it waits
/// until the tests that measure time are done.
/// </summary>
[CollectionDefinition(DisableParallelization = true)]
public sealed class AllSounds : IAsyncLifetime, ICollectionFixture<AllSounds>
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("sounds");

    public Dictionary<string, SoundItem> Items { get; private set; } = [];

    public int FilesKept => folder.GetFiles("*", SearchOption.AllDirectories).Length;

    public async Task<Dictionary<string, SoundItem>> Load()
    {
        var items = new Dictionary<string, SoundItem>();
        await foreach (var item in new SoundBank(folder.FullName).Load()) items.Add(item.Id, item);
        return items;
    }

    public async ValueTask InitializeAsync() => Items = await Load();

    public ValueTask DisposeAsync()
    {
        folder.Delete(recursive: true);
        return ValueTask.CompletedTask;
    }
}
