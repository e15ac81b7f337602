using System.Runtime.CompilerServices;
using Content.Modelling;
using Content.Sound.Synth;

namespace Content.Sound.Music;

/// <summary>
/// A piece of music that can go round for ever. What still rings at the end, the room included, is already heard at the beginning.
/// </summary>
sealed class Song(string id, double beatsAMinute, int bars)
{
    /// <summary>Nobody plays like a clock: notes come up to this many seconds early or late.</summary>
    const double Looseness = .006;

    readonly List<Player> players = [];

    public string Id => id;
    public double Seconds => bars * Player.BeatsInBar * 60 / beatsAMinute;

    /// <summary>How far the notes between the beats lean towards the next one, in beats.</summary>
    public double Swing { get; init; }

    public double Wet { get; init; } = .16;

    /// <summary>Decibels above other music.</summary>
    public double Lift { get; init; }

    /// <summary>It may begin with any of so many equally long phrases, and each time does with another one.</summary>
    public int Phrases { get; init; } = 1;

    public Player Add(Instrument instrument, double level, double pan = 0)
    {
        var player = new Player(instrument, level, pan);
        players.Add(player);
        return player;
    }

    /// <summary>Left and right.</summary>
    [MethodImpl(Speed.Hot)]
    public (float[] Left, float[] Right) Play()
    {
        float[] left = new float[Tape.Count(Seconds)], right = new float[left.Length], part = new float[left.Length];
        foreach (var player in players)
        {
            Play(player, part);
            double gain = Decibel.Gain(player.Level - Loudness.Average(part)), turn = (player.Pan + 1) * Math.PI / 4;
            float toLeft = (float)(gain * Math.Cos(turn)), toRight = (float)(gain * Math.Sin(turn));
            for (int i = 0; i < part.Length; i++)
            {
                left[i] += toLeft * part[i];
                right[i] += toRight * part[i];
            }
        }
        AddRoom(left, right);
        Centre(left);
        Centre(right);
        return (left, right);
    }

    /// <summary>Drums push more than they pull. Unnoticed, that would hold the loudspeaker to one side.</summary>
    static void Centre(float[] wave)
    {
        float lean = wave.Average();
        foreach (ref float sample in wave.AsSpan()) sample -= lean;
    }

    void Play(Player player, float[] part)
    {
        Array.Clear(part);
        var known = new Dictionary<(Note, double, int), Tape>();
        var dice = new Random(players.IndexOf(player));
        foreach (var note in player.Events)
        {
            // A song has few different notes; each is made once.
            int force = (int)Math.Round(6 * Math.Clamp(note.Force + .2 * (dice.NextDouble() - .5), .1, 1));
            double seconds = note.Beats * 60 / beatsAMinute;
            if (!known.TryGetValue((note.Note, seconds, force), out var tape))
                known[(note.Note, seconds, force)] = tape = player.Instrument.Sound(note.Note, seconds, force / 6.0);

            double lean = note.Beat % 1 == .5 ? Swing : 0;
            tape.AddTo(part, Tape.Count((note.Beat + lean) * 60 / beatsAMinute + Looseness * dice.NextDouble()));
        }
    }

    /// <summary>The room hears the end of the piece first, so that it already answers when the beginning is played.</summary>
    void AddRoom(float[] left, float[] right)
    {
        var room = new Room();
        int before = Math.Min(left.Length, Tape.Count(2 * Room.Tail));
        for (int i = left.Length - before; i < left.Length; i++) room.Answer(left[i] + right[i]);
        for (int i = 0; i < left.Length; i++)
        {
            var (fromLeft, fromRight) = room.Answer(left[i] + right[i]);
            left[i] += (float)(Wet * fromLeft);
            right[i] += (float)(Wet * fromRight);
        }
    }
}
