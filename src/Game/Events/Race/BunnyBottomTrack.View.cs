using Content.Interface;
using Engine;

/// <summary>A racer in the small standing: a face, and how far it has come. The player's is golden.</summary>
public sealed partial class BunnyBottomTrack : Component
{
    public const float Width = 148, Height = 176;

    public List<Label> txtNames = [], txtRanks = [];
    public ProfileView profileView = null!;
    public Widget goAI = null!, goOwner = null!;

    public static Widget Build(out BunnyBottomTrack track)
    {
        track = new();
        var racer = new Widget(At.Group(Width, Height), "Racer")
        {
            track,
            (track.goAI = new Drawn(Panels.Card(Tone.Cream), At.Fill())), (track.goOwner = new Drawn(Panels.Card(Tone.Yellow), At.Fill())),
            ProfileView.Build(out track.profileView, At.Top(76, 76, 18)),
            new Words(out var name, Kit.Body.At(22), At.Top(Width - 20, 28, 100)) { Label = { IsPlain = true } },
            new Words(out var rank, Kit.Count.At(32), At.Bottom(Width - 20, 40, 10)),
        };
        (track.txtNames, track.txtRanks) = ([name], [rank]);
        return racer;
    }
}
