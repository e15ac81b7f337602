using Content.Sound.Synth;
using static Content.Sound.Synth.Toybox;

namespace Content.Sound.Music;

/// <summary>The music of the game. All of it is in C, and the tune of the lobby turns up everywhere again.</summary>
static class Songbook
{
    public static Song[] All => [Lobby(), Stage(), Clear(), Bonus()];

    static readonly Drum
        softKick = new(Kick), snapping = new(Snap), shaking = new(() => Shaker()), brushing = new(() => Brush()), clapping = new(Clap);

    /// <summary>A sunny morning: somebody opens the shop and hums. Form A A B A.</summary>
    static Song Lobby()
    {
        const string Home = "C | Am | F | G | C | Em | F G | C";
        const string Away = "F | G | Em | Am | F | Fm | C | G";
        const string Tune = """
            E5 G5 E5:.5 D5:.5 C5 | E5:1.5 D5:.5 C5:2 | A4 C5 F5 E5 | D5:3 - |
            E5 G5 E5:.5 D5:.5 C5 | G5:1.5 E5:.5 B4:2 | A4 C5 B4 D5 | C5:3 -
            """;

        var song = new Song("bgm_lobby", 92, 32) { Swing = .05, Lift = 2.5 }; // often it is all there is to hear
        song.Add(Ukulele, 0, -.15)
            .Tune(0, Tune)
            .Tune(8, Tune)
            .Tune(24, """
                E5:.5 F5:.5 G5 E5:.5 D5:.5 C5 | E5:1.5 D5:.5 C5 A4 | A4:.5 B4:.5 C5 F5 E5 | D5:1.5 E5:.5 D5 - |
                E5 G5 C6:.5 B5:.5 G5          | G5:1.5 E5:.5 B4:2  | A4 C5 B4 D5          | C5:3 -
                """);

        // Tongues on a box answer where the tune breathes, take it over in the middle part and join in at the end.
        song.Add(Kalimba, -3, .25)
            .Tune(8, """
                -:4 | -:3 E5:.5 A5:.5 | -:4 | -:2 G5:.5 B5:.5 D6:.5 B5:.5 |
                -:4 | -:3 G5:.5 B5:.5 | -:4 | -:2 E5:.5 G5:.5 C6
                """, .5)
            .Tune(16, """
                C5 F5 A5:1.5 G5:.5 | B4 D5 G5:1.5 F5:.5 | B4 E5 G5:1.5 E5:.5   | A4 C5 E5:2 |
                A4 C5 F5:1.5 G5:.5 | Ab5:1.5 G5:.5 F5 C5 | E5:1.5 G5:.5 E5 C5 | D5:2 -:.5 G4:.5 B4:.5 D5:.5
                """, .75)
            .Tune(24, """
                C5:.5 D5:.5 E5 C5:.5 B4:.5 G4 | C5:1.5 B4:.5 A4 E4 | F4:.5 G4:.5 A4 C5 C5 | B4:1.5 C5:.5 B4 - |
                C5 E5 E5:.5 D5:.5 E5          | B4:1.5 G4:.5 G4:2  | F4 A4 G4 B4          | E4 G4:.5 C5:.5 E5 -
                """, .5);

        song.Add(Marimba, -7, .1)
            .Pattern(0, Home, "1.3.4.3.", "G3")
            .Pattern(8, Home, "13243423", "G3")
            .Pattern(16, Away, "1.2.3.2.", "G3", .5)
            .Pattern(24, Home, "13243423", "G3");
        song.Add(Ukulele, -9, -.35).Hold(16, Away, "E4", .4);
        song.Add(Pad, -14).Hold(0, $"{Home} | {Home} | {Away} | {Home}", "E4");
        song.Add(Bass, -6)
            .Roots(0, $"{Home} | {Home}", "1...3...", "E2")
            .Roots(16, Away, "1.....3.", "E2")
            .Roots(24, Home, "1...3.4.", "E2");
        song.Add(shaking, -12, .4).Rhythm(0, 16, "x.o.x.oo").Rhythm(24, 8, "x.o.x.oo");
        song.Add(brushing, -12, -.3).Rhythm(8, 8, "..x...x.").Rhythm(16, 8, "....x...").Rhythm(24, 8, "..x...xo");
        song.Add(Bell, -13, .5)
            .Tune(15, "-:2 G5:.5 C6:.5 E6")
            .Tune(23, "D6:2 -:2")
            .Tune(31, "-:2 E6:.5 D6:.5 C6");
        return song;
    }

