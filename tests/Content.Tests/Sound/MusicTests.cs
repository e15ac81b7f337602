using Content.Sound.Music;
using Content.Sound.Synth;

namespace Content.Tests.Sound;

public class MusicTests
{
    [Fact]
    public void Instruments_are_in_tune()
    {
        Instrument[] instruments = [Toybox.Marimba, Toybox.Kalimba, Toybox.Bell, Toybox.Ukulele, Toybox.Bass, Toybox.Horn];
        foreach (var instrument in instruments)
            foreach (string name in (string[])["C4", "E4", "A4", "D5", "G5", "C6"])
            {
                double key = Measure.Key(instrument.Play(name, seconds: .5).Samples);
                Assert.True(Math.Abs(key - ((Note)name).Key) < .08, $"{instrument} plays {name} as {key}");
            }
    }

    [Fact]
    public void A_song_goes_round_with_everything_that_still_rings()
    {
        var song = new Song("round", 120, 2);
        song.Add(Toybox.Kalimba, 0).Tune(1, "-:3 -:.75 C5:.25");
        var wave = song.Play().Left;
        Assert.InRange(Loudness.Peak(wave.AsSpan(0, 4410)) - Loudness.Peak(wave.AsSpan(wave.Length - 4410)), -6, 3);
        Assert.True(Measure.Bend(wave, 0, 2) <= Measure.Bend(wave, 2, wave.Length));
        Assert.True(Loudness.Peak(wave.AsSpan(wave.Length / 2, 4410)) < Loudness.Peak(wave) - 40);
    }

    [Theory]
    [InlineData("C5:3")]
    [InlineData("C5:4 | D5:2 E5:2.5")]
    [InlineData("H5:4")]
    public void Misprints_in_a_tune_are_refused(string notes) =>
        Assert.Throws<FormatException>(() => new Song("misprint", 120, 2).Add(Toybox.Kalimba, 0).Tune(0, notes));
}
