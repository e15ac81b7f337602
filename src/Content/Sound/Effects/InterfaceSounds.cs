using Content.Sound.Synth;
using static Content.Sound.Synth.Curves;
using static Content.Sound.Synth.Toybox;
using static Content.Sound.Synth.Waves;

namespace Content.Sound.Effects;

/// <summary>Buttons, popups, gold and the helper who explains things.</summary>
static class InterfaceSounds
{
    public static readonly SoundEffect[] All =
    [
        new("sfx_click", .05, -16, () => Marimba.Lasting(.08).Play("G5") + Block.Play("G4") * .3) { Voices = 8, Vary = .03 },
        new("sfx_popup", .18, -15, () => Pop("C4", .16) + Whoosh(.17, 400, 1600) * .6),
        new("sfx_close", .14, -17, () => Sine(Glide(392, 262), .13).Shape(Fade) + Whoosh(.13, 1600, 400) * .6),
        new("sfx_select_booster", .25, -12, () => Marimba.Play("C5 G5", .08)),
        new("sfx_coin_use", .45, -14, () => Coin() + Coin().Db(-4).At(.09) + Coin().Db(-8).At(.18)),
        new("sfx_rewards", 1, -12, () => Ukulele.Play("C5 E5 G5 C6", .07) + Glitter().Db(-6).At(.28)),
        new("sfx_introduce", .6, -12, () => Ukulele.Play("C5 E5 G5") + Ukulele.Play("E5 A5 C6").At(.15)),
        new("sfx_show_tutorial", .3, -14, () => Bell.Lasting(.4).Play("E5 A5", .12)) { Voices = 1 },
        new("sfx_dialogue_popup", .3, -12, () => Pop("E4") + Ukulele.Play("E5").Db(-3)),
        new("sfx_dialogue_text", .02, -26, () => Marimba.Lasting(.03).Play("A5")) { Voices = 2, Vary = .03 },
    ];
}
