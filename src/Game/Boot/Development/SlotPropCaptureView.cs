using Content.Interface;
using Engine;

/// <summary>One icon with the name of its prop.</summary>
sealed class SlotPropCaptureView : Component
{
    public Image img = null!;
    public Label txtPropId = null!;

    public static Widget Build()
    {
        var slot = new SlotPropCaptureView();
        return new Drawn(Cells.Plate(Tone.Cream), At.Centre(250, 250))
        {
            slot, new Widget(At.Fill(24, 24, 24, 24), "Icon") { (slot.img = new Image(catchesTouches: false)) },
            new Words(out slot.txtPropId, Kit.Caption.At(20), At.Bottom(256, 26, -32)),
        };
    }

    public void SetData(Sprite? sprite, PropType propType) => SetData(sprite, $"{propType}");

    public void SetData(Sprite? sprite, string propId) => (img.Sprite, txtPropId.Text) = (sprite, propId);
}
