using Content.Interface;
using Engine;

/// <summary>The race at a glance, for other popups: the way into it, or how everybody stands.</summary>
public sealed partial class ZazuzOzudBottomInfo : Component
{
    const int Lanes = 5;
    const float Gap = 14;

    public Widget goRoot = null!, goProgress = null!, goJoin = null!;
    public BunnyBottomTrack[] tracks = new BunnyBottomTrack[Lanes];

    /// <summary>The player may join from here.</summary>
    public bool isJoinable;

    /// <summary>The component watches from outside of what is built, which is hidden most of the time: add it to something that is always there.</summary>
    public static Widget Build(out ZazuzOzudBottomInfo info, bool isJoinable)
    {
        info = new() { isJoinable = isJoinable };
        info.goProgress = new Widget(At.Fill(), "Standing") { new Row(Gap) };
        for (int i = 0; i < Lanes; i++) info.goProgress.Add(BunnyBottomTrack.Build(out info.tracks[i]));
        info.goJoin = new Drawn(Panels.Card(Tone.Yellow), At.Fill())
        {
            new Drawn("Race_Cart", At.Left(190, 190, 20, 4)),
            new Words("Race_Title".Localize(), Kit.Title.On(Tone.Yellow).At(46), At.Left(290, 70, 216), TextAlign.Left),
            new ToyButton(Tone.Green, At.Right(260, 116, 24), new UCButton(info.OnClickJoin), "Race_Join".Localize()),
        };
        return info.goRoot = new Widget(At.Group(Lanes * BunnyBottomTrack.Width + (Lanes - 1) * Gap, BunnyBottomTrack.Height), "Race")
        {
            info.goProgress, info.goJoin,
        };
    }
}
