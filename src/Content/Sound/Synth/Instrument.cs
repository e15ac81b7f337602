namespace Content.Sound.Synth;

/// <summary>Anything that plays notes.</summary>
public abstract record Instrument
{
    /// <summary>
    /// One note. `seconds` is how long the player holds it; what is struck or plucked rings on by itself.
    /// `force` is 0 … 1: harder is louder and, as with real toys, brighter.
    /// </summary>
    public abstract Tape Sound(Note note, double seconds, double force);

    /// <summary>Notes one after the other, or as a chord when `every` is 0.</summary>
    public Tape Play(string notes, double every = 0, double seconds = .3, double force = .7) =>
        Play(notes, i => i * every, seconds, force);

    /// <summary>All notes within a time: faster and faster when `pace` is below 1, slower and slower above.</summary>
    public Tape Run(string notes, double within, double pace, double force = .7)
    {
        double steps = notes.Count(c => c == ' ');
        return Play(notes, i => within * Math.Pow(i / steps, pace), .3, force);
    }

    Tape Play(string notes, Func<int, double> when, double seconds, double force) =>
        notes.Split(' ').Select((note, i) => Sound(note, seconds, force).At(when(i))).Aggregate((a, b) => a + b);
}
