using System.Numerics;
using Content.Scenery;
using Dunnick.InGame.Slot;
using Engine;
using static Dunnick.InGame.StageLayout;

namespace Dunnick.InGame;

/// <summary>The rack with its seven slots.</summary>
static class RackScenery
{
    const float BoardHeight = .1f, DishHeight = .2f, PropHeight = .75f;

    public static SceneObject Build()
    {
        var slots = Enumerable.Range(0, Slots).Select(Slot).ToArray();
        var content = new SceneObject("Slots");
        foreach (var slot in slots) content.Add(slot.Object);
        var rack = new SceneObject("Rack") { new InGameSlotController { slots = slots }, new KeepInSight { Content = content.Transform }, content };
        rack.Transform.LocalPosition = Rack;
        return rack;
    }

    /// <summary>The board stays on the table.</summary>
    public static SceneObject Board()
    {
        var board = SceneryMesh.Of("Rack", () => StageSet.Rack(Slots, SlotStep), 110);
        board.Transform.LocalPosition = Rack + Vector3.UnitY * BoardHeight;
        return board;
    }

    static InGameSlot Slot(int index)
    {
        var dish = new SceneObject("Dish") { SceneryMesh.Of("Dish", () => StageSet.SlotDish(SlotStep), 40, castsShadow: false) };
        dish.Transform.LocalPosition = new(0, DishHeight, 0);
        var glow = new SceneObject("Glow") { SceneryMesh.Of("Dish_Warning", () => StageSet.SlotDish(SlotStep, 0xF2564E), 40, castsShadow: false) };
        glow.Transform.LocalPosition = new(0, DishHeight + .01f, 0);
        var shadow = new SceneObject("Shadow") { SceneryMesh.Of("Dish_Shade", () => StageSet.SlotDish(SlotStep * .8f, 0xD9B98A), 32, castsShadow: false) };
        shadow.Transform.LocalPosition = new(0, DishHeight + .02f, 0);
        SceneObject target = new("Target"), root = new("PropRoot");
        target.Transform.LocalPosition = root.Transform.LocalPosition = new(0, PropHeight, 0);
        // The toys hang on the bouncing part, so they bounce along.
        var bouncing = new SceneObject("Bounce") { dish, root };

        var animator = new Animator(new AnimatorController(
            new Clip("Block_Pick_Idle", 0) { Track.Scale("Bounce", (0, 1)) },
            Bounce("Block_Pick", .25f, 1.12f, .86f),
            Bounce("Block_Pick_Simple", .15f, 1.05f, .94f),
            Bounce("Block_Pick_Match", .3f, 1.16f, 1.1f)));
        var warner = new Animator(new AnimatorController(
            new Clip("Idle", 0) { Track.Show("Glow", 1) },
            new Clip("Loop", .6f, loops: true) { Track.Show("Glow", 0, .35f) }));
        var slot = new InGameSlot
        {
            slotAnimator = animator, warningAnimator = warner, shadow = shadow,
            TargetTransform = target.Transform, PropRootTransform = root.Transform,
        };
        var made = new SceneObject($"Slot_{index}") { slot, animator, bouncing, shadow, target, new SceneObject("Warning") { warner, glow } };
        made.Transform.LocalPosition = new((index - (Slots - 1) / 2f) * SlotStep, 0, 0);
        return slot;
    }

    /// <summary>Squeezed flat and back; it gets wider by what it loses in height.</summary>
    static Clip Bounce(string name, float seconds, float wide, float high) => new(name, seconds)
    {
        new Track("Bounce", (slot, time) =>
        {
            float push = MathF.Sin(MathF.PI * MathF.Min(time / seconds, 1)) * (1 - time / seconds * .4f);
            slot.Transform.LocalScale = new(1 + (wide - 1) * push, 1 + (high - 1) * push, 1 + (wide - 1) * push);
        }),
    };
}
