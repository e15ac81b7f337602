using System.Numerics;
using Content.Effects;
using Content.Interface;
using Content.Scenery;
using Dunnick.InGame.Slot;
using Engine;
using static Dunnick.InGame.StageLayout;

namespace Dunnick.InGame;

/// <summary>The rack with its seven slots.</summary>
static class RackScenery
{
    const float BoardHeight = .66f, DishHeight = TrayScenery.TableHeight + BoardHeight + .01f, LightHeight = DishHeight + .01f, PropHeight = .7f;

    /// <summary>How far below its middle, on the screen, a toy stands on the slot's rim: there it is squeezed against.</summary>
    const float Foot = .5f;

    public static SceneObject Build()
    {
        var slots = Enumerable.Range(0, Slots).Select(Slot).ToArray();
        var rack = new SceneObject("Rack") { new InGameSlotController { slots = slots }, new KeepInSight() };
        foreach (var slot in slots) rack.Add(slot.Object);
        rack.Transform.LocalPosition = Rack;
        return rack;
    }

    /// <summary>The wood stays on the table; what lies in it rises with the rack.</summary>
    public static SceneObject Board()
    {
        var board = SceneryMesh.Of("Rack", () => StageSet.Rack(SlotStep * Slots / 2 + .12f, BoardHeight), 180, castsShadow: false);
        board.Transform.LocalPosition = Rack + Vector3.UnitY * (TrayScenery.TableHeight + BoardHeight / 2);
        board.Add(Flat("Shade", Prints.RackShade, new(.14f, .01f - BoardHeight / 2, .14f), (SlotStep * Slots + .24f) * 600 / 560, Colour.White));
        for (int i = 0; i < Slots; i++)
            board.Add(Flat("Dish", Prints.Slot, new(PlaceOf(i), DishHeight - board.Transform.LocalPosition.Y, 0), SlotStep - .13f, Colour.White));
        return board;
    }

    static float PlaceOf(int slot) => (slot - (Slots - 1) / 2f) * SlotStep;

    static InGameSlot Slot(int index)
    {
        // The camera looks down at a slant: what hangs higher has to hang lower on the screen to be seen in the middle.
        var middle = new Vector3(0, PropHeight, (DishHeight - PropHeight) * MathF.Tan(SightLean(Rack.Z) * MathF.PI / 180));
        SceneObject target = new("Target"), root = new("PropRoot"), foot = new("Foot") { root };
        target.Transform.LocalPosition = middle;
        foot.Transform.LocalPosition = middle - Vector3.UnitZ * Foot;
        root.Transform.LocalPosition = Vector3.UnitZ * Foot;

        var dust = StageEffects.Arrival.Systems(playsAtOnce: false);
        var arrival = new SceneObject("Arrival").With(dust);
        arrival.Transform.LocalPosition = middle;
        var shadow = Light("Shadow", new(.14f, 0, .1f), 1.7f, Colour.Rgb(0x6B3A1E).Faded(.6f));
        var flash = Light("Flash", default, 0, Colour.Rgb(0xFFD75E).Faded(.45f), glows: true);
        var warning = Light("Glow", default, 2.1f, Colour.Rgb(0xFF3B48));
        var animator = new Animator(new AnimatorController(
            new Clip("Block_Pick_Idle", 0) { Squeeze(0, 0, 0) },
            new Clip("Block_Pick", .25f) { Squeeze(.12f, .14f, .25f) },
            new Clip("Block_Pick_Simple", .15f) { Squeeze(.06f, .08f, .15f) },
            new Clip("Block_Pick_Match", .3f) { Squeeze(0, 0, 0), Track.Scale("Flash", (0, 0), (.16f, .8f), (.3f, 0)) },
            new Clip("Block_Pick_Full", .5f) { Squeeze(.14f, .1f, .3f), Shudder(.5f) }));
        float calm = warning.Transform.LocalScale.X; // a full rack is flooded with it
        var warner = new Animator(new AnimatorController(
            new Clip("Idle", 0) { Track.Show("Glow", 1) },
            new Clip("Loop", .9f, loops: true) { Track.Show("Glow", 0), Track.Scale("Glow", (0, calm)), Pulse(.9f) },
            new Clip("Full", .8f) { Track.Show("Glow", 0, .8f), Track.Scale("Glow", (0, 1.7f * calm)), Redden((0, 0), (.1f, 1), (.5f, .8f), (.8f, 0)) }));

        var slot = new InGameSlot
        {
            slotAnimator = animator, warningAnimator = warner, shadow = shadow, arrivalEffect = dust[0],
            TargetTransform = target.Transform, PropRootTransform = root.Transform,
        };
        var made = new SceneObject($"Slot_{index}") { slot, animator, shadow, foot, target, arrival, flash, new SceneObject("Warning") { warner, warning } };
        made.Transform.LocalPosition = new(PlaceOf(index), 0, 0);
        return slot;
    }

    /// <summary>Something soft that lies in the slot: a shadow, a glow.</summary>
    static SceneObject Light(string name, Vector3 shift, float size, Colour colour, bool glows = false) =>
        Flat(name, Lights.SoftGlow, shift + Vector3.UnitY * LightHeight, size, colour, glows);

    /// <summary>A picture that lies face up.</summary>
    static SceneObject Flat(string name, string art, Vector3 place, float width, Colour colour, bool glows = false)
    {
        Sprite sprite = SceneryPrint.Of(art);
        var flat = new SceneObject(name) { new SpriteRenderer { Sprite = sprite, Colour = colour, IsGlowing = glows } };
        flat.Transform.LocalPosition = place;
        flat.Transform.LocalAngles = new(90, 0, 0);
        flat.Transform.LocalScale = new(width * Sprite.PixelsPerUnit / sprite.Size.X);
        return flat;
    }

    /// <summary>The toy is pressed flat and comes back past its own shape. What it gets wider it gets lower.</summary>
    static Track Squeeze(float by, float pressed, float end)
    {
        var press = Curve.Through((0, 0), (pressed / 2, by), (pressed, -by / 4), (end, 0));
        return new("Foot", (foot, time) =>
        {
            float wider = 1 + press.At(time);
            foot.Transform.LocalScale = new(wider, 1 / wider, 1 / wider);
        });
    }

    /// <summary>The toy trembles on its foot, less and less.</summary>
    static Track Shudder(float seconds) => new("Foot", (foot, time) =>
        foot.Transform.LocalAngles = new(0, 14 * (1 - time / seconds) * MathF.Sin(time * 60), 0));

    static Track Pulse(float seconds) => new("Glow", (glow, time) => Redden(glow, .4f - .4f * MathF.Cos(time / seconds * MathF.Tau)));

    static Track Redden(params (float Time, float Strength)[] points)
    {
        var curve = Curve.Through(points);
        return new("Glow", (glow, time) => Redden(glow, curve.At(time)));
    }

    static void Redden(SceneObject glow, float strength) => glow.Get<SpriteRenderer>()!.Colour = Colour.Rgb(0xFF3B48).Faded(strength);
}
