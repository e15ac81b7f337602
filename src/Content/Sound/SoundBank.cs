using Content.Sound.Effects;
using Content.Sound.Music;

namespace Content.Sound;

/// <summary>Every sound of the game. They are made on worker threads, and kept in the folder when there is one.</summary>
public sealed class SoundBank(string? folder = null)
{
    static readonly (string Id, Func<SoundItem> Make)[] Recipes =
    [
        .. InterfaceSounds.All.Concat(LobbySounds.All).Concat(StageSounds.All).Concat(HoleSounds.All)
            .Select(effect => (effect.Id, (Func<SoundItem>)(() => Studio.Record(effect)))),
        .. Songbook.All.Select(song => (song.Id, (Func<SoundItem>)(() => Studio.Record(song)))),
    ];

    readonly RecipeCache? cache = folder is null ? null : new(folder, "sounds");

    /// <summary>All sounds as they get ready: the effects at once, the music a little later.</summary>
    public async IAsyncEnumerable<SoundItem> Load()
    {
        await foreach (var sound in Task.WhenEach(Recipes.Select(recipe => Task.Run(() => Fetch(recipe.Id, recipe.Make))).ToArray()))
            yield return await sound;
        cache?.RemoveOldEditions();
    }

    SoundItem Fetch(string id, Func<SoundItem> make) => cache is null
        ? make()
        : cache.Get($"{id}.sound", make, reader => SoundItem.Read(id, reader), (item, writer) => item.Write(writer));
}
