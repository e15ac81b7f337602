namespace Content.Sound.Synth;

/// <summary>One note of the piano, counted as on a keyboard: middle C, "C4", is key 60.</summary>
public readonly record struct Note(int Key)
{
    public double Hz => 440 * Math.Pow(2, (Key - 69) / 12.0);

    public static Note operator +(Note note, int halfTones) => new(note.Key + halfTones);

    /// <summary>"C5", "F#4", "Ab5".</summary>
    public static implicit operator Note(string name)
    {
        int inOctave = PitchClass(name.AsSpan(0, name.Length - 1));
        int octave = name[^1] - '0';
        if (octave is < 0 or > 9) throw new FormatException($"'{name}' is no note.");
        return new(12 * (octave + 1) + inOctave);
    }

    /// <summary>Half-tones above C of a name without octave.</summary>
    public static int PitchClass(ReadOnlySpan<char> name)
    {
        int white = name.IsEmpty ? -1 : "C D EF G A B".IndexOf(name[0]);
        return name switch
        {
            _ when white < 0 => throw new FormatException($"'{name}' is no note."),
            [_] => white,
            [_, '#'] => white + 1,
            [_, 'b'] => white - 1,
            _ => throw new FormatException($"'{name}' is no note."),
        };
    }
}
