/*
 * Draws a sound clip as a labelled picture of 440 × 230 pixels at the canvas's origin. Draw reads
 * the first channel and goes through the clip column by column, drawing the wave's range and
 * calling DrawFrequencies for the spectrum around the same moment. Frequency and Height are
 * inverses on one logarithmic scale, so the guide lines fit the colours.
 */
using Content.Tests.Sound;
using SkiaSharp;

namespace SoundSheet;

/// <summary>Draws a clip: above its wave, below its frequencies over time, with lines at 100, 1000 and 6000 Hz.</summary>
static class Portrait
{
    public const int Wide = 440, High = 230;
    const int Columns = Wide - 10, Wave = 70, Top = 20, Colours = High - Wave - Top;
    const double Lowest = 50, Highest = 16000;

    public static void Draw(SKCanvas canvas, string name, SoundClip clip, float volume)
    {
        using var ink = new SKPaint { Color = SKColors.Black };
        using var font = new SKFont(SKTypeface.Default, 13);
        var samples = new float[clip.Samples.Length / clip.Channels];
        for (int i = 0; i < samples.Length; i++) samples[i] = clip.Samples[i * clip.Channels] / 32768f;
        // Peak against full scale, with the volume included: a full wave at volume .5 reads -6.0
        // dB. The clip needs at least one sample, or Max throws.
        double seconds = (double)samples.Length / clip.Rate, peak = 20 * Math.Log10(samples.Max(Math.Abs) * volume);
        canvas.DrawText(FormattableString.Invariant($"{name}  {seconds:0.00} s  {peak:0.0} dB"), 4, 14, SKTextAlign.Left, font, ink);

        for (int x = 0; x < Columns; x++)
        {
            // Multiplied as long, since 430 times about five million samples would overflow an
            // int.
            int from = (int)((long)samples.Length * x / Columns), to = (int)((long)samples.Length * (x + 1) / Columns);
            // Takes at least one sample, as a clip shorter than 430 samples has columns where from
            // equals to.
            var piece = samples[from..Math.Max(to, from + 1)];
            // DrawFrequencies leaves its last colour in the shared paint.
            ink.Color = SKColors.Black;
            canvas.DrawLine(x, Top + Wave / 2 * (1 - piece.Max()), x, Top + Wave / 2 * (1 - piece.Min()) + 1, ink);
            DrawFrequencies(canvas, samples, clip.Rate, from, x, ink);
        }
        ink.Color = SKColors.White.WithAlpha(120);
        foreach (double hz in (double[])[100, 1000, 6000]) canvas.DrawLine(0, Height(hz), Columns, Height(hz), ink);
    }

    static void DrawFrequencies(SKCanvas canvas, float[] samples, int rate, int middle, int x, SKPaint ink)
    {
        // Short clips get the shorter window, which blurs time less but has coarser bands. At the
        // clip's ends fewer than size samples remain.
        int size = samples.Length < 8000 ? 1024 : 4096, from = Math.Max(0, middle - size / 2);
        var powers = Measure.Spectrum(samples.AsSpan(from..Math.Min(samples.Length, from + size)), size);
        for (int y = 0; y < Colours; y++)
        {
            // Low rows are narrower than a band, so at least one is taken.
            int band = (int)(Frequency(y) * size / rate), next = Math.Max(band + 1, (int)(Frequency(y + 1) * size / rate));
            // A power of 1 gives level 50, and 1e-5 or less gives 0, which is black; the tiny
            // addend keeps silence from reaching the logarithm of zero.
            float level = (float)Math.Clamp(10 * Math.Log10(powers[band..next].Max() + 1e-9) + 50, 0, 60);
            ink.Color = SKColor.FromHsl(260 - 4 * level, 90, level);
            canvas.DrawPoint(x, High - 1 - y, ink);
        }
    }

    /// <summary>
    /// Equal steps up multiply the frequency equally: row 0 is 50 Hz, row 70 about 894 Hz, row 140
    /// would be 16000 Hz.
    /// </summary>
    static double Frequency(int height) => Lowest * Math.Pow(Highest / Lowest, (double)height / Colours);

    static float Height(double hz) => (float)(High - Colours * Math.Log(hz / Lowest) / Math.Log(Highest / Lowest));
}
