using Content.Sound;
using Content.Tests.Sound;
using SkiaSharp;

namespace SoundSheet;

/// <summary>Draws a clip: above its wave, below its frequencies over time, from 50 Hz at the bottom to 16 kHz at the top.</summary>
static class Portrait
{
    public const int Wide = 440, High = 230;
    const int Wave = 70, Colours = High - Wave - 20;
    const double Lowest = 50, Highest = 16000;

    public static void Draw(SKCanvas canvas, SoundClip clip, double peak)
    {
        using var ink = new SKPaint { Color = SKColors.Black, IsAntialias = true };
        using var font = new SKFont(SKTypeface.Default, 13);
        double seconds = (double)clip.Samples.Length / clip.Channels / clip.Rate;
        canvas.DrawText(FormattableString.Invariant($"{clip.Id}  {seconds:0.00} s  {peak:0.0} dB"), 4, 14, SKTextAlign.Left, font, ink);

        var samples = new float[clip.Samples.Length / clip.Channels];
        for (int i = 0; i < samples.Length; i++) samples[i] = clip.Samples[i * clip.Channels] / 32768f;
        for (int x = 0; x < Wide - 10; x++)
        {
            var piece = samples.AsSpan((int)((long)samples.Length * x / (Wide - 10))..(int)((long)samples.Length * (x + 1) / (Wide - 10)));
            float low = 0, high = 0;
            foreach (float s in piece) (low, high) = (Math.Min(low, s), Math.Max(high, s));
            canvas.DrawLine(x, 20 + Wave / 2 * (1 - high), x, 20 + Wave / 2 * (1 - low) + 1, ink);
            Colour(canvas, samples, x, ink);
        }
        ink.Color = SKColors.White.WithAlpha(120);
        foreach (double hz in (double[])[100, 1000, 6000]) canvas.DrawLine(0, Height(hz), Wide - 10, Height(hz), ink);
    }

    static void Colour(SKCanvas canvas, float[] samples, int x, SKPaint ink)
    {
        int size = samples.Length < 8000 ? 1024 : 4096;
        int from = Math.Max(0, (int)((long)samples.Length * x / (Wide - 10)) - size / 2);
        var powers = Spectrum.Of(samples.AsSpan(from..Math.Min(samples.Length, from + size)), size);
        for (int y = 0; y < Colours; y++)
        {
            double hz = Lowest * Math.Pow(Highest / Lowest, (double)y / Colours), next = Lowest * Math.Pow(Highest / Lowest, (y + 1.0) / Colours);
            int band = (int)(hz * size / 44100), end = Math.Max(band + 1, (int)(next * size / 44100));
            double level = 10 * Math.Log10(powers[band..end].Max() + 1e-12);
            ink.Color = SKColor.FromHsl(260 - (float)Math.Clamp(level + 50, 0, 60) * 4, 90, (float)Math.Clamp(level + 60, 0, 60));
            canvas.DrawRect(x, Height(hz) - 1, 1, 1, ink);
        }
        ink.Color = SKColors.Black;
    }

    static float Height(double hz) => (float)(High - Colours * Math.Log(hz / Lowest) / Math.Log(Highest / Lowest));
}
