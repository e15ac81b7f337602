/*
 * Builds the widgets of the victory popup and the clips for its pack of levels. Build makes the
 * component first and fills its fields while the tree is put together, so they are null until it
 * has run; the other half of the class then writes texts, pictures and visibility into them. The
 * pack's clips find their targets by the names Toys and Tick, which Pack gives to its pictures.
 */
using Content.Icons;
using Content.Interface;
using Dunnick.InGame.UI;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>
/// What a won battle shows: its stars, the time that was left or the gold that was found, the wins in a row, and how far the pack of levels has come.
/// </summary>
sealed partial class PopupBattleClear : PopupBase
{
    const float Wide = 800, High = 236, Hop = .5f;

    readonly StarSky sky = new(At.Centre(1000, 460, y: 466));
    readonly StreakCard goWinningStreak = new(At.Group(Wide, High));
    public readonly UICustomSlider sliderPack = new() { tweenDuration = .5f };
    /// <summary>
    /// The trigger Clear leads to the clip Complete, so the names differ here. Advance fires both
    /// triggers by these strings.
    /// </summary>
    public readonly Animator animPack = new(new AnimatorController(Still, Progress, Complete).On(nameof(Progress), nameof(Progress)).On("Clear", nameof(Complete)));
    public Label txtTime = null!;
    Widget panel = null!, goRabbit = null!, goPack = null!;
    Drawn imgResult = null!, imgPack = null!;
    Label txtPack = null!;

    public static Widget Build()
    {
        var clear = new PopupBattleClear { closeByEscapeType = ePopupEscapeType.BLOCK_ESCAPE, animType = eAnimType.Fade };
        // Each event of the star animation ends in a haptic click.
        clear.sky.Events.OnEvent.Add(clear.OnStarAnimationEvent);
        var result = new Counter("Icon_Clock", out clear.txtTime, At.Centre(470, 96, x: 24, y: 12));
        // Kept so that a bonus battle can put gold in place of the clock.
        clear.imgResult = result.Symbol;
        return new Popup("PopupBattleClear", shine: new Shine(At.Centre(2000, 2000, y: 466)))
        {
            // The order of the parts within Results matters: UpdateView goes through them as they
            // are added here and lets each appear a step after the one before.
            clear, clear.sky,
            new Ribbon(Tone.Green, At.Centre(1000, 212, y: 796), "Clear_Title".Localize()),
            (clear.panel = new Widget(At.Centre(Wide, 0, y: -215), "Results")
            {
                new Column(64) { FitsHeight = true },
                new Widget(At.Group(Wide, 96), "Result") { result },
                (clear.goRabbit = new Widget(At.Group(Wide, 290), "Rabbit") { new Drawn(Emblems.Joyful, At.Centre(480, 480)) }), clear.goWinningStreak,
                (clear.goPack = clear.Pack()),
            }),
            new ToyButton(Tone.Green, At.Centre(620, 190, y: -782), new UCButton(clear.OnClickContinue), "Common_Continue".Localize()),
        };
    }

    /// <summary>
    /// animPack sits on this card itself, so its tracks reach the two named pictures directly below
    /// it.
    /// </summary>
    Widget Pack() => new Spotlit(Tone.Blue, At.Group(Wide, High), x: -250)
    {
        animPack,
        (imgPack = new Drawn("UI_Pack_Misc", At.Left(310, 310, -6, 34)) { Name = "Toys" }),
        new Words(out txtPack, Kit.Title.On(Tone.Blue).At(48), At.TopLeft(430, 66, 332, 42), TextAlign.Left),
        new Gauge(Tone.Green, At.BottomLeft(410, 62, 332, 50)) { sliderPack },
        new Drawn(Cells.Ticked, At.Right(110, 110, -20, -50)) { Name = "Tick" },
    };

    /// <summary>
    /// The state of rest: it hides the tick, which only Complete brings out. A property makes new
    /// clips for each popup, as do the two below.
    /// </summary>
    static Clip Still => new("Still", 0) { Track.Scale("Tick", (0, 0)), Track.Scale("Toys", (0, 1)) };

    /// <summary>The toys hop for joy.</summary>
    static Clip Progress => new(nameof(Progress), Hop)
    {
        Track.Scale("Toys", (0, 1), (Hop * .2f, .94f), (Hop * .5f, 1.08f), (Hop * .8f, .97f), (Hop, 1)),
    };

    /// <summary>They swell, and the tick lands on the gauge.</summary>
    static Clip Complete => new(nameof(Complete), 2 * Hop)
    {
        Track.Scale("Toys", (0, 1), (Hop * .3f, .9f), (Hop * .8f, 1.25f), (2 * Hop, 1.12f)),
        Track.Scale("Tick", (0, 0), (Hop * .4f, 2), (Hop * .8f, .9f), (Hop, 1)),
    };
}
