/*
 * Builds the solids for drinking, pouring and cooking ware, one method per prop, with the prop's
 * colour as the only input. A method starts from a body centred near the origin, hollows it with
 * Cut where it is open, joins handles, drinks and lids with Add, and paints regions with Coat. The
 * order of the chain matters, because a Coat tests the points of what has been joined so far and
 * leaves later parts alone. The methods do not call one another and share only the paints below.
 * White often picks another trim, since white trim would vanish on it.
 */
using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Props.Parts;
using static Content.Props.Tones;

namespace Content.Props.Kitchen;

/// <summary>What is drunk from, poured from and cooked in.</summary>
static class Crockery
{
    /// <summary>
    /// The satin handle paint serves both Pan and Pot, so a change to it shows on the two together.
    /// </summary>
    static readonly Paint coffee = 0x6E3A1C, tea = 0xD9862B, handle = Paint.Satin(0x2A2A33);

    public static Solid Mug(PropColour colour)
    {
        // White trim cannot be seen on a white mug, so that one gets blue.
        Paint trim = colour == PropColour.White ? PropColour.Blue : White;
        var heart = new Outline(Heart(.27f));
        // The hollow runs from -.46 to .94, past the rim at .76, which leaves a floor .3 thick.
        // The coffee, at .53, is slightly wider than the hollow at .52, so no gap shows at the
        // wall. The trim stays between .6 and .72 from the axis, off the inner wall and the outer
        // part of the handle.
        return Drum(.66f, .76f, .13f, colour)
            .Cut(Drum(.52f, .7f, .08f, White).At(0, .24f, 0))
            .Add(Drum(.53f, .05f, .01f, coffee).At(0, .5f, 0), .01f)
            .Add(Wire(.12f, colour, V(.58f, .42f, 0), V(.94f, .42f, 0), V(1.04f, 0, 0), V(.92f, -.42f, 0), V(.58f, -.4f, 0)), .05f)
            .Coat(trim, p => Flat(p) is > .6f and < .72f && (p.Y is > -.56f and < -.42f || MathF.Abs(p.Z) > .5f && heart.Distance(new(p.X, p.Y - .06f)) < 0))
            .Coat(trim, p => p.Y < -.7f && heart.Distance(new(p.X, p.Z)) < 0)   // also from below
            .Turn(0, 22, 0);
    }

    /// <summary>
    /// Around(p) is multiplied by a whole number, 6, so that the wave meets itself after a full
    /// turn. Its middle swings between -.23 and -.09.
    /// </summary>
    public static Solid ShotGlass(PropColour china) =>
        Cone(.46f, .68f, .62f, .1f, china)
            .Cut(Cone(.5f, .58f, .3f, .06f, china).At(0, .5f, 0))   // thick at the bottom
            .Add(Drum(.54f, .05f, .01f, 0x9FDCFF).At(0, .4f, 0), .01f)
            .Coat(PropColour.Blue, p => p.Y is > .42f and < .52f && Flat(p) > .6f || p.Y < -.6f && Flat(p) < .26f
                || Flat(p) > .44f && MathF.Abs(p.Y + .16f - .07f * MathF.Sin(Around(p) * 6)) < .07f);

    public static Solid Teacup(PropColour colour)
    {
        // White china has a thin golden rim.
        bool isChina = colour == PropColour.White;
        // The rim is coated before the hollow is cut, so the inner wall keeps the white of the
        // cutting shape.
        var cup = Lathe(SmoothOpen(Points(0, -.4f, .3f, -.4f, .5f, -.22f, .68f, .16f, .74f, .46f, 0, .46f)), .03f, colour)
            .Coat(isChina ? Gold : colour, p => p.Y > .4f)
            .Cut(Lathe(SmoothOpen(Points(0, -.14f, .32f, -.06f, .5f, .2f, .58f, .7f, 0, .7f)), .02f, White))
            .Add(Drum(.58f, .05f, .01f, tea).At(0, .28f, 0), .01f)
            .Add(Ring(.2f, .075f, colour).Turn(90, 0, 0).At(.8f, .14f, 0), .04f);
        var saucer = Lathe(SmoothOpen(Points(0, -.62f, .5f, -.62f, 1, -.42f, .96f, -.28f, .5f, -.42f, 0, -.44f)), .03f, White)
            .Coat(isChina ? Gold : colour, p => Flat(p) > (isChina ? .92f : .74f) || p.Y < -.6f && Flat(p) is > .3f and < .38f);
        // The cup joins after the saucer is coated; its handle reaches past .92 from the axis and
        // would otherwise take the saucer's rim paint.
        return saucer.Add(cup).Turn(0, 25, 0);
    }

