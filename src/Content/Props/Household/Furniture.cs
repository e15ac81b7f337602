/*
 * Builds furniture as solids in a chosen colour, one static method for each piece and no state
 * kept between calls. A method starts from a basic form and chains steps on it: Add joins parts,
 * Cut takes material away, Relief shapes the surface and Coat paints where its test on the point p
 * holds. The order matters, because a test reads p in the coordinates of its own step, before any
 * later At or Turn. HouseholdShelf names these methods as the builders of its rows.
 */
using System.Numerics;
using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Modelling.Solid;
using static Content.Props.Parts;
using static Content.Props.Tones;

namespace Content.Props.Household;

/// <summary>Things to sit, lie and eat on, and the lamp beside them.</summary>
static class Furniture
{
    public static Solid Cushion(PropColour colour)
    {
        Paint cloth = Paint.Satin(colour), stripe = Paint.Satin(Trim(colour));
        // Eight shallow folds run from the button towards the rim.
        float Fold(Vector3 p) => MathF.Pow(MathF.Abs(MathF.Cos(Around(p) * 4)), 16) * Math.Clamp(2.2f - Flat(p) * 2.6f, 0, 1);
        var button = Egg(.27f, .13f, .27f, colour).At(0, .3f, 0);
        // Modelled lying down, so Flat and Around measure about the upright axis; the last Turn
        // must stay last. Fold has full strength up to a radius of about .46 and is gone by about
        // .85.
        return Drum(.94f, .42f, .36f, cloth)
            .Relief(p => -.05f * Fold(p) - .14f * MathF.Max(0, 1 - Flat(p) / .5f), .17f)
            .Coat(stripe, p => Every(.5f, p.X) < .11f)   // printed cloth
            .Add(Ring(.93f, .1f, cloth))   // piping: a pale one would be the rind of a lemon
            .Add(button.Add(button.Turn(180, 0, 0), 0))
            .Turn(90, 0, 0);
    }

    public static Solid Pillow(PropColour colour)
    {
        var edge = new Outline(Smooth(Points(.98f, .98f, .89f, 0, .98f, -.98f, 0, -.89f, -.98f, -.98f, -.89f, 0, -.98f, .98f, 0, .89f)));
        // Full in the middle, flat at the rim, with a dent where the head lay.
        float Filling(Vector3 p)
        {
            // Each factor is clamped by itself: two negative ones would multiply to a positive at
            // the corners, and a single one would make MathF.Pow return NaN. Both reach zero about
            // .93 from the middle.
            float across = MathF.Max(1 - p.X * p.X / .86f, 0) * MathF.Max(1 - p.Y * p.Y / .86f, 0);
            // The centre gets .42 - .13 = .29, while p.X = .5, p.Y = 0 gets about .33, so the
            // filling stands higher around the dent.
            return .42f * MathF.Pow(across, .55f) - .13f * MathF.Exp(-7 * new Vector2(p.X, p.Y).LengthSquared());
        }
        return Slab(edge, .05f, .04f, Paint.Satin(colour))
            .Relief(Filling, .4f)
            .Coat(Paint.Satin(colour.Lighter), p => Every(.56f, p.X + .28f) < .085f)
            .Add(Slab(edge, .03f, .02f, Paint.Satin(PropColour.White)).Swell(.045f));   // piping
    }

    /// <summary>
    /// The hem is tested before the shade moves up by .5, so its band around -.3 ends up around .2.
    /// Bulb, finial, rod and foot are added after the move and use the finished lamp's heights.
    /// </summary>
    public static Solid Lamp(PropColour colour) =>
        Cone(.86f, .42f, .46f, .05f, Paint.Satin(colour))
            .Cut(Cone(.66f, .2f, .4f, .03f, Paint.Glow(0xFFE9A0)).At(0, -.2f, 0))   // lit inside
            .Coat(Paint.Satin(Trim(colour)), p => MathF.Abs(p.Y + .3f) < .055f && Flat(p) > .68f)   // hem
            .At(0, .5f, 0)
            .Add(Ball(.23f, Paint.Glow(0xFFF8D8)).At(0, .3f, 0))   // bulb
            .Add(Ball(.1f, Brass).At(0, 1, 0))   // finial
            .Add(Rod(V(0, -.8f, 0), V(0, .9f, 0), .075f, Steel))
            .Add(Lathe(SmoothOpen(Points(0, -1, .5f, -1, .52f, -.88f, .2f, -.76f, 0, -.72f)), .02f, PropColour.Black));   // foot

