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
        Rod(V(0, -.8f, 0), V(0, -.1f, 0), .27f, .2f, colour)
            .Stretch(1, 1, .8f)
            .Coat(colour.Lighter, p => MathF.Abs(p.Y + .74f) < .07f)
            .Add(Drum(.2f, .06f, .04f, Steel).At(0, .1f, 0));

    public static Solid Fork(PropColour colour)
    {
        var tines = Rod(V(.13f, .52f, 0), V(.14f, .94f, .05f), .08f, Steel).Add(Rod(V(.4f, .46f, 0), V(.43f, .9f, .05f), .08f, Steel), 0);
        return Handle(colour)
            .Add(Rod(V(0, .12f, 0), V(0, .4f, 0), .11f, .13f, Steel))
            .Add(Slab(Smooth(Points(-.46f, .54f, -.38f, .34f, 0, .26f, .38f, .34f, .46f, .54f, 0, .6f)), .1f, .08f, Steel), .05f)
            .Add(tines.Mirror(), .03f);
    }

    public static Solid Spoon(PropColour colour) =>
        Handle(colour)
            .Add(Rod(V(0, .12f, 0), V(0, .36f, 0), .11f, Steel))
            .Add(Egg(.43f, .46f, .2f, Steel).Cut(Egg(.33f, .36f, .18f, Steel).At(0, 0, .17f), .04f).At(0, .6f, 0), .05f);

    public static Solid Knife(PropColour colour) =>
        Handle(colour)
            .Add(Slab(Smooth(Points(-.19f, .1f, .22f, .1f, .3f, .5f, .28f, .86f, .03f, 1.06f, -.19f, .9f, -.21f, .5f)), .1f, .07f, Steel));
}
