using static Content.Sound.Synth.Curves;
using static Content.Sound.Synth.Waves;

namespace Content.Sound.Synth;

/// <summary>The instruments and noises of the toy shop. Every sound and every tune is played on these.</summary>
public static class Toybox
{
    // Instruments

    /// <summary>Rosewood bars, hollowed below so that their second tone lies two octaves up.</summary>
    public static readonly Struck Marimba = new(.55, .00028, new(1, 1, 1), new(3.98, .55, .3), new(9.6, .35, .1), new(2.7, .15, .04));

    /// <summary>Steel tongues on a box, plucked with the thumb.</summary>
    public static readonly Struck Kalimba = new(1.1, .0002, new(1, 1, 1), new(2.01, .16, .5), new(6.27, .3, .12), new(.5, .1, .05));

    /// <summary>A little bell with a felt clapper.</summary>
    public static readonly Struck Bell = new(1.2, .0004, new(1, 1, 1), new(2.76, .3, .45), new(5.4, .1, .2), new(1.003, .4, .9));

    /// <summary>A hollow wooden block.</summary>
    public static readonly Struck Block = new(.09, .0003, new(1, 1, 1), new(1.51, .5, .7), new(2.62, .35, .5), new(4.1, .12, .3));

    /// <summary>A small four-string guitar with nylon strings.</summary>
    public static readonly Plucked Ukulele = new(1.1, .22, .42);

    /// <summary>A round bass one feels more than hears, with enough overtones for small loudspeakers.</summary>
    public static readonly Struck Bass = new(.45, .003, new(1, 1, 1), new(2, .42, .8), new(3, .2, .55), new(4, .07, .4));

    public static readonly Blown Horn = new(.03, .09, 1700, 5, 2);
    public static readonly Blown Pad = new(.4, .6, 800, 6, 3);

    // Noises

    /// <summary>A bubble that opens.</summary>
    public static Tape Pop(Note note, double seconds = .08) =>
        Sine(p => note.Hz * (1 + Math.Min(1, p * seconds / .04)), seconds).Shape(p => Math.Exp(-4 * p) * (1 - p));

    /// <summary>Air that comes and goes, its colour moving through the given frequencies.</summary>
    public static Tape Whoosh(double seconds, params double[] hz) =>
        Noise(seconds, seed: (int)hz[0]).Band(Glide(hz), 1.4).Shape(Arc);

    /// <summary>A heavy thing on a wooden floor.</summary>
    public static Tape Thud() => Drop(140, 50, .2) + Noise(.05).Low(400).Shape(Fade);

    /// <summary>A falling tone, as of a skin that was hit.</summary>
    public static Tape Drop(double from, double to, double seconds) => Sine(Glide(from, to), seconds).Shape(Fade);

    /// <summary>Rubber that is pressed: a rough tone that jumps up and slips back.</summary>
    public static Tape Squeak(double seconds, params double[] hz) =>
        (Sine(Glide(hz), seconds) + Saw(Glide(hz), seconds) * .5).Low(3200).Shape(Arc.Times(Wobble(seconds * 55, .35)));

    public static Tape Coin() => Bell.Lasting(.35).Play("E6 A6", .06);

    /// <summary>Small bells falling like sparks, softer and softer.</summary>
    public static Tape Glitter(int bells = 12, double every = .04, int up = 0, double fading = .8)
    {
        Note[] scale = ["C6", "D6", "E6", "G6", "A6"];
        var dice = new Random(bells);
        var sparks = Tape.Silence;
        for (int i = 0, last = -1; i < bells; i++)
        {
            // Never the same bell twice: that would sound like an alarm.
            last = (last + dice.Next(1, scale.Length)) % scale.Length;
            sparks += Bell.Lasting(.5).Sound(scale[last] + up, 0, .7 * (1 - fading * i / bells)).At(i * every);
        }
        return sparks;
    }

    /// <summary>Bubbles opening one after the other, each a little softer.</summary>
    public static Tape Bubbles(string notes, double every)
    {
        var names = notes.Split(' ');
        return Repeat(names.Length, every, i => Pop(names[i]).Db(-i));
    }

    /// <summary>Dry leaves that the wind pushes along.</summary>
    public static Tape Leaves(double seconds)
    {
        var dice = new Random(9);
        return Repeat((int)(seconds * 45), 1 / 45.0, i =>
            Noise(.02, i + 1).Band(2500 + 2000 * dice.NextDouble(), 2).Shape(Fade).At(.02 * dice.NextDouble()) * dice.NextDouble());
    }

    public static Tape Repeat(int times, double every, Func<int, Tape> sound)
    {
        var all = Tape.Silence;
        for (int i = 0; i < times; i++) all += sound(i).At(i * every);
        return all;
    }

    // Drums

    public static Tape Kick() => (Drop(130, 45, .18) + Noise(.01).Low(900).Shape(Fade) * .3).High(25);
    public static Tape Snap() => Noise(.09).Band(1800, 1.2).Shape(Fade) * 2;

    /// <summary>A wire brush drawn over the skin.</summary>
    public static Tape Brush(double seconds = .16) =>
        Noise(seconds, 3).Band(2600, .7).Shape(p => Math.Pow(Math.Sin(Math.PI * Math.Sqrt(p)), 2));

    /// <summary>Seeds in a little gourd: they fly, then land.</summary>
    public static Tape Shaker() =>
        Noise(.07, 5).Band(7000, .9).Shape(p => p < .3 ? p * p * 4 : Math.Exp(-6 * (p - .3)));

    public static Tape Clap()
    {
        var hands = Tape.Silence;
        for (int i = 0; i < 4; i++) hands += Noise(i < 3 ? .02 : .12, 7 + i).Band(1300, 1.6).Shape(Fade).At(.011 * i);
        return hands * 1.5;
    }

    /// <summary>A bar with more or less damping.</summary>
    public static Struck Lasting(this Struck bar, double seconds) => bar with { Ring = seconds };
}
