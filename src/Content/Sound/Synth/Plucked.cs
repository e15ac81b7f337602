using System.Runtime.CompilerServices;
using Content.Modelling;

namespace Content.Sound.Synth;

/// <summary>
/// A string over a wooden body: a wave that runs round and round and loses a little each time.
/// `Ring` is how long a C5 sounds, `Place` where along the string the finger picks, `Dullness` 0 … 1 how soft the string is.
/// </summary>
public sealed record Plucked(double Ring, double Place, double Dullness) : Instrument
{
    [MethodImpl(Speed.Hot)]
    public override Tape Sound(Note note, double seconds, double force)
    {
        double ring = Ring * Math.Pow(523 / note.Hz, .5), period = Tape.Rate / note.Hz;

        // The blend below delays the wave by `blur` samples, the all-pass by the last part of a sample: together they tune the string.
        double blur = Dullness / 2;
        int length = (int)(period - blur - .3);
        double rest = period - blur - length, allPass = (1 - rest) / (1 + rest);
        double keep = Math.Pow(10, -3 / (ring * note.Hz));

        var wave = Picked(length, softness: (1.4 - force) * Dullness * period / 28);
        var sound = new float[Tape.Count(ring)];
        double last = 0, passIn = 0, passOut = 0;
        for (int i = 0, at = 0; i < sound.Length; i++, at = at + 1 == length ? 0 : at + 1)
        {
            double now = wave[at], blended = keep * ((1 - blur) * now + blur * last);
            last = now;
            passOut = allPass * (blended - passOut) + passIn;
            passIn = blended;
            wave[at] = passOut;
            sound[i] = (float)(now * force);
        }
        var strings = new Tape(sound).Cut(ring, fadeIn: .001, fadeOut: ring / 8);
        return (strings + strings.Band(330, 1.5) * .7) * .5;
    }

    /// <summary>A string let go with a corner at the finger: it pushes the bridge one way, then shorter and harder the other way.</summary>
    double[] Picked(int length, double softness)
    {
        var wave = new double[length];
        int finger = Math.Max(1, (int)(Place * length));
        for (int i = 0; i < length; i++) wave[i] = i < finger ? 1 - (double)finger / length : -(double)finger / length;

        // A finger is no needle: round the corners, twice around so that the loop has no seam.
        double follow = 1 / (1 + softness), smooth = 0;
        for (int pass = 0; pass < 2; pass++)
        {
            for (int i = 0; i < 2 * length; i++)
            {
                smooth += follow * (wave[i % length] - smooth);
                if (i >= length) wave[i % length] = smooth;
            }
        }
        return wave;
    }
}