    /// <summary>Busy hands at the workbench, light and never pressing. The tune rests every second phrase. Form A A B A C.</summary>
    static Song Stage()
    {
        const string Work = "C | C | F | G | Am | F | Dm | G";
        const string Lift = "F | C | F | C | Dm | Am | G | G";
        const string Question = """
            E5:.5 G5:.5 -:.5 E5:.5 C5 -             | D5:.5 E5:.5 -:.5 G5:.5 -:2      |
            A4:1.5 C5:2.5                           | B4:1.5 D5:2.5
            """;
        const string Answer = """
            C5:.5 E5:.5 -:.5 A5:.5 G5 E5            | F5:.5 E5:.5 -:.5 C5:.5 A4 -     |
            D5:.5 F5:.5 -:.5 A5:.5 G5:.5 F5:.5 D5   | G4:.5 B4:.5 D5:.5 G5:1.5 -
            """;

        var song = new Song("bgm_ingame_normal", 110, 40) { Swing = .07, Phrases = 5 };
        song.Add(Marimba, -3, -.2)
            .Pattern(0, Work, "1.32.3.4", "G3")
            .Pattern(8, Work, "1.3.2.3.", "G3", .5)
            .Pattern(16, Lift, "14.32.43", "A3")
            .Pattern(24, Work, "1.32.3.4", "G3", .5)
            .Pattern(32, "C | C | F | G", "..2...3.", "G3", .5) // without it a laptop is silent for nine seconds
            .Pattern(36, "Am | F | Dm | G", "1.32.343", "G3");
        song.Add(Kalimba, 0, .2)
            .Tune(4, Answer, .45) // nobody waits for the tune: its end comes first, softly
            .Tune(8, $"{Question} | {Answer}", .6);
        song.Add(Ukulele, 0, .2).Tune(24, $"{Question} | {Answer}", .6);
        song.Add(Bell, -12, .45)
            .Tune(24, "-:4 | -:2 C6:.5 D6:.5 E6 | -:4 | -:4 | -:4 | -:2 -:.5 A5:.5 C6 | -:4 | -:3 D6")
            .Tune(16, "-:3 C6 | -:4 | -:3 A5 | -:4 | -:4 | -:4 | -:2 D6 B5 | G5:2 -:2");
        song.Add(Bass with { Ring = .28 }, -5).Roots(0, $"{Work} | {Work} | {Lift} | {Work} | {Work}", "1..1..3.", "E2");
        song.Add(softKick, -9).Rhythm(0, 40, "x...o...");
        song.Add(brushing, -10, -.3).Rhythm(0, 32, "..x...x.").Rhythm(32, 8, "..x..ox.");
        song.Add(Block, -16, .5).Rhythm(0, 8, ".......x").Rhythm(16, 8, "...x...x").Rhythm(32, 8, "x..x..x.");
        song.Add(shaking, -12, .35).Rhythm(8, 32, "oxoxoxox");
        return song;
    }

