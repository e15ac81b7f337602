using Content.Icons;
using Content.Interface;
using Engine;

/// <summary>The jetpack climb: its ring runs to the next box, the number counts those that wait.</summary>
public sealed partial class UIHudJetpack : UIHudBase
{
    public Widget goButton = null!, goRedDot = null!, goGreenDot = null!, goClaim = null!;
    public Label txtTime = null!, txtRewardCount = null!;
    public Image imgGauge = null!;
    public HudReward goReward = null!;

    public static Widget Build(At place, out UIHudJetpack jetpack)
    {
        jetpack = new();
        var button = new EventButton("Button", Tone.Blue, Emblems.Climber("Flying"), At.Fill(), hasGauge: true, clicked: jetpack.OnClick);
        jetpack.imgGauge = button.imgGauge!;
        button.Add(jetpack.goClaim = new Drawn("Item_Box1", At.TopLeft(64, 64, -10, -8)));
        button.Add(jetpack.goRedDot = EventButton.Mark(out _));
        button.Add(jetpack.goGreenDot = new Badge(Tone.Green, out jetpack.txtRewardCount, At.TopRight(54, 52, -4, -4)));
        button.Add(button.Foot(out jetpack.txtTime));
        button.Add(HudReward.Build(Emblems.Climber("Flying"), out jetpack.goReward));
        jetpack.goButton = button.With(EventButton.Taught(eTutorialType.JETPACK));
        return new Widget(place, "Jetpack") { jetpack, button };
    }
}