    public static Solid Teapot(PropColour colour)
    {
        // White china has thin golden rims instead of dots.
        bool isChina = colour == PropColour.White;
        // The lid paint also covers the handle and the foot, so these three change together.
        Paint trim = isChina ? Gold : White, lid = isChina ? colour : White;
        return Egg(.76f, .68f, .76f, colour).At(0, -.08f, 0)
            .Add(Lathe(SmoothOpen(Points(0, .72f, .12f, .71f, .4f, .6f, .46f, .48f)), .03f, lid))
            .Add(Ring(.47f, .04f, trim).At(0, .47f, 0))
            .Add(Ball(.14f, isChina ? Gold : colour).At(0, .8f, 0))
            .Add(Wire(.22f, .1f, colour, V(.56f, -.24f, 0), V(.82f, -.1f, 0), V(.92f, .2f, 0), V(1.06f, .36f, 0)), .08f)
            .Add(Wire(.09f, lid, V(-.56f, .3f, 0), V(-.9f, .34f, 0), V(-1.02f, .02f, 0), V(-.9f, -.34f, 0), V(-.6f, -.34f, 0)), .05f)
            .Add(Drum(.46f, .08f, .05f, lid).At(0, -.74f, 0))
            .Coat(trim, p => Flat(p) is > .4f and < .8f && (isChina
                ? MathF.Abs(p.Y + .7f) < .03f || MathF.Abs(p.Y - .2f) < .03f
                : MathF.Abs(p.Y + .1f) < .34f && Spots(p + V(0, .1f, 0), .5f) < .13f))
            .Turn(0, 24, 0);
    }

    /// <summary>
    /// The pan is modelled lying level, then turned 45 degrees to set the handle aslant, and last
    /// tipped so that its open side looks along Z. Swapping the two turns would give another
    /// position.
    /// </summary>
    public static Solid Pan(PropColour colour) =>
        Cone(.66f, .82f, .16f, .07f, colour)
            .Cut(Cone(.56f, .7f, .16f, .05f, Paint.Satin(colour.Darker)).At(0, .1f, 0))
            .Coat(Steel, p => p.Y < -.13f && Flat(p) is > .2f and < .34f)
            .Add(Egg(.34f, .06f, .3f, White).At(.06f, -.04f, .04f).Add(Egg(.24f, .06f, .26f, White).At(-.18f, -.04f, -.14f), .12f))   // a fried egg
            .Add(Egg(.15f, .1f, .15f, 0xFFB01F).At(-.02f, .02f, -.02f), .01f)
            .Add(Rod(V(.74f, .04f, 0), V(1.42f, .07f, 0), .13f, .17f, handle))
            .Add(Ring(.15f, .085f, handle).At(1.66f, .08f, 0), .05f)
            .Turn(0, 45, 0).Turn(90, 0, 0);

    /// <summary>
    /// The lid's lower edge at .26 sits just under the pot's rim at .28, and the steel ring hides
    /// the joint. One side handle is modelled and Mirror supplies its partner.
    /// </summary>
    public static Solid Pot(PropColour colour) =>
        Drum(.8f, .5f, .12f, colour).At(0, -.22f, 0)
            .Add(Lathe(SmoothOpen(Points(0, .54f, .3f, .5f, .74f, .36f, .84f, .28f, 0, .26f)), .03f, colour.Lighter))
            .Add(Ring(.83f, .05f, Steel).At(0, .28f, 0))
            .Add(Rod(V(0, .5f, 0), V(0, .64f, 0), .09f, handle).Add(Egg(.2f, .13f, .2f, handle).At(0, .72f, 0)))
            .Add(Wire(.09f, handle, V(.74f, 0, -.26f), V(.98f, .02f, -.2f), V(.98f, .02f, .2f), V(.74f, 0, .26f)).Mirror())
            .Coat(colour == PropColour.White ? PropColour.Blue : White, p => Flat(p) > .7f && p.Y < .1f && MathF.Abs(p.Y + .46f) < .05f);
}
