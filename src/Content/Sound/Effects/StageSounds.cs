using Content.Sound.Synth;
using static Content.Sound.Moments;
using static Content.Sound.Synth.Curves;
using static Content.Sound.Synth.Toybox;
using static Content.Sound.Synth.Waves;

namespace Content.Sound.Effects;

/// <summary>The heap, the rack, the boosters and the end of a stage.</summary>
static class StageSounds
{
    public static readonly SoundEffect[] All =
    [
        // Heard ten thousand times: three takes each, so that no two neighbours are the same.
        new("sfx_ingame_prop_click", .08, -13, () => Pop("E4"), () => Pop("D4"), () => Pop("G4")) { Voices = 8, Vary = .03 },
        new("sfx_ingame_prop_click_soft", .12, -13, () =>
            Drop(420, 210, .11) + Noise(.05).Band(900).Shape(Fade) * .5) { Voices = 8, Vary = .04 },
        new("sfx_ingame_prop_click_squeaky", .14, -15, () => Squeak(.13, 700, 1150, 950)) { Voices = 8, Vary = .04 },
        new("sfx_ingame_prop_move", .06, -18, Tock("C5"), Tock("D5"), Tock("A4")) { Voices = 8, Vary = .03 },
        new("sfx_ingame_mission_count_decrease", .15, -16, () => Marimba.Lasting(.2).Play("E5 G5", .05)) { Voices = 8, Vary = .03 },
        new("sfx_ingame_mission_complete", .5, -12, () => Bell.Lasting(.7).Play("G5 C6", .11)),
        new("sfx_ingame_ticket_click", .1, -12, () => Noise(.09).Band(Glide(3000, 5000)).Shape(Fade)),
        new("sfx_ingame_ticket_get", .4, -12, () => Bell.Lasting(.6).Play("A5")),

        new("sfx_ingame_item_use", .4, -12, () => Whoosh(.38, 300, 2400).Shape(Swell) * 2 + Ukulele.Play("C5 G5", .05).At(.03)),
        new("sfx_ingame_item_fan", DeviceFires + 2, -12, () =>
            (Noise(2).Band(500, .8).Shape(Arc.Times(Wobble(6, .35))) + Leaves(1.7).Db(-9).At(.15)).At(DeviceFires)),
        new("sfx_ingame_item_spring", DeviceFires + .45, -12, () =>
            (Triangle(Glide(330, 880).Times(p => 1 + .12 * (1 - p) * Math.Sin(2 * Math.PI * 7 * p)), .4)
                .Shape(p => Math.Exp(-2.5 * p) * (1 - p))).At(DeviceFires)),
        new("sfx_ingame_item_gun", DeviceFires + .95, -12, () => (Drop(2400, 900, .12) * .5 + Glitter(up: 12).At(.08)).At(DeviceFires)),
        new("sfx_ingame_item_vacuum", 1.7, -12, () =>
            (Noise(1.65).Band(Glide(300, 1400)) + Saw(_ => 90, 1.65).Low(400) * .08).Shape(Arc)
            + Repeat(3, NextVacuumed, i => Pop(new Note[] { "C4", "D4", "E4" }[i]) * .8).At(DeviceFires + VacuumSwallows)),
        new("sfx_ingame_prebooster_start", .8, -12, () => Ukulele.Play("C5 E5 G5 C6", .06) + Glitter().Db(-8).At(.2)),
        new("sfx_ingame_item_timer", 1, -12, () =>
            Marimba.Lasting(.12).Run(string.Join(' ', Enumerable.Repeat("G5", 16)), .6, .7) + Bell.Lasting(.6).Play("C6").At(.65)),
        new("sfx_ingame_item_rocket_1", 1.2, -17, () =>
            Noise(1.15).Band(Glide(1500, 4000)).Shape(Arc) + Sine(Glide(500, 1400), 1.15).Shape(Arc) * .15) { Voices = 8, Vary = .03 },
        new("sfx_ingame_item_rocket_2", .8, -14, () =>
            Thud() + Noise(.3).Low(3000).Shape(Fade) * .7 + Glitter(5, .07).At(.1)) { Voices = 8, Vary = .03 },
        new("sfx_ingame_continue", 2.5, -12, () =>
            Repeat(5, .49, i => Brush(.42).Band(i % 2 == 0 ? 2000 : 3000, .8))),

        new("sfx_stage_failure", .9, -12, () =>
            Horn.Play("G4 E4", .22, .14, .4) + (Horn with { Sink = 1 }).Play("C4", seconds: .3, force: .4).At(.44)) { MusicShare = .2 },
        new("sfx_ingame_clear", 1.5, -12, () =>
            Fanfare(Ukulele) + Fanfare(Horn).Db(-5) + Glitter(16, .05).Db(-8).At(.5)) { MusicShare = .35 },
        new("sfx_ingame_clear_star_1", 1.2, -12, () => Stars("C5")) { MusicShare = .5 },
        new("sfx_ingame_clear_star_2", 1.55, -12, () => Stars("C5", "E5")) { MusicShare = .5 },
        new("sfx_ingame_clear_star_3", 2.1, -12, () =>
            Stars("C5", "E5", "G5") + Glitter().Db(-6).At(FirstStarLands + 2 * NextStarLands)) { MusicShare = .5 },

        .. MergeScale.Notes.Select((note, i) => new SoundEffect(MergeScale.Id(i), .45, -13, () =>
            Marimba.Play(note) + Kalimba.Play(note).Db(-4))),
    ];

    /// <summary>Each rushes in and rings with its octave as it lands.</summary>
    static Tape Stars(params string[] notes) => Repeat(notes.Length, NextStarLands, i =>
        Whoosh(.3, 500, 2000).Db(-12).At(FirstStarLands - .3)
        + (Bell.Play(notes[i]) + Bell.Play(notes[i].Replace('5', '6')).Db(-8)).At(FirstStarLands));

    static Func<Tape> Tock(string note) => () => Marimba.Lasting(.09).Play(note) + Block.Play(note) * .25;

    /// <summary>In step with the music that begins with it: one beat, two eighths before the next, and there it stays.</summary>
    static Tape Fanfare(Instrument player) =>
        player.Play("C5", seconds: .1) + player.Play("C5 C5", .125, .06).At(.25) + player.Play("G5", seconds: .7).At(.5);
}
