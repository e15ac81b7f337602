using System.Numerics;
using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Modelling.Solid;
using static Content.Props.Parts;
using static Content.Props.Tones;

namespace Content.Props.Household;

/// <summary>Long things from the kitchen drawer.</summary>
static class Utensils
{
    public static Solid Tongs(PropColour colour)
    {
        var shell = Smooth([.. Enumerable.Range(0, 12).Select(i => new Vector2(MathF.Cos(i * MathF.Tau / 12), MathF.Sin(i * MathF.Tau / 12))
            * (i % 2 == 0 ? .33f : .28f))]);
        var arm = Wire(.13f, .15f, colour, V(.06f, -.86f, 0), V(.38f, -.3f, 0), V(.52f, .3f, 0))   // grip
            .Add(Wire(.12f, Steel, V(.52f, .3f, 0), V(.5f, .62f, 0), V(.34f, .86f, 0)), .02f)
            .Stretch(1, 1, 1.5f)
            .Add(Slab(shell, .1f, .07f, Steel).Turn(0, 90, 0).Turn(0, 0, 32).At(.38f, .8f, 0), .03f);   // scalloped tip
        return arm.Mirror()
            .Add(Drum(.2f, .2f, .07f, colour).Turn(90, 0, 0).At(0, -.86f, 0), .04f)   // hinge
            .Add(Drum(.09f, .25f, .03f, Steel).Turn(90, 0, 0).At(0, -.86f, 0));
    }

    public static Solid Whisk(PropColour colour)
    {
        var wire = Wire(.066f, Steel, V(.05f, -.02f, 0), V(.3f, .25f, 0), V(.46f, .62f, 0), V(.3f, .94f, 0), V(0, 1.02f, 0));
        return Rod(V(0, -.8f, 0), V(0, -.04f, 0), .25f, .2f, colour)   // handle
            .Coat(Trim(colour), p => MathF.Abs(p.Y + .62f) < .055f)
            .Add(Ring(.11f, .075f, Steel).Turn(90, 0, 0).At(0, -1.04f, 0))   // eye to hang it by
            .Add(Cone(.2f, .14f, .09f, .03f, Steel).At(0, .14f, 0))
            .Add(wire.Around(6));
    }
}
