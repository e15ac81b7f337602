using Content.Sound.Effects;

namespace Content.Sound;

public static class SoundBank
{
    static readonly Effect[] Effects = [.. InterfaceSounds.All, .. LobbySounds.All, .. StageSounds.All, .. HoleSounds.All];

    public static SoundItem[] MakeEffects() => [.. Effects.AsParallel().AsOrdered().Select(Studio.Record)];
}
