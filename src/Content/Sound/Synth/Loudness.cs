using System.Runtime.CompilerServices;
using Content.Modelling;
using static System.Math;

namespace Content.Sound.Synth;

/// <summary>How loud the ear finds a sound, in dB: low tones count less, high ones a little more.</summary>
public static class Loudness
{
    /// <summary>The ear adds up what it hears within about this time.</summary>
    const double Memory = .05;

    /// <summary>The loudest moment.</summary>
    public static double Peak(ReadOnlySpan<float> samples) => Decibel.Level(Sqrt(Moments(samples).Max()));

    /// <summary>The whole, without its pauses.</summary>
    public static double Average(ReadOnlySpan<float> samples)
    {
        var moments = Moments(samples);
        double loud = moments.Max() / 100;
        return Decibel.Level(Sqrt(moments.Where(m => m > loud).Average()));
    }

    /// <summary>The weighted power, tenfold overlapping.</summary>
    [MethodImpl(Speed.Hot)]
    static double[] Moments(ReadOnlySpan<float> samples)
    {
        int step = Tape.Count(Memory / 10);
        var steps = new double[samples.Length / step + 10];
        var head = new Weighting(1682, .707, top: 1.585, middle: 1.259, bottom: 1);
        var body = new Weighting(38, .5, top: 1, middle: 0, bottom: 0);
        for (int i = 0; i < samples.Length; i++)
        {
            double heard = body.Next(head.Next(samples[i]));
            steps[i / step] += heard * heard;
        }
        var moments = new double[steps.Length];
        double sum = 0;
        for (int i = 0; i < steps.Length; i++)
        {
            sum += steps[i] - (i >= 10 ? steps[i - 10] : 0);
            moments[i] = Max(sum, 0) / (step * 10);
        }
        return moments;
    }

    /// <summary>The two filters of the usual loudness measure: the head lifts the treble, the ear hardly hears deep bass.</summary>
    struct Weighting
    {
        readonly double b0, b1, b2, a1, a2;
        double s1, s2;

        public Weighting(double hz, double sharpness, double top, double middle, double bottom)
        {
            double k = Tan(PI * hz / Tape.Rate), slope = k / sharpness, all = 1 + slope + k * k;
            b0 = (top + middle * slope + bottom * k * k) / all;
            b1 = 2 * (bottom * k * k - top) / all;
            b2 = (top - middle * slope + bottom * k * k) / all;
            a1 = 2 * (k * k - 1) / all;
            a2 = (1 - slope + k * k) / all;
        }

        public double Next(double x)
        {
            double y = b0 * x + s1;
            s1 = b1 * x - a1 * y + s2;
            s2 = b2 * x - a2 * y;
            return y;
        }
    }
}
