using System.Runtime.CompilerServices;
using Content.Modelling;

namespace Content.Sound.Synth;

/// <summary>A strip of mono sound. It can be shifted, shaped and coloured; `+` lays one over the other.</summary>
public sealed class Tape(float[] samples)
{
    /// <summary>Samples a second, of everything in this folder.</summary>
    public const int Rate = 44100;

    /// <summary>Frequencies that move are worked out anew after so many samples. A second has a whole number of these steps.</summary>
    public const int Step = 20;

    public float[] Samples => samples;

    public static readonly Tape Silence = new([]);

    public static int Count(double seconds) => (int)Math.Round(seconds * Rate);

    /// <summary>A tape whose every sample is worked out from the progress 0 … 1.</summary>
    [MethodImpl(Speed.Hot)]
    public static Tape Record(double seconds, Func<double, double> sample)
    {
        var made = new float[Count(seconds)];
        for (int i = 0; i < made.Length; i++) made[i] = (float)sample((double)i / made.Length);
        return new(made);
    }

    public static Tape operator +(Tape a, Tape b)
    {
        var (longer, shorter) = a.Samples.Length >= b.Samples.Length ? (a, b) : (b, a);
        var sum = (float[])longer.Samples.Clone();
        for (int i = 0; i < shorter.Samples.Length; i++) sum[i] += shorter.Samples[i];
        return new(sum);
    }

    public static Tape operator *(Tape tape, double gain) => new(Array.ConvertAll(tape.Samples, s => (float)(s * gain)));

    public Tape Db(double level) => this * Decibel.Gain(level);

    /// <summary>The tape, starting later.</summary>
    public Tape At(double seconds) => new([.. new float[Count(seconds)], .. samples]);

    /// <summary>Lays the tape over a loop; what goes beyond its end rings on at its beginning.</summary>
    [MethodImpl(Speed.Hot)]
    public void AddTo(float[] loop, int at = 0)
    {
        for (int done = 0; done < samples.Length;)
        {
            int to = (at + done) % loop.Length, count = Math.Min(samples.Length - done, loop.Length - to);
            for (int i = 0; i < count; i++) loop[to + i] += samples[done + i];
            done += count;
        }
    }

    [MethodImpl(Speed.Hot)]
    public Tape Shape(Curve volume)
    {
        var shaped = new float[samples.Length];
        for (int i = 0; i < shaped.Length; i++) shaped[i] = (float)(samples[i] * volume((double)i / shaped.Length));
        return new(shaped);
    }

    /// <summary>Cut or filled with silence to a length, with a short fade at both ends so that nothing clicks.</summary>
    public Tape Cut(double seconds, double fadeIn = .002, double fadeOut = .005)
    {
        var cut = new float[Count(seconds)];
        Array.Copy(samples, cut, Math.Min(cut.Length, samples.Length));
        int rise = Count(fadeIn), fall = Count(fadeOut);
        for (int i = 0; i < rise; i++) cut[i] *= (float)i / rise;
        for (int i = 0; i < fall; i++) cut[^(i + 1)] *= (float)i / fall;
        return new(cut);
    }

    public Tape Low(double hz) => Low(_ => hz);
    public Tape Low(Curve hz) => Filter(hz, .7, (_, _, low) => low);
    public Tape High(double hz) => Filter(_ => hz, .7, (high, _, _) => high);
    public Tape Band(double hz, double sharpness = 1) => Band(_ => hz, sharpness);
    public Tape Band(Curve hz, double sharpness = 1) => Filter(hz, sharpness, (_, band, _) => band / sharpness);

    /// <summary>A state variable filter: its frequency may move with every sample and it never rings up.</summary>
    [MethodImpl(Speed.Hot)]
    Tape Filter(Curve hz, double sharpness, Func<double, double, double, double> mix)
    {
        var made = new float[samples.Length];
        double store1 = 0, store2 = 0, damping = 1 / sharpness, g = 0, scale = 0;
        for (int i = 0; i < made.Length; i++)
        {
            if (i % Step == 0)
            {
                g = Math.Tan(Math.PI * Math.Min(hz((double)i / made.Length), Rate * .45) / Rate);
                scale = 1 / (1 + g * (g + damping));
            }
            double high = (samples[i] - (g + damping) * store1 - store2) * scale;
            double band = g * high + store1, low = g * band + store2;
            (store1, store2) = (g * high + band, g * band + low);
            made[i] = (float)mix(high, band, low);
        }
        return new(made);
    }
}
