using Content.Sound.Effects;

namespace Content.Sound;

public static class SoundBank
{
    static readonly Effect[] Effects = [.. InterfaceSounds.All, .. LobbySounds.All, .. StageSounds.All, .. HoleSounds.All];

    public static SoundItem[] MakeEffects() => [.. Effects.AsParallel().AsOrdered().Select(Studio.Record)];
    public static SoundItem[] MakeMusic() => [.. Music.Songbook.All.Select(Studio.Record)];

    public static void Time()
    {
        foreach (var e in Effects) { var w = System.Diagnostics.Stopwatch.StartNew(); Studio.Record(e); Console.WriteLine($"{w.Elapsed.TotalMilliseconds:0.0} {e.Id}"); }
        foreach (var e in Music.Songbook.All) { var w = System.Diagnostics.Stopwatch.StartNew(); Studio.Record(e); Console.WriteLine($"{w.Elapsed.TotalMilliseconds:0.0} {e.Id}"); }
    }
}
