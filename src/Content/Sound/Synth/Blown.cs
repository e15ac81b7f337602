namespace Content.Sound.Synth;

/// <summary>
/// A soft toy horn, or many of them far away. `Attack` is how long the breath needs, `Brightness` the highest tone that gets out,
/// `Spread` how far its two or three reeds are out of tune, in hundredths of a half-tone.
/// </summary>
public sealed record Blown(double Attack, double Release, double Brightness, double Spread, int Reeds) : Instrument
{
    /// <summary>Half-tones the note sinks while it sounds.</summary>
    public double Sink { get; init; }

    public override Tape Sound(Note note, double seconds, double force)
    {
        double length = seconds + Release;
        var reeds = Tape.Silence;
        for (int i = 0; i < Reeds; i++)
        {
            double hz = note.Hz * Math.Pow(2, Spread * (i - (Reeds - 1) / 2.0) / 1200);
            // One reed leads. Equals would cancel each other again and again.
            reeds += Waves.Saw(p => hz * Math.Pow(2, -Sink * p * p / 12), length) * (i == 0 ? 1 : .5);
        }
        double Breath(double p) => Math.Min(1, p * length / Attack) * Math.Min(1, (1 - p) * length / Release);
        return reeds
            .Low(p => 200 + Brightness * (.5 + .5 * force) * Breath(p))
            .Low(Brightness * 1.6)
            .Shape(p => Breath(p) * Math.Sqrt(Breath(p)) * force / Reeds);
    }
}
