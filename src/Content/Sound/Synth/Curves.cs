namespace Content.Sound.Synth;

/// <summary>The few curves all sounds are made of.</summary>
public static class Curves
{
    /// <summary>Dies away like anything that was struck: 60 dB over the length, after an attack too short to hear.</summary>
    public static readonly Curve Fade = p => Math.Exp(-6.9 * p);

    /// <summary>Comes and goes, like a passing breath.</summary>
    public static readonly Curve Arc = p => Math.Sin(Math.PI * p);

    /// <summary>Grows nearly to the end and closes softly.</summary>
    public static readonly Curve Swell = p => p * p * Math.Min(1, (1 - p) * 8);

    /// <summary>From one frequency to the next and the next, each step taking equally long, evenly for the ear.</summary>
    public static Curve Glide(params double[] hz) => p =>
    {
        double place = Math.Clamp(p, 0, 1) * (hz.Length - 1);
        int from = Math.Min((int)place, hz.Length - 2);
        return hz[from] * Math.Pow(hz[from + 1] / hz[from], place - from);
    };

    /// <summary>Swings around 1 by `depth`, `times` times over the length.</summary>
    public static Curve Wobble(double times, double depth) => p => 1 + depth * Math.Sin(2 * Math.PI * times * p);

    public static Curve Times(this Curve a, Curve b) => p => a(p) * b(p);
}
