namespace Content.Sound.Synth;

/// <summary>Levels as one speaks of them, and as one multiplies with them.</summary>
public static class Decibel
{
    public static double Gain(double level) => Math.Pow(10, level / 20);
    public static double Level(double gain) => 20 * Math.Log10(Math.Max(gain, 1e-9));
}
