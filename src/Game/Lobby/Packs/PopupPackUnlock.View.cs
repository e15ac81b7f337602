using Content.Icons;
using Content.Interface;
using Engine;

/// <summary>A pack is complete: its shelf comes forward in the light.</summary>
public sealed partial class PopupPackUnlock : PopupBase
{
    const float ShelfSize = .86f;

    public CellPack cellPack = null!;
    public Label txtTitle = null!;

    [PopupTemplate(ePopupType.PACK_UNLOCK)]
    public static Widget Build(out PopupPackUnlock unlock)
    {
        unlock = new() { animType = eAnimType.FullScreen_Bubble };
        var shelf = CellPack.Build();
        unlock.cellPack = shelf.Get<CellPack>()!;
        shelf.Transform.LocalScale = new(ShelfSize);
        var title = new Ribbon(Tone.Green, At.Centre(1000, 200, y: 640));
        unlock.txtTitle = title.Title;
        return new Popup("PopupPackUnlock")
        {
            unlock,
            new Shine(At.Centre(2000, 2000, y: 110)),
            new Widget(At.Fill(), "Content")
            {
                new Widget(At.Centre(1080, CellPack.Height, y: 210), "Shelf") { shelf },
                title,
                new Drawn(Emblems.Joyful, At.Centre(440, 440, y: -240)),
                new Words("PackUnlock_Desc".Localize(), Kit.Title.At(54), At.Centre(940, 100, y: -500)),
                new ToyButton(Tone.Green, At.Centre(620, 190, y: -680), new UCButton(unlock.Hide), "Common_Continue".Localize()),
            },
        };
    }
}