    /// <summary>Everybody claps. It begins with the tune of the lobby, twice as fast.</summary>
    static Song Clear()
    {
        const string Chords = "C | F | G | C | Am | F | G | C";

        var song = new Song("bgm_clear", 120, 8);
        song.Add(Ukulele, 0, -.15)
            .Tune(0, """
                E5:.5 G5:.5 E5:.25 D5:.25 C5:.5 E5:.5 G5:.5 C6 | A5:.75 G5:.25 F5:.5 A5:.5 C6:2      |
                B5:.75 A5:.25 G5:.5 B5:.5 D6:2                 | C6:.5 G5:.5 E5:.5 G5:.5 C6:2        |
                E5:.5 A5:.5 E5:.25 D5:.25 C5:.5 E5:.5 A5:.5 C6 | A5:.5 C6:.5 A5:.5 F5:.5 A5:2        |
                G5:.5 A5:.5 B5:.5 D6:.5 B5 G5                  | C6 G5:.5 E5:.5 C5 -
                """, .75);
        song.Add(Ukulele, -4, .2)
            .Tune(0, """
                C5:.5 E5:.5 C5:.25 B4:.25 G4:.5 C5:.5 E5:.5 G5 | F5:.75 E5:.25 C5:.5 F5:.5 A5:2      |
                G5:.75 F5:.25 D5:.5 G5:.5 B5:2                 | G5:.5 E5:.5 C5:.5 E5:.5 G5:2        |
                C5:.5 E5:.5 C5:.25 B4:.25 A4:.5 C5:.5 E5:.5 A5 | F5:.5 A5:.5 F5:.5 C5:.5 F5:2        |
                D5:.5 F5:.5 G5:.5 B5:.5 G5 D5                  | G5 E5:.5 C5:.5 G4 -
                """, .6);
        song.Add(Bell, -9, .4)
            .Tune(0, "-:4 | -:2 F6:.5 C6:.5 A5 | -:2 D6:.5 B5:.5 G5 | -:2 E6:.5 C6:.5 G5 | -:4 | -:2 C6:.5 A5:.5 F5 | -:3 D6 | C6:2 -:2");
        song.Add(Marimba, -7).Pattern(0, Chords, "1324324313243243", "G3");
        song.Add(Bass, -6).Roots(0, Chords, "1.1.3.1.", "E2");
        song.Add(softKick, -8).Rhythm(0, 8, "x...x.x.");
        song.Add(clapping, -11, .1).Rhythm(0, 8, "..x...x.");
        song.Add(shaking, -12, -.4).Rhythm(0, 8, "xoxoxoxo");
        return song;
    }

    /// <summary>A race for treasure.</summary>
    static Song Bonus()
    {
        const string Chords = "C | C | F | F | G | G | C | G";
        const string Chase = """
            G4:.5 C5:.5 E5:.5 G5:1.5 - | E5:.5 G5:.5 E5:.5 C5:1.5 - | A4:.5 C5:.5 F5:.5 A5:1.5 - | G5:.5 F5:.5 C5:.5 A4:1.5 - |
            B4:.5 D5:.5 G5:.5 B5:1.5 - | A5:.5 G5:.5 D5:.5 B4:1.5 - | C5:.5 E5:.5 G5:.5 C6:1.5 - | B5:.5 A5:.5 G5:.5 D5:1.5 -
            """;

        var song = new Song("bgm_ingame_bonus", 140, 16);
        song.Add(Marimba, -2, -.2)
            .Pattern(0, Chords, "1323432313234543", "G3")
            .Pattern(8, Chords, "1434243414342434", "G3");
        song.Add(Horn, -3, .1).Tune(0, Chase, .6);
        song.Add(Ukulele, -1, .1).Tune(8, Chase, .8);
        song.Add(Kalimba, -6, .3).Tune(8, Chase, .6, up: 12);
        song.Add(new Drum(Coin), -14, .45).Rhythm(0, 16, "..x...x...x...x.");
        song.Add(Bass with { Ring = .3 }, -5).Roots(0, $"{Chords} | {Chords}", "1.14.1.3", "E2");
        song.Add(softKick, -6).Rhythm(0, 16, "x.....x.x.......");
        song.Add(snapping, -10, -.1).Rhythm(0, 16, "....x..o....x..o");
        song.Add(shaking, -12, -.4).Rhythm(0, 16, "xoooxoooxoooxooo");
        return song;
    }
}
