using Content.Interface;
using Content.Sound;
using Engine;

namespace Dunnick.InGame.UI;

public sealed partial class BoosterNode
{
    public const float Width = 216, Height = 190;
    const float DeviceSize = 140, DeviceRise = 18;

    public Animator animator = null!;
    public UISlotBattleItem uiSlotBattleItem = null!;
    public Widget fingerArrow = null!;

    /// <summary>What jumps out of the button: effects start here.</summary>
    public UIRect launchEffectTransform = null!;

    /// <param name="x">How far from the middle of its bar it stands.</param>
    internal static Widget Build(BoosterKind kind, float x, out BoosterNode node)
    {
        node = new() { itemType = kind.Item };
        var device = new Drawn(kind.Icon, At.Centre(DeviceSize, DeviceSize, y: DeviceRise)) { Name = "Device" };
        node.launchEffectTransform = device.Rect;
        var slot = node.uiSlotBattleItem = new();
        var widget = new Widget(At.Centre(Width, Height, x), kind.Icon)
        {
            node, slot, (node.animator = new Animator(new AnimatorController(AtHome, Launch(kind)).After(kind.Launch, "Rest"))),
            (slot.goActive = new Widget(At.Fill(), "Active")
            {
                new Drawn(Buttons.Name(Tone.Blue), At.Fill(), catchesTouches: true),
                new Drawn(Lights.SoftGlow, At.Centre(200, 200, y: 16)) { Name = "Shine" },
                device,
            }),
            (slot.goLock = new Drawn(Buttons.Name(Tone.Grey), At.Fill(), catchesTouches: true)
            {
                new Drawn("Icon_Padlock", At.Centre(112, 112, y: 24)),
                new Words(out slot.txtLock, Kit.Count.On(Tone.Grey).At(36), At.Bottom(Width - 30, 50, 26)),
            }),
            (slot.goTutorial = new Drawn(Cells.Spotlight, At.Fill(-8, -8, -8, -8))),
            (slot.goAmount = new Badge(Tone.Violet, out slot.txtAmount, At.Bottom(78, 58, -18))),
            (slot.goAdd = new PlusMark(At.Bottom(74, 74, -24))),
            (slot.goFree = new Badge(Tone.Green, At.Bottom(164, 58, -18), "Common_Free".Localize())),
            (node.fingerArrow = Hand.Tapping(At.Top(170, 170, y: -196), "Down")),
        };
        widget.SetLayerOfBranch(Layers.Number(Layer));
        return widget;
    }

    static Clip AtHome => new("Rest", 0)
    {
        Track.Scale("Active/Device", (0, 1)), Track.Move("Active/Device", (0, new(0, DeviceRise, 0))), Track.Turn("Active/Device", (0, 0)),
        Track.Scale("Active/Shine", (0, 1)),
    };

    /// <summary>The device crouches, jumps out of its button, does its work and goes home.</summary>
    static Clip Launch(BoosterKind kind) => new(kind.Launch, kind.HomeAfter)
    {
        Track.Scale("Active/Device", (0, 1), (.12f, .82f), (.36f, 1.75f), (.5f, 1.6f), (.56f, 1.85f), (kind.HomeAfter - .18f, 1.7f), (kind.HomeAfter, 1)),
        Track.Move("Active/Device", (0, new(0, DeviceRise, 0)), (.12f, new(0, 8, 0)), (.36f, new(0, 172, 0)), (.5f, new(0, 150, 0)),
            (.56f, new(0, 168, 0)), (kind.HomeAfter - .18f, new(0, 160, 0)), (kind.HomeAfter, new(0, DeviceRise, 0))),
        Track.Turn("Active/Device", (0, 0), (.36f, -9), (.5f, 7), (.56f, -5), (kind.HomeAfter - .18f, 3), (kind.HomeAfter, 0)),
        Track.Scale("Active/Shine", (0, 1), (.5f, 2.2f), (kind.HomeAfter, 1)),
        ClipEvent.Call<BoosterNode>(Moments.DeviceFires, node => node.AnimationCallback("OnFire")),
        ClipEvent.Call<BoosterNode>(.9f, node => node.AnimationCallback("OnEnd")),
    };
}
