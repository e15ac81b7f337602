using System.Globalization;
using Content.Sound.Synth;

namespace Content.Sound.Music;

/// <summary>
/// One musician of a song: an instrument, how loud it is beside the others in dB, a place on the stage, and the notes,
/// written as in a songbook.
/// </summary>
sealed class Player(Instrument instrument, double level, double pan)
{
    /// <summary>A note on the song's time line, in beats.</summary>
    public readonly record struct Event(double Beat, double Beats, Note Note, double Force);

    public const int BeatsInBar = 4;

    public Instrument Instrument => instrument;
    public double Level => level;

    /// <summary>−1 is left, 1 is right.</summary>
    public double Pan => pan;

    public List<Event> Events { get; } = [];

    /// <summary>
    /// A tune, bars parted by "|": "C5" lasts a beat, "C5:1.5" longer, "-" is a rest. A bar that does not add up is a misprint.
    /// </summary>
    public Player Tune(int bar, string notes, double force = .7, int up = 0)
    {
        double beat = bar * BeatsInBar;
        foreach (string line in notes.Split('|'))
        {
            double start = beat;
            foreach (string word in line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
            {
                var parts = word.Split(':');
                double beats = parts.Length > 1 ? double.Parse(parts[1], CultureInfo.InvariantCulture) : 1;
                if (parts[0] != "-") Add(beat, beats, (Note)parts[0] + up, force);
                beat += beats;
            }
            if (Math.Abs(beat - start - BeatsInBar) > .001) throw new FormatException($"The bar '{line}' has {beat - start} beats.");
        }
        return this;
    }

    /// <summary>
    /// Breaks chords into a pattern that fills each bar: digits are the notes of the chord from below, "." is a rest.
    /// </summary>
    public Player Pattern(int bar, string chords, string pattern, Note low, double force = .6) =>
        Pattern(bar, chords, pattern, force, (chord, digit) => chord.Tone(digit, low));

    /// <summary>Breaks chords into a pattern, counted from their roots: for the bass.</summary>
    public Player Roots(int bar, string chords, string pattern, Note low, double force = .7) =>
        Pattern(bar, chords, pattern, force, (chord, digit) => chord.OverRoot(digit, low));

    /// <summary>A rhythm without pitch that fills each bar: "x" is a stroke, "o" a soft one.</summary>
    public Player Rhythm(int bar, int bars, string pattern, double force = .7)
    {
        for (int i = 0; i < bars * pattern.Length; i++)
        {
            char stroke = pattern[i % pattern.Length];
            double step = (double)BeatsInBar / pattern.Length;
            if (stroke != '.') Add(bar * BeatsInBar + i * step, step, "C4", force * (stroke == 'o' ? .55 : 1));
        }
        return this;
    }

    /// <summary>Three notes of each chord, held until the next.</summary>
    public Player Hold(int bar, string chords, Note low, double force = .6)
    {
        foreach (var (beat, beats, chord) in Read(bar, chords))
            for (int i = 0; i < 3; i++) Add(beat, beats, chord.Tone(i, low), force);
        return this;
    }

    Player Pattern(int bar, string chords, string pattern, double force, Func<Chord, int, Note> tone)
    {
        double step = (double)BeatsInBar / pattern.Length;
        foreach (var (start, beats, chord) in Read(bar, chords))
        {
            for (double beat = start; beat < start + beats - .001; beat += step)
            {
                char digit = pattern[(int)Math.Round(beat % BeatsInBar / step) % pattern.Length];
                if (digit != '.') Add(beat, step, tone(chord, digit - '1'), force);
            }
        }
        return this;
    }

    /// <summary>Chords, bars parted by "|"; two chords in a bar share it.</summary>
    static IEnumerable<(double Beat, double Beats, Chord Chord)> Read(int bar, string chords)
    {
        foreach (string line in chords.Split('|'))
        {
            var names = line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            double beats = (double)BeatsInBar / names.Length;
            for (int i = 0; i < names.Length; i++) yield return (bar * BeatsInBar + i * beats, beats, Chord.Parse(names[i]));
            bar++;
        }
    }

    void Add(double beat, double beats, Note note, double force) => Events.Add(new(beat, beats, note, force * Accent(beat)));

    /// <summary>A hand leans on the first beat, less on the others, and passes lightly over what lies between.</summary>
    static double Accent(double beat) =>
        beat % BeatsInBar == 0 ? 1 : beat % 1 == 0 ? .88 : beat % .5 == 0 ? .74 : .64;
}
