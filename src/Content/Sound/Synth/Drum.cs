namespace Content.Sound.Synth;

/// <summary>Something that always sounds the same, whatever note stands in the score.</summary>
public sealed record Drum(Func<Tape> Stroke) : Instrument
{
    readonly Lazy<Tape> stroke = new(Stroke);

    public override Tape Sound(Note note, double seconds, double force) => stroke.Value * force;
}
