using Content.Sound.Synth;
using static Content.Sound.Synth.Curves;
using static Content.Sound.Synth.Toybox;
using static Content.Sound.Synth.Waves;

namespace Content.Sound.Effects;

/// <summary>The hole battle: everything that is swallowed, and the abilities that hum until they end.</summary>
static class HoleSounds
{
    /// <summary>Of the battle's music, in seconds.</summary>
    const double Beat = 60 / 140.0;

    public static readonly SoundEffect[] All =
    [
        new("sfx_hole_eat", .12, -16, Gulp) { Voices = 6, Vary = .1 },
        // Up to fifteen in a row: no two neighbours are the same.
        new("sfx_hole_eat_mission", .3, -12, Ringing("E5"), Ringing("G5"), Ringing("D5"), Ringing("A5")),
        new("sfx_hole_eat_event", .3, -12, () => Gulp() + Coin().At(.03)),
        new("sfx_hole_eat_item", .4, -12, () => Gulp() + Whoosh(.36, 400, 2000)),
        new("sfx_hole_level_up", .5, -12, () => Ukulele.Play("C5 E5 G5", .08) + Sine(Glide(80, 160), .4).Shape(Arc) * .12),
        new("sfx_bomb_explosion", 1.2, -12, () => Drop(140, 40, 1.1) + Noise(1.1).Low(Glide(2500, 300)).Shape(Fade) * 2.5),
        new("sfx_tnt_explosion", .7, -12, () => Noise(.05).Low(4500).Shape(Fade) + Noise(.5, 2).Low(1500).Shape(Fade)),
        new("sfx_fever_start", .8, -12, () => Horn.Play("C5 E5 G5", seconds: .4) + Glitter().Db(-4).At(.1)),
        new("sfx_star_card_to_ui", .5, -12, () => Bell.Lasting(.7).Play("E5 G5", .09)),
        new("sfx_star_to_hole", .5, -12, () => Bell.Lasting(.7).Play("G5 C6", .09)),
        new("sfx_time_boost", .5, -12, () =>
            Marimba.Lasting(.1).Run("G5 G5 G5 G5 G5 G5 G5 G5", .22, .7) + Bell.Lasting(.4).Play("C6").At(.25)),
        new("sfx_winning_streak_throw", .4, -12, () => Whoosh(.39, 500, 1800)),
        new("sfx_alert", .35, -16, () => Beep(880) + Beep(659).At(.15)), // once a second through the last ten
        new("sfx_stage_clear", 1.2, -12, () => Horn.Play("C5 E5 G5", .12, .07) + Horn.Play("C6", seconds: .6).At(.36)),
        // Left open: the window that follows answers with "G4 E4 C4".
        new("sfx_stage_fail", 1, -12, () => Horn.Play("C5 A4", .2, .12) + Horn.Play("G4", seconds: .4).At(.4)),
        new("sfx_unlock_pack", .8, -12, () => (Block.Play("C4") + Marimba.Play("C4")) + Bell.Lasting(.9).Play("C6 G6").At(.1)),

        // One bar and a quarter of the battle's music, so that the shimmer stays in time with it.
        new("sfx_fever_loop", 5 * Beat, -18, () =>
            Repeat(5, Beat, _ => Marimba.Lasting(.15).Play("C6 G5 E6 G5", Beat / 4) + Shaker() * .3)) { Loop = true },
        new("sfx_item_mini_loop", 2, -20, () =>
            Sine(p => 700 + 200 * Math.Sin(2 * Math.PI * 18 * p), 2).Shape(Wobble(18, .4))) { Loop = true },
        new("sfx_item_navi_loop", 2, -18, () =>
            Repeat(2, 1, _ => Repeat(3, .22, i => Bell.Lasting(.5).Play("A5").Db(-9 * i)))) { Loop = true },
        new("sfx_item_speed_loop", 2, -18, () =>
            Noise(2.5).Band(900).Shape(Wobble(2.5, .3)).Shape(p => Math.Sqrt(Math.Min(1, 5 * Math.Min(p, 1 - p))))) { Loop = true },
        new("sfx_item_time_tick", 2, -16, () => Marimba.Lasting(.15).Play("G5 C5 G5 C5", .5)) { Loop = true },
        new("sfx_star_move", 2, -20, () => Glitter(50, fading: 0)) { Loop = true },
    ];

    static Func<Tape> Ringing(string note) => () => Gulp() + Bell.Lasting(.4).Play(note).At(.03);

    static Tape Gulp() => Drop(460, 170, .11);

    static Tape Beep(double hz) => Triangle(_ => hz, .14).Low(2500).Shape(p => Math.Min(1, 12 * p) * (1 - p));
}
