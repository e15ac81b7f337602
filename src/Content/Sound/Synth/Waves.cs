using static System.Math;

namespace Content.Sound.Synth;

/// <summary>The plain sources that no toy makes: tones that glide, and noise.</summary>
public static class Waves
{
    public static Tape Sine(Curve hz, double seconds) => Turn(hz, seconds, (turn, _) => Sin(2 * PI * turn));

    public static Tape Triangle(Curve hz, double seconds) => Turn(hz, seconds, (turn, _) => 1 - 4 * Abs((turn + .25) % 1 - .5));

    /// <summary>A saw whose jump is rounded off, so that high notes stay clean.</summary>
    public static Tape Saw(Curve hz, double seconds) => Turn(hz, seconds, (turn, step) => 2 * turn - 1 - Rounding(turn, step));

    public static Tape Noise(double seconds, int seed = 1)
    {
        uint state = (uint)seed * 2654435761 | 1;
        return Tape.Record(seconds, _ =>
        {
            state ^= state << 13;
            state ^= state >> 17;
            state ^= state << 5;
            return state / 2147483648.0 - 1;
        });
    }

    /// <summary>`wave` gets how far the present turn has gone, 0 … 1, and how much of a turn one sample is.</summary>
    static Tape Turn(Curve hz, double seconds, Func<double, double, double> wave)
    {
        double turn = 0, step = 0;
        int sample = 0;
        return Tape.Record(seconds, p =>
        {
            if (sample++ % Tape.Step == 0) step = hz(p) / Tape.Rate;
            double now = turn;
            turn += step;
            if (turn >= 1) turn--;
            return wave(now, step);
        });
    }

    static double Rounding(double turn, double step)
    {
        if (turn < step) return 2 * (turn / step) - turn / step * (turn / step) - 1;
        double left = (turn - 1) / step;
        return left > -1 ? left * left + 2 * left + 1 : 0;
    }
}
