using Content.Sound.Synth;

namespace Content.Sound.Music;

/// <summary>A chord by its usual name: "C", "Am", "Fm", "G7", "Fmaj7", "Gsus4".</summary>
readonly record struct Chord(int Root, int[] Steps)
{
    public static Chord Parse(string name)
    {
        int letters = name.Length > 1 && name[1] is '#' or 'b' ? 2 : 1;
        return new(Note.PitchClass(name.AsSpan(0, letters)), name[letters..] switch
        {
            "" => [0, 4, 7],
            "m" => [0, 3, 7],
            "7" => [0, 4, 7, 10],
            "m7" => [0, 3, 7, 10],
            "maj7" => [0, 4, 7, 11],
            "6" => [0, 4, 7, 9],
            "sus4" => [0, 5, 7],
            _ => throw new FormatException($"'{name}' is no chord."),
        });
    }

    /// <summary>
    /// The notes of the chord upwards from `low`, whichever of them comes first. Chords that follow one another from the same `low`
    /// therefore move by small steps, as a hand on a keyboard would.
    /// </summary>
    public Note Tone(int index, Note low)
    {
        for (int key = low.Key; ; key++)
            if (Steps.Contains((key - Root + 120) % 12) && index-- == 0) return new(key);
    }

    /// <summary>A note of the chord, counted from its lowest root at or above `low`.</summary>
    public Note OverRoot(int index, Note low) => Tone(index, new(low.Key + (Root - low.Key + 120) % 12));
}
