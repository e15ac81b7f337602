using System.Numerics;

namespace Content.Tests.Sound;

/// <summary>Which frequencies a piece of sound is made of.</summary>
public static class Spectrum
{
    /// <summary>The power in `size` / 2 equal bands from 0 to half the sample rate; `size` is a power of two.</summary>
    public static double[] Of(ReadOnlySpan<float> samples, int size)
    {
        var wave = new Complex[size];
        int length = Math.Min(size, samples.Length);
        for (int i = 0; i < length; i++) wave[i] = samples[i] * (1 - Math.Cos(2 * Math.PI * (i + .5) / length));
        Transform(wave);
        return Array.ConvertAll(wave[..(size / 2)], c => (c.Real * c.Real + c.Imaginary * c.Imaginary) / size);
    }

    static void Transform(Span<Complex> wave)
    {
        int half = wave.Length / 2;
        if (half == 0) return;
        var parts = new Complex[wave.Length];
        for (int i = 0; i < half; i++) (parts[i], parts[half + i]) = (wave[2 * i], wave[2 * i + 1]);
        Transform(parts.AsSpan(0, half));
        Transform(parts.AsSpan(half));
        for (int i = 0; i < half; i++)
        {
            var turned = parts[half + i] * Complex.FromPolarCoordinates(1, -Math.PI * i / half);
            (wave[i], wave[half + i]) = (parts[i] + turned, parts[i] - turned);
        }
    }
}
