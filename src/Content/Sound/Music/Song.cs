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

    public Player Add(Instrument instrument, double level, double pan = 0)
    {
        var player = new Player(instrument, level, pan);
        players.Add(player);
        return player;
    }

    /// <summary>Left and right.</summary>
    public (float[] Left, float[] Right) Play()
    {
        float[] left = new float[Tape.Count(Seconds)], right = new float[left.Length];
        foreach (var player in players)
        {
            var part = Play(player);
            double gain = Decibel.Gain(player.Level - Loudness.Average(part)), turn = (player.Pan + 1) * Math.PI / 4;
            float lean = part.Average();
            float toLeft = (float)(gain * Math.Cos(turn)), toRight = (float)(gain * Math.Sin(turn));
            for (int i = 0; i < part.Length; i++)
            {
                left[i] += toLeft * (part[i] - lean);
                right[i] += toRight * (part[i] - lean);
            }
        }
        AddRoom(left, right);
        return (left, right);
    }

    float[] Play(Player player)
    {
        var part = new float[Tape.Count(Seconds)];
        var known = new Dictionary<(Note, double, int), Tape>();
        var dice = new Random(players.IndexOf(player));
        foreach (var note in player.Events)
        {
            // A song has few different notes; each is made once.
            int force = (int)Math.Round(8 * Math.Clamp(note.Force + .2 * (dice.NextDouble() - .5), .1, 1));
            double seconds = note.Beats * 60 / beatsAMinute;
            if (!known.TryGetValue((note.Note, seconds, force), out var tape))
                known[(note.Note, seconds, force)] = tape = player.Instrument.Sound(note.Note, seconds, force / 8.0);

            double lean = note.Beat % 1 == .5 ? Swing : 0;
            tape.AddTo(part, Tape.Count((note.Beat + lean) * 60 / beatsAMinute + Looseness * dice.NextDouble()));
        }
        return part;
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
