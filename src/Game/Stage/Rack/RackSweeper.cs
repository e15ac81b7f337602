using Content.Effects;
using Content.Icons;
using Engine;

namespace Dunnick.InGame.Effect;

/// <summary>The broom that clears the rack. Whoever takes it moves it along; it swings by itself.</summary>
static class RackSweeper
{
    const float BesideRack = -6.5f, Size = 1.7f, Stroke = 1, Swing = 16;

    [Template("VFX/Prefabs/gameover_slotclean")]
    static SceneObject Build()
    {
        var broom = SceneryMesh.Of("Broom", Boosters.Broom, 48);
        broom.Transform.LocalAngles = new(90, 0, 0);
        broom.Transform.LocalScale = new(Size);
        broom.Transform.LocalPosition = new(.3f, 1.6f, .3f);
        var swings = new Clip("Sweep", Stroke, loops: true)
        {
            new Track("Hand", (hand, time) => hand.Transform.LocalAngles = new(0, Swing * MathF.Sin(time / Stroke * MathF.Tau), 0)),
        };
        var sweeper = new SceneObject("Sweeper")
        {
            new Animator(new AnimatorController(swings)), new SceneObject("Hand") { broom }, StageEffects.Sweeping.InWorld(),
        };
        sweeper.Transform.LocalPosition = new(BesideRack, 0, 0);
        return new SceneObject("gameover_slotclean") { sweeper };
    }
}
