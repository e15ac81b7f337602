/*
 * Builds long kitchen tools as solids standing along the Y axis, with the handle end low and the
 * working end high. Each method models one arm or wire and repeats it by symmetry, so only that
 * one needs editing.
 */
using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Props.Tones;

namespace Content.Props.Household;

/// <summary>Long things from the kitchen drawer.</summary>
static class Utensils
{
    public static Solid Tongs(PropColour colour)
    {
        // Two flat springy arms that open towards wide scalloped tips.
        var tip = Smooth(Points(-.3f, -.3f, -.4f, .2f, -.28f, .42f, -.14f, .3f, 0, .46f, .14f, .3f, .28f, .42f, .4f, .2f, .3f, -.3f));
        // Stretch widens the wires into flat strips and comes before the tip is added, which
        // therefore keeps its own proportions. The arm starts at X = 0, where its mirror image
        // meets it.
        var arm = Wire(.15f, colour, V(0, -1.02f, 0), V(.14f, -.95f, 0), V(.27f, -.46f, 0), V(.42f, .38f, 0))   // grip
            .Add(Wire(.14f, Steel, V(.42f, .38f, 0), V(.45f, .54f, 0), V(.42f, .7f, 0)), .01f)
            .Stretch(1, 1, 2.5f)
            .Add(Slab(tip, .16f, .1f, Steel).Turn(0, 90, 0).Turn(0, 0, 14).At(.36f, .82f, 0), .03f);
        return arm.Mirror();
    }

    public static Solid Whisk(PropColour colour)
    {
        var wire = Wire(.095f, colour, V(.08f, -.02f, 0), V(.3f, .3f, 0), V(.52f, .74f, 0), V(.4f, 1.08f, 0), V(0, 1.2f, 0));
        // Each wire is half a loop that ends on the axis at Y = 1.2, so the six copies close into
        // a cage there.
        return Rod(V(0, -.76f, 0), V(0, -.08f, 0), .28f, .2f, Steel)   // handle
            .Coat(colour, p => p.Y < -.62f || MathF.Abs(p.Y + .4f) < .06f)
            .Add(Cone(.24f, .2f, .1f, .04f, colour).At(0, .1f, 0))
            .Add(wire.Around(6));
    }
}
