using System.Numerics;

namespace Content.Tests.Sound;

/// <summary>What can be read from a wave.</summary>
public static class Measure
{
    /// <summary>The power in `size` / 2 equal bands from 0 to half the sample rate; `size` is a power of two.</summary>
    public static double[] Spectrum(ReadOnlySpan<float> samples, int size)
    {
        var wave = new Complex[size];
        int length = Math.Min(size, samples.Length);
        for (int i = 0; i < length; i++) wave[i] = samples[i] * (1 - Math.Cos(2 * Math.PI * (i + .5) / length));
        Transform(wave);
        return Array.ConvertAll(wave[..(size / 2)], c => (c.Real * c.Real + c.Imaginary * c.Imaginary) / size);
    }

    /// <summary>The strongest tone as a place on the keyboard, between the keys if need be.</summary>
    public static double Key(float[] wave, int rate = 44100)
    {
        const int size = 65536;
        var powers = Spectrum(wave, size);
        int top = Array.IndexOf(powers, powers.Max());
        double left = Math.Log(powers[top - 1]), middle = Math.Log(powers[top]), right = Math.Log(powers[top + 1]);
        double hz = (top + (left - right) / 2 / (left - 2 * middle + right)) * rate / size;
        return 69 + 12 * Math.Log2(hz / 440);
    }

    /// <summary>The sharpest bend between two places; places before 0 are those at the end.</summary>
    public static double Bend(float[] wave, int from, int to)
    {
        float At(int i) => wave[(i + wave.Length) % wave.Length];
        return Enumerable.Range(from, to - from).Max(i => Math.Abs(At(i) - 2 * At(i - 1) + At(i - 2)));
    }

    /// <summary>The fast Fourier transform: pairs first, then fours, then eights.</summary>
    static void Transform(Complex[] wave)
    {
        int bits = BitOperations.Log2((uint)wave.Length);
        for (uint i = 0, mirrored = 0; i < wave.Length; i++, mirrored = Mirror(i, bits))
            if (i < mirrored) (wave[i], wave[mirrored]) = (wave[mirrored], wave[i]);

        for (int half = 1; half < wave.Length; half *= 2)
        {
            var step = Complex.FromPolarCoordinates(1, -Math.PI / half);
            var turn = Complex.One;
            for (int i = 0; i < half; i++, turn *= step)
            {
                for (int at = i; at < wave.Length; at += 2 * half)
                {
                    var turned = wave[at + half] * turn;
                    (wave[at], wave[at + half]) = (wave[at] + turned, wave[at] - turned);
                }
            }
        }
    }

    static uint Mirror(uint index, int bits)
    {
        uint mirrored = 0;
        for (int i = 0; i < bits; i++) mirrored = mirrored << 1 | (index >> i & 1);
        return mirrored;
    }
}
