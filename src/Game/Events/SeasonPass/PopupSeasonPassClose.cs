using Content.Icons;
using Content.Interface;
using Engine;

/// <summary>The season is over; what it still pays follows.</summary>
public sealed class PopupSeasonPassClose : PopupBase
{
    Words news = null!;

    [PopupTemplate(ePopupType.SEASON_PASS_CLOSE)]
    public static Widget Build(out PopupSeasonPassClose close) => new Popup("PopupSeasonPassClose")
    {
        (close = new()),
        new Window(Tone.Violet, "Pass_Title".Localize(), new UCButton(close.Hide), gap: 34)
        {
            new Spotlit(Tone.Violet, At.Group(820, 430))
            {
                new Drawn("Item_Box1", At.Centre(240, 240, -240, -50)), new Drawn("Item_Box2", At.Centre(240, 240, 240, -50)),
                new Drawn(Emblems.Chest, At.Centre(380, 380, y: -4)),
            },
            (close.news = new("Pass_Close".Localize(), Kit.Body.At(46), At.Group(780, 140), wraps: true)),
            new ToyButton(Tone.Green, At.Group(600, Kit.LargeButtonHeight), new UCButton(close.Hide), "Common_Continue".Localize()),
        },
    };

    /// <param name="pays">Something follows that was not claimed yet.</param>
    public void SetData(bool pays) => news.Label.Text = (pays ? "Pass_Close" : "Pass_CloseEmpty").Localize();
}
