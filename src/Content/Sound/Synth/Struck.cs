using System.Runtime.CompilerServices;
using Content.Modelling;

namespace Content.Sound.Synth;

/// <summary>
/// A bar, tine or block hit by a mallet. It bends in several ways at once; each way is a tone of its own that dies away.
/// `Ring` is how long a C5 sounds, `Touch` how long the mallet stays on the bar: a soft head stays longer and wakes fewer high tones.
/// </summary>
public sealed record Struck(double Ring, double Touch, params Struck.Bend[] Bends) : Instrument
{
    /// <summary>One way of bending: its pitch and its ringing time as parts of those of the note.</summary>
    public readonly record struct Bend(double Pitch, double Strength, double Ring);

    /// <summary>Nothing sounds above this: high partials are what tires the ear.</summary>
    const double Highest = 9000;

    public override Tape Sound(Note note, double seconds, double force)
    {
        // Short bars ring shorter.
        double ring = Ring * Math.Pow(523 / note.Hz, .6);
        var mallet = Mallet(Touch * (1.5 - .7 * force));
        var sound = new float[Tape.Count(ring) + mallet.Length];
        foreach (var bend in Bends)
        {
            if (note.Hz * bend.Pitch < Highest) Bow(sound, mallet, note.Hz * bend.Pitch, ring * bend.Ring, bend.Strength * force);
        }
        return new(sound);
    }

    /// <summary>The push of the mallet: it comes and goes without a corner, and all of it together is 1.</summary>
    static double[] Mallet(double seconds)
    {
        var push = new double[Tape.Count(seconds) + 2];
        for (int i = 0; i < push.Length; i++) push[i] = (1 - Math.Cos(2 * Math.PI * (i + .5) / push.Length)) / push.Length;
        return push;
    }

    /// <summary>Adds one tone as a resonator does it: two multiplications a sample, no sine.</summary>
    [MethodImpl(Speed.Hot)]
    static void Bow(float[] sound, double[] push, double hz, double ring, double strength)
    {
        double turn = 2 * Math.PI * hz / Tape.Rate, loss = Math.Pow(10, -3 / (ring * Tape.Rate));
        double feed = 2 * loss * Math.Cos(turn), back = loss * loss, drive = Math.Sin(turn) * strength;
        double now = 0, before = 0;
        int end = Math.Min(sound.Length, Tape.Count(ring * 1.2) + push.Length);
        for (int i = 0; i < end; i++)
        {
            double next = feed * now - back * before + (i < push.Length ? push[i] * drive : 0);
            (before, now) = (now, next);
            sound[i] += (float)next;
        }
    }
}
