using Content.Sound.Effects;
using Content.Sound.Music;

namespace Content.Sound;

/// <summary>Every sound of the game, made in the background and kept in the folder when there is one.</summary>
public sealed class SoundBank(string? folder = null)
{
    readonly RecipeCache cache = new(folder, "sounds");

    /// <summary>All sounds as they get ready: first the effects, then the music.</summary>
    public async IAsyncEnumerable<SoundItem> Load()
    {
        var effects = InterfaceSounds.All.Concat(LobbySounds.All).Concat(StageSounds.All).Concat(HoleSounds.All)
            .Select(effect => Task.Run(() => Fetch(effect.Id, Recipe(effect))));
        await foreach (var effect in Task.WhenEach([.. effects])) yield return await effect;

        // A song takes long, so it gets a thread of its own and never stands in the way of the props of a stage.
        var songs = Songbook.All
            .Select(song => Task.Factory.StartNew(() => Fetch(song.Id, Recipe(song)), TaskCreationOptions.LongRunning));
        await foreach (var song in Task.WhenEach([.. songs])) yield return await song;
        cache.RemoveOld();

        // Composing leaves hundreds of megabytes behind, in pieces so large that nobody would collect them for a long time.
        if (cache.HasMade) GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
    }

    // Made apart, so that the recipe holds nothing of the bank: what it holds is part of its fingerprint.
    static Func<SoundItem> Recipe(SoundEffect effect) => () => Studio.Record(effect);
    static Func<SoundItem> Recipe(Song song) => () => Studio.Record(song);

    SoundItem Fetch(string id, Func<SoundItem> make) =>
        cache.Get($"{id}.sound", make, reader => SoundFile.Read(id, reader), SoundFile.Write);
}
