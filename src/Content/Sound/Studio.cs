using Content.Sound.Music;
using Content.Sound.Synth;

namespace Content.Sound;

/// <summary>Plays recipes and makes finished clips of them: in the same room, equally loud, without a click.</summary>
static class Studio
{
    /// <summary>Clips are stored with this peak, so that 16 bits are enough for their last whisper.</summary>
    const double Full = .9;

    /// <summary>Music stays well below all that happens in front of it.</summary>
    const double MusicLevel = -21.3;

    /// <summary>How far a peak may stand above the level of its effect. The very shortest would otherwise become stabs.</summary>
    const double Headroom = 4;

    const double Wet = .08;

    /// <summary>What is this short has no room around it: it would only blur the touch.</summary>
    const double Dry = .1;

    /// <summary>Below this nothing is heard; it would only push the loudspeaker to one side.</summary>
    const double LowestHz = 25;

    /// <summary>The loudness of a marimba note with peak 1: the measure of all levels.</summary>
    static readonly double reference = LoudnessAtPeak(Toybox.Marimba.Play("C5"));

    public static SoundItem Record(SoundEffect effect)
    {
        var takes = Array.ConvertAll(effect.Takes, take => Finish(effect, take()));
        double peak = takes.Max(Peak), volume = peak / Full;
        var clips = Array.ConvertAll(takes, take => new SoundClip(effect.Id, Pack(take.Samples, 1 / volume), 1, Tape.Rate, effect.Loop));
        return new(effect.Id, "SFX", (float)volume, (float)effect.Vary, effect.Voices, clips, (float)effect.MusicShare);
    }

    /// <summary>`level` is the average loudness, measured like that of the effects.</summary>
    public static SoundItem Record(Song song)
    {
        var (left, right) = song.Play();
        double volume = Decibel.Gain(MusicLevel + song.Lift + reference - Math.Max(Loudness.Average(left), Loudness.Average(right)));
        double scale = Full / Math.Max(left.Max(Math.Abs), right.Max(Math.Abs));
        var both = new float[left.Length * 2];
        for (int i = 0; i < left.Length; i++) (both[2 * i], both[2 * i + 1]) = (left[i], right[i]);
        return new(song.Id, "BGM", (float)(volume / scale), 0, 1, [new(song.Id, Pack(both, scale), 2, Tape.Rate, true)]) { Phrases = song.Phrases };
    }

    static Tape Finish(SoundEffect effect, Tape dry)
    {
        var tape = (effect.Seconds < Dry ? dry : Room.Around(dry, Wet)).High(LowestHz);
        tape = effect.Loop ? Close(tape, effect.Seconds) : tape.Cut(effect.Seconds, fadeOut: Math.Min(.06, effect.Seconds / 4));
        double asLoud = reference - Loudness.Peak(tape.Samples), highest = Headroom - Decibel.Level(Peak(tape));
        return tape.Db(effect.Level + Math.Min(asLoud, highest));
    }

    /// <summary>Lays what rings beyond the end over the beginning: the loop then sounds as if it had always been running.</summary>
    static Tape Close(Tape tape, double seconds)
    {
        var loop = new float[Tape.Count(seconds)];
        tape.AddTo(loop);
        return new(loop);
    }

    static short[] Pack(float[] samples, double gain) =>
        Array.ConvertAll(samples, s => (short)Math.Round(Math.Clamp(s * gain, -1, 1) * short.MaxValue));

    static double LoudnessAtPeak(Tape tape) => Loudness.Peak(tape.Samples) - Decibel.Level(Peak(tape));

    static double Peak(Tape tape) => tape.Samples.Max(Math.Abs);
}
