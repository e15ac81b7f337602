using Content.Interface;
using Engine;

/// <summary>The kart race: a plus while there is one to join, the player's place while it runs, then a trophy or a flag.</summary>
public sealed partial class UIHudRace : UIHudBase
{
    public Widget goButton = null!, goStart = null!, goProgress = null!, goClaim = null!, goFinish = null!, goRedDot = null!, goRank = null!;
    public Label txtTime = null!, txtRank = null!;
    public HudReward goReward = null!;

    public static Widget Build(At place, out UIHudRace race)
    {
        race = new();
        var button = new EventButton("Button", Tone.Green, "Race_Cart", At.Fill());
        button.Get<Button>()!.Clicked.Add(race.OnClick);
        button.Add(race.goStart = new PlusMark(Corner));
        button.Add(race.goProgress = new Drawn("Icon_Clock", Corner));
        button.Add(race.goClaim = new Drawn("Icon_Trophy", Corner));
        button.Add(race.goFinish = new Drawn("Icon_Flag", Corner));
        button.Add(race.goRank = new Badge(Tone.Violet, out race.txtRank, At.Right(54, 50, -10, -18)));
        button.Add(race.goRedDot = EventButton.Mark(out _));
        button.Add(button.Foot(out race.txtTime));
        button.Add(HudReward.Build("Race_Cart", out race.goReward));
        race.goButton = button.With(EventButton.Taught(eTutorialType.RACE));
        return new Widget(place, "Race") { race, button };
    }

    static At Corner => At.TopLeft(64, 64, -10, -8);
}
