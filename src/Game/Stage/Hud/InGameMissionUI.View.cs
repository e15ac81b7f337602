using Content.Effects;
using Content.Interface;
using Engine;

namespace Dunnick.InGame.UI;

public sealed partial class InGameMissionUI
{
    public const float Width = 138, Height = 144;

    public readonly Image icon = new(catchesTouches: false) { KeepsAspect = true };
    public Label count = null!;
    public Widget countBadge = null!, completedIcon = null!;
    public readonly ParticleSystem[] achieveEffect = InterfaceEffects.MissionCollect.Systems(playsAtOnce: false);
    public readonly Animator animator = new(new AnimatorController(
        new Clip("Rest", 0),
        new Clip("Objective_Gain", .2f) { Track.Scale("Cell", (0, 1), (.07f, 1.14f), (.2f, 1)) },
        new Clip("Objective_Complete", .6f)
        {
            Track.Scale("Cell", (0, 1), (.12f, 1.25f), (.3f, 1), (.6f, 1)),
            ClipEvent.Call<InGameMissionUI>(.6f, card => card.OnAnimationEnd()),
        }));

    public static Widget Build(out InGameMissionUI card)
    {
        card = new();
        return new Widget(At.Group(Width, Height), "Card")
        {
            card, card.animator,
            new Widget(At.Fill(), "Cell")
            {
                new Drawn(Cells.Name(Tone.Cream), At.Fill()),
                new Widget(At.Fill(12, 10, 12, 22), "Icon") { card.icon },
                (card.countBadge = new Drawn(Meters.Badge(Tone.Violet), At.BottomRight(62, 54, -10, -8))
                {
                    new Words(out card.count, Kit.Count.At(32), At.Fill()),
                }),
                (card.completedIcon = new Drawn(Cells.Ticked, At.BottomRight(58, 58, -10, -8))),
            },
            new Widget(At.Fill(), "Collected").With(card.achieveEffect),
        };
    }
}