    public static Solid Sofa(PropColour colour)
    {
        var cloth = Paint.Satin(colour);
        var soft = Paint.Satin(colour.Lighter);
        // Paired parts are placed at positive X and then mirrored; block and roll of an arm are
        // joined first, so that one Mirror serves both.
        return Block(.8f, .2f, .48f, .08f, cloth).At(0, -.34f, 0)
            .Add(Block(.86f, .5f, .17f, .15f, cloth).At(0, .1f, -.38f), .04f)   // back
            .Add(Block(.37f, .14f, .4f, .11f, soft).At(.38f, -.08f, .1f).Mirror())   // seat cushions
            .Add(Block(.35f, .27f, .12f, .11f, soft).At(.37f, .28f, -.2f).Turn(-8, 0, 0).Mirror())   // back cushions
            .Add(Block(.15f, .26f, .5f, .1f, cloth).At(.88f, -.26f, 0)   // arms
                .Add(Drum(.2f, .54f, .08f, cloth).Turn(90, 0, 0).At(.89f, .04f, 0), .04f)
                .Mirror(), .03f)
            .Add(Cone(.07f, .11f, .11f, .03f, Wood).At(.8f, -.62f, .36f).Mirror().MirrorDepth())   // feet
            .Coat(soft, p => p.Z < -.5f && Every(.5f, p.X - .25f) < .05f && p.Y is > -.3f and < .46f);   // seams behind
    }

    public static Solid Stool(PropColour colour)
    {
        var leg = Rod(V(.34f, .3f, 0), V(.66f, -.9f, 0), .12f, .1f, Wood);
        // The rung's height and radius follow from the leg: at Y = -.36 its centre line lies at X
        // = .34 + .32 * .55, about .52, close to the ring's .5. Change the slant and the ring must
        // follow.
        return Drum(.76f, .23f, .17f, colour).At(0, .5f, 0)
            .Add(Ring(.75f, .055f, Trim(colour)).At(0, .36f, 0))   // piping
            .Add(Egg(.13f, .06f, .13f, Trim(colour)).At(0, .73f, 0))   // button
            .Add(leg.Around(3).Turn(0, 30, 0))
            .Add(Ring(.5f, .075f, colour).At(0, -.36f, 0));
    }

    public static Solid Table(PropColour colour)
    {
        Paint under = colour == PropColour.White ? Wood : colour.Darker;
        var leg = Rod(V(.74f, .3f, .4f), V(.8f, -.62f, .44f), .16f, .13f, colour);
        // Both coats come before frame and legs are added, which keeps their own paint. The edge
        // test takes in the outer .07 of the top: p.X = .95 gives -.05 and is painted, p.X = .9
        // gives -.1 and is not.
        return Block(1, .12f, .66f, .1f, colour).At(0, .42f, 0)
            .Coat(Trim(colour), p => MathF.Max(MathF.Abs(p.X) - 1, MathF.Abs(p.Z) - .66f) > -.07f && p.Y > .3f)   // edge
            .Coat(colour == PropColour.White ? Trim(colour) : colour.Darker, p => p.Y > .5f && MathF.Abs(p.X) < .9f && MathF.Abs(MathF.Abs(p.Z) - .2f) < .03f)   // planks
            .Add(Block(.8f, .1f, .46f, .05f, under).At(0, .24f, 0))   // frame
            .Add(leg.Mirror().MirrorDepth())
            .Add(Ball(.15f, Trim(colour)).At(.8f, -.64f, .44f).Mirror().MirrorDepth());   // feet
    }

    public static Solid Chair(PropColour colour)
    {
        var trim = Paint.Satin(colour.Lighter);
        var heart = new Outline(Heart(.2f));
        // The heart is centred on .58, the height of the back panel, so the two must move
        // together. The rear rods run on up to .84 and double as posts for the back.
        return Block(.64f, .15f, .6f, .11f, colour).At(0, -.14f, 0)
            .Add(Block(.5f, .08f, .46f, .07f, trim).At(0, .01f, 0))                           // seat pad
            .Add(Rod(V(.44f, -.2f, .42f), V(.48f, -.9f, .46f), .17f, .15f, colour).Mirror())
            .Add(Rod(V(.46f, -.9f, -.44f), V(.48f, .84f, -.5f), .16f, .17f, colour).Mirror())
            .Add(Block(.5f, .3f, .12f, .1f, trim).At(0, .58f, -.49f))                         // back, with a heart on either side
            .Coat(Trim(colour), p => p.Y > .2f && heart.Distance(new(p.X, p.Y - .58f)) < 0)
            .Coat(trim, p => p.Y < -.24f && MathF.Max(MathF.Abs(p.X), MathF.Abs(p.Z)) < .3f); // underside
    }
}
