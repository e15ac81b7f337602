using Content.Sound.Synth;

namespace Content.Sound;

/// <summary>
/// The recipe of one sound effect. `Level` is in dB: the effect is as loud as a marimba note with that peak.
/// With several takes a different one is heard each time.
/// </summary>
sealed record SoundEffect(string Id, double Seconds, double Level, params Func<Tape>[] Takes)
{
    /// <summary>How many may sound at once.</summary>
    public int Voices { get; init; } = 4;

    /// <summary>How much higher or lower it may be each time, as a part of its pitch.</summary>
    public double Vary { get; init; }

    /// <summary>Goes on until it is stopped.</summary>
    public bool Loop { get; init; }

    /// <summary>What is left of the music's volume while it sounds: 1 is all.</summary>
    public double MusicShare { get; init; } = 1;
}
