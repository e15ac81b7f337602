using Content.Icons;
using Content.Interface;
using Engine;

/// <summary>A popup to copy: this file is what it looks like, the one beside it what it does.</summary>
public sealed partial class PopupSample : PopupBase
{
    public Label txtCount = null!;
    public ToyButton btnMore = null!, btnNext = null!;

    /// <summary>A real popup says above this which kind it is: <c>[PopupTemplate(ePopupType.REVIEW)]</c>.</summary>
    public static Widget Build(out PopupSample sample)
    {
        sample = new();
        return new Popup("PopupSample")
        {
            sample,
            new Window(Tone.Violet, "Toys", new UCButton(sample.Hide), gap: 30)
            {
                new Hero(Emblems.Stars, 360),
                new Words(out sample.txtCount, Kit.Title.At(110), At.Group(600, 140)),
                new Widget(At.Group(816, 156), "Buttons")
                {
                    new Row(26),
                    (sample.btnMore = new ToyButton(Tone.Blue, At.Group(390, 148), new UCButton { isKeepClick = true }, "More")),
                    (sample.btnNext = new ToyButton(Tone.Green, At.Group(390, 148), new UCButton(), "Next")),
                },
            },
        };
    }
}
