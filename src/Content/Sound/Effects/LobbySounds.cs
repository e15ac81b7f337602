using Content.Sound.Synth;
using static Content.Sound.Synth.Curves;
using static Content.Sound.Synth.Toybox;
using static Content.Sound.Synth.Waves;

namespace Content.Sound.Effects;

/// <summary>Rewards, passes and races around the lobby.</summary>
static class LobbySounds
{
    public static readonly SoundEffect[] All =
    [
        new("sfx_stage_clear_gold_start", .5, -14, () => Bubbles("E5 C5 G5 D5 A5 E5 C5 G5", .04)),
        new("sfx_stage_clear_gold_end", .15, -18, () => Bell.Lasting(.2).Play("E6")) { Voices = 8, Vary = .03 },
        new("sfx_cart_touch", .35, -12, () => Squeak(.1, 900, 1300) + Marimba.Lasting(.12).Run("C5 C5 C5 C5", .17, .8).At(.1)),
        new("sfx_popup_unlock", 1.2, -12, () =>
            Pad.Play("C4 E4 G4", seconds: .6).Db(-4) + Ukulele.Play("G4 C5 E5 G5", .1) + Glitter().Db(-6).At(.4)),
        new("sfx_seasonpass_reward", .8, -12, () => Bell.Lasting(.7).Play("C5 D5 E5 G5 A5", .09)),
        // A padlock bursts, the list glides up, and the next padlock snaps shut.
        new("sfx_seasonpass_seq", 3.2, -12, () =>
            Ukulele.Run("C4 D4 E4 G4 A4 C5 D5 E5 G5 A5", .95, .75)
            + Bell.Play("C5 G5 C6").At(1) + Glitter().Db(-6).At(1.05)
            + Whoosh(.9, 500, 1800, 700).Db(-4).At(1.5)
            + (Block.Play("C5") + Marimba.Play("C4 G4")).At(2.8)),
        new("sfx_get_special_prop", 1.4, -15, () => Whoosh(1.2, 500, 3000, 800) + Glitter(16, .05).Db(-3).At(.25)),
        new("sfx_popup_attendance", .7, -12, () => Repeat(6, .1, _ => Whoosh(.09, 1200, 2400) + Block.Play("C5").Db(-14).At(.07))),
        new("sfx_popup_attendance_slot", .2, -16, () => Ukulele.Play("G5")) { Voices = 8, Vary = .03 },
        new("sfx_popup_attendance_claim", .8, -12, () =>
            Ukulele.Play("C5 G5") + Ukulele.Play("E6").Db(-3).At(.14) + Glitter(8).Db(-8).At(.2)),
        new("sfx_warehouse_count", .5, -18, () =>
            Marimba.Lasting(.1).Run("C6 C6 C6 C6 C6 A5 A5 A5 A5 A5 G5 G5 G5 G5", .43, 1.5)),
        new("sfx_warehouse_jump", .5, -12, () => Triangle(Glide(330, 830, 500), .48).Shape(p => Math.Exp(-3 * p) * (1 - p))),
        new("sfx_warehouse_sink", .9, -15, () =>
            Sine(Glide(220, 70).Times(Wobble(7, .12)), .85).Shape(Arc)
            + Noise(.8).Low(500).Shape(Arc) * .5
            + Bubbles("A4 G4 E4 D4 C4", .12).At(.2)),
        new("sfx_warehouse_congratulations", 2.5, -12, () =>
            Horn.Play("C4 E4 G4", seconds: .08)
            + Horn.Play("C4 E4 G4", seconds: .08).At(.2)
            + Horn.Play("C4 E4 G4", seconds: .4).At(.4)
            + Horn.Play("C5 E5 G5", seconds: 1.1).At(.95)
            + Repeat(16, .055, i => Snap().Db(i - 24)).At(.05)
            + Glitter(20, .05).Db(-6).At(1.1)),
        new("sfx_popup_race", .6, -12, () => (Horn with { Sink = .5 }).Play("G4 C5", seconds: .45)),
        new("sfx_obj_clear", .4, -12, () => Bell.Lasting(.6).Play("G5 C6", .09)),
        new("sfx_winning_streak_box_spawn", .5, -12, () =>
            Repeat(3, .15, i => (Thud() * .6 + Block.Play("G4") + Marimba.Lasting(.1).Play("C4") * .6).Db(-7 * i))),
        new("sfx_winning_streak_box_open", .9, -12, () =>
            Squeak(.2, 180, 280).Low(900) + Pop("C4").At(.2) + Glitter().Db(-3).At(.26)),
        new("sfx_fly_bunny", .8, -12, () => Thud() * .4 + Noise(.75).Low(Glide(900, 2500)).Shape(Swell)),
        new("sfx_fall_bunny", 1.6, -17, () =>
            Sine(Glide(1400, 300).Times(Wobble(9, .02)), 1.48).Shape(p => .5 * Math.Min(1, (1 - p) * 20)) + Thud().At(1.46)),
    ];
}
