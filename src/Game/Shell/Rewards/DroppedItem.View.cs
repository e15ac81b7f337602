using System.Numerics;
using Content.Effects;
using Content.Interface;
using Engine;

/// <summary>One flying reward: an icon, or an animation in its place, with how much it is worth.</summary>
public sealed partial class DroppedItem : Component
{
    const float Size = 120;

    /// <summary>Where a handful of different rewards pops out, from the middle of the screen outwards.</summary>
    public static readonly Vector2[] Points =
    [
        new(0, 60), new(-290, 60), new(290, 60), new(-150, -210), new(150, -210), new(0, 330), new(-290, 330), new(290, 330),
        new(0, -470), new(-290, -470), new(290, -470), new(0, 590),
    ];

    public readonly record struct DroppedItemTrail(eDroppedTrailType type, Widget goTrail);

    public Widget goRoot = null!, goImg = null!, goAnim = null!;
    Widget shine = null!;
    public Image[] rendererImgs = [];
    public Animator anim = null!;
    public DroppedItemTrail[] trails = [];
    public Label txtAmount = null!;

    [Template("UI/DroppedItem")]
    static SceneObject Build()
    {
        var item = new DroppedItem();
        Image still = new(catchesTouches: false), moving = new(catchesTouches: false);
        item.rendererImgs = [still, moving];
        item.trails =
        [
            Ribbon(eDroppedTrailType.DEFAULT, Colour.White), Ribbon(eDroppedTrailType.GOLD, Colour.Rgb(0xFFE468)),
            Ribbon(eDroppedTrailType.INAGME_EXP, Colour.Rgb(0xB98CFF)), Ribbon(eDroppedTrailType.TIME, Colour.Rgb(0x7BD4FF)),
        ];
        item.goRoot = new Widget(At.Fill(), "Root");
        foreach (var (_, ribbon) in item.trails) item.goRoot.Add(ribbon);
        item.goRoot.Add(item.shine = new Widget(At.Fill(), "Shine") { Light(Lights.SoftGlow, 230, .9f), Light(Lights.Rays, 250, 1) });
        item.goRoot.Add(item.goImg = new Widget(At.Fill(), "Icon") { still });
        item.goRoot.Add(item.goAnim = new Widget(At.Fill(), "Animation") { moving, (item.anim = new Animator(new AnimatorController(new Clip("Idle", 0)))) });
        item.goRoot.Add(new Words(out item.txtAmount, Kit.Count.At(36), At.Bottom(150, 46, -22)));
        return new Widget(At.Centre(Size, Size), nameof(DroppedItem)) { item, item.goRoot };
    }

    static Drawn Light(string art, float size, float strength)
    {
        var light = new Drawn(art, At.Centre(size, size));
        light.Picture.Colour = Colour.Rgb(0xFFF3B0, strength);
        return light;
    }

    static DroppedItemTrail Ribbon(eDroppedTrailType type, Colour colour) =>
        new(type, new Widget(At.Centre(0, 0), $"{type}") { InterfaceEffects.Ribbon(colour) });
}
