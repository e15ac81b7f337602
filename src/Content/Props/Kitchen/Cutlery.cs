using System.Numerics;
using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Modelling.Solid;
using static Content.Props.Parts;
using static Content.Props.Tones;

namespace Content.Props.Kitchen;

/// <summary>Thick toy cutlery: the handle is the part that carries the colour.</summary>
static class Cutlery
{
    static Solid Handle(PropColour colour) =>
        Rod(V(0, -.7f, 0), V(0, -.06f, 0), .36f, .25f, colour)
            .Stretch(1, 1, .8f)
            .Coat(colour.Lighter, p => MathF.Abs(p.Y + .62f) < .07f)
            .Add(Drum(.24f, .06f, .04f, Steel).At(0, .16f, 0));

    public static Solid Fork(PropColour colour)
    {
        var tines = Rod(V(.16f, .5f, 0), V(.17f, .92f, .06f), .11f, Steel).Add(Rod(V(.47f, .46f, 0), V(.5f, .88f, .06f), .11f, Steel), 0);
        return Handle(colour)
            .Add(Rod(V(0, .18f, 0), V(0, .4f, 0), .15f, .18f, Steel))
            .Add(Slab(Smooth(Points(-.56f, .54f, -.46f, .32f, 0, .22f, .46f, .32f, .56f, .54f, 0, .6f)), .14f, .11f, Steel), .05f)
            .Add(tines.Mirror(), .03f);
    }

    public static Solid Spoon(PropColour colour)
    {
        // A long bowl that narrows into the neck, a little hollow on one side and round on the other.
        var bowl = Smooth(Points(0, 1.26f, .3f, 1.12f, .42f, .76f, .34f, .4f, .15f, .16f, -.15f, .16f, -.34f, .4f, -.42f, .76f, -.3f, 1.12f));
        return Handle(colour)
            .Add(Forms.Cushion(bowl, .19f, .3f, Steel).Cut(Egg(.29f, .44f, .13f, Paint.Metal(0xA4ADBE)).At(0, .76f, .2f), .05f), .05f);
    }

    public static Solid Knife(PropColour colour) =>
        Handle(colour)
            .Add(Slab(Smooth(Points(-.28f, .14f, .3f, .14f, .42f, .5f, .4f, .86f, .1f, 1.1f, -.26f, .94f, -.31f, .5f)), .14f, .1f, Steel));
}
