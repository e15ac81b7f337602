using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Props.Parts;
using static Content.Props.Tones;

namespace Content.Props.Kitchen;

/// <summary>Broad flat toy cutlery: the handle is the part that carries the colour.</summary>
static class Cutlery
{
    static Solid Handle(PropColour colour)
    {
        var edge = Smooth(Points(.17f, .2f, .26f, -.28f, .42f, -.88f, .27f, -1.18f, -.27f, -1.18f, -.42f, -.88f, -.26f, -.28f, -.17f, .2f));
        var inlay = new Outline(Smooth(Points(0, -.66f, .13f, -.88f, 0, -1.02f, -.13f, -.88f)));
        return Slab(edge, .28f, .17f, colour).Coat(Trim(colour), p => inlay.Distance(new(p.X, p.Y)) < 0);
    }

    public static Solid Fork(PropColour colour)
    {
        var tines = Rod(V(.14f, .5f, 0), V(.14f, 1.02f, .05f), .1f, Steel).Add(Rod(V(.41f, .46f, 0), V(.41f, .98f, .05f), .1f, Steel), 0);
        return Handle(colour)
            .Add(Slab(Smooth(Points(-.51f, .54f, -.42f, .28f, -.14f, .08f, .14f, .08f, .42f, .28f, .51f, .54f, 0, .6f)), .15f, .11f, Steel))
            .Add(tines.Mirror(), .03f);
    }

    public static Solid Spoon(PropColour colour)
    {
        // A large bowl that narrows into the neck, hollow on one side and round on the other.
        var bowl = Smooth(Points(0, 1.14f, .36f, 1.02f, .53f, .68f, .4f, .32f, .14f, .06f, -.14f, .06f, -.4f, .32f, -.53f, .68f, -.36f, 1.02f));
        return Handle(colour)
            .Add(Forms.Cushion(bowl, .2f, .3f, Steel).Cut(Egg(.44f, .49f, .24f, Steel).At(0, .64f, .24f), .03f));
    }

    /// <summary>One straight side, one that swings out to the tip.</summary>
    public static Solid Knife(PropColour colour) =>
        Handle(colour)
            .Add(Slab(Smooth(Points(-.2f, .06f, .16f, .06f, .4f, .24f, .46f, .66f, .26f, 1.04f, -.16f, 1.28f, -.26f, 1.2f, -.24f, .6f)), .17f, .12f, Steel));
}
