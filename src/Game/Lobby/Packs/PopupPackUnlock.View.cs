using Content.Icons;
using Content.Interface;
using Engine;

/// <summary>A pack is complete: its toys hop onto a round stage in the light, one after another.</summary>
public sealed partial class PopupPackUnlock : PopupBase
{
    const float FirstHop = .3f, NextHop = .11f, Hop = .34f;

    /// <summary>Where the toys come to stand: three behind, then two in front.</summary>
    static readonly (float X, float Y, float Size)[] places = [(0, 96, 430), (-236, 34, 384), (236, 34, 384), (-122, -44, 310), (122, -44, 310)];

    readonly Image[] toys = new Image[StillLifes.PackToys];
    public Label txtTitle = null!, txtNext = null!;

    [PopupTemplate(ePopupType.PACK_UNLOCK)]
    public static Widget Build(out PopupPackUnlock unlock)
    {
        unlock = new() { animType = eAnimType.FullScreen_Bubble };
        var title = new Ribbon(Tone.Green, At.Centre(1000, 200, y: 640));
        unlock.txtTitle = title.Title;
        return new Popup("PopupPackUnlock", shine: new Shine(At.Centre(2000, 2000, y: 60)))
        {
            unlock,
            new Widget(At.Fill(), "Content")
            {
                unlock.Group(),
                title,
                new Words(out unlock.txtNext, Kit.Title.At(54), At.Centre(940, 150, y: -470)),
                new ToyButton(Tone.Green, At.Centre(620, 190, y: -680), new UCButton(unlock.Hide), "Common_Continue".Localize()),
            },
        };
    }

    Widget Group()
    {
        var group = new Widget(At.Centre(0, 0, y: -130), "Group") { new Drawn(Emblems.Plinth, At.Centre(940, 940, y: -66)) };
        var hops = new Clip("Hop", FirstHop + NextHop * places.Length + Hop);
        foreach (var (i, (x, y, size)) in places.Index())
        {
            // Each grows and lands on its foot.
            var toy = new Widget(At.Centre(0, 0, x, y), $"Toy_{i}")
            {
                new Widget(At.Centre(size, size, y: size * .42f), "Picture") { (toys[i] = new Image((Art?)null, catchesTouches: false)) },
            };
            group.Add(toy);
            float start = FirstHop + NextHop * i, top = start + Hop * .5f, end = start + Hop;
            hops.Add(Track.Scale(toy.Name, (0, 0), (start, 0), (top, 1.06f), (end, 1)));
            hops.Add(Track.Move(toy.Name, (start, new(x * .4f, y - 60, 0)), (top, new(x * .8f, y + 190, 0)), (end, new(x, y, 0))));
        }
        group.Add(new Animator(new AnimatorController(hops)) { IsReal = true });
        return group;
    }
}
