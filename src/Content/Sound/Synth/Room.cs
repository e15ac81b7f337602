using System.Runtime.CompilerServices;
using Content.Modelling;

namespace Content.Sound.Synth;

/// <summary>A small bright room with wooden walls. It answers at once and is quiet again after 0.4 seconds.</summary>
public sealed class Room
{
    /// <summary>How long the room is still heard after the last sound.</summary>
    public const double Tail = .4;

    /// <summary>Ways between the walls in samples, without common divisors so that no tone of its own builds up.</summary>
    static readonly int[] ways = [887, 1153, 1427, 1801];

    readonly float[][] walls = Array.ConvertAll(ways, way => new float[way]);
    readonly double[] keep = Array.ConvertAll(ways, way => Math.Pow(10, -3 * way / (Tail * Tape.Rate)));
    readonly double[] dull = new double[ways.Length];
    readonly int[] at = new int[ways.Length];
    readonly float[] near = new float[149], far = new float[391];
    int nearAt, farAt;

    /// <summary>What comes back from the left and the right wall for one more sample.</summary>
    [MethodImpl(Speed.Hot)]
    public (double Left, double Right) Answer(double sample)
    {
        double scattered = Scatter(far, ref farAt, Scatter(near, ref nearAt, sample));
        Span<double> back = stackalloc double[ways.Length];
        double sum = 0;
        for (int i = 0; i < back.Length; i++) sum += back[i] = walls[i][at[i]];
        for (int i = 0; i < back.Length; i++)
        {
            // Each wall sends what it got to all others, and wood swallows the high tones first.
            dull[i] += .55 * ((back[i] - sum / 2) * keep[i] - dull[i]);
            walls[i][at[i]] = (float)(scattered + dull[i]);
            if (++at[i] == ways[i]) at[i] = 0;
        }
        return (back[0] + back[2], back[1] + back[3]);
    }

    /// <summary>The tape as heard in the room, which makes it longer by the tail.</summary>
    public static Tape Around(Tape tape, double wet)
    {
        var room = new Room();
        var heard = new float[tape.Samples.Length + Tape.Count(Tail)];
        for (int i = 0; i < heard.Length; i++)
        {
            double dry = i < tape.Samples.Length ? tape.Samples[i] : 0;
            heard[i] = (float)(dry + wet * room.Answer(dry).Left);
        }
        return new(heard);
    }

    /// <summary>Smears a click into many without changing its colour.</summary>
    [MethodImpl(Speed.Hot)]
    static double Scatter(float[] line, ref int place, double sample)
    {
        double late = line[place], kept = sample + .6 * late;
        line[place] = (float)kept;
        if (++place == line.Length) place = 0;
        return late - .6 * kept;
    }
}
