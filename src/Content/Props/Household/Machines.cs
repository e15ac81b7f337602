/*
 * Builds two household machines as solids, each by a method that stacks its parts from the base
 * up. Parts that touch, such as crank arm and handle or sole and body, are tied only by matching
 * numbers, so a change to one has to be carried into its neighbours. The methods share no state.
 */
using System.Numerics;
using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Modelling.Solid;
using static Content.Props.Parts;
using static Content.Props.Tones;

namespace Content.Props.Household;

static class Machines
{
    public static Solid CoffeeGrinder(PropColour colour)
    {
        var box = Paint.Satin(colour);
        // The crank is a chain of shared points: the shaft ends at (0, .8, 0), where the arm
        // begins, and the arm ends at X = .66, where the grip rod and its red ball stand. Drawer
        // and knob are in front, the star on the back.
        return Block(.62f, .5f, .62f, .07f, box).At(0, -.4f, 0)
            .Add(Join(Block(.7f, .08f, .7f, .05f, box).At(0, -.9f, 0), Block(.7f, .07f, .7f, .05f, box).At(0, .12f, 0)))
            .Add(Block(.44f, .2f, .06f, .04f, Wood).At(0, -.5f, .62f))                        // drawer
            .Add(Ball(.1f, Brass).At(0, -.5f, .74f))
            .Add(Drum(.34f, .05f, .03f, Paint.Satin(0xFFE2A8)).At(0, -.96f, 0))               // foot
            .Add(Slab(Star(4, .3f, .14f), .05f, .03f, Paint.Satin(0xFFE2A8)).At(0, -.4f, -.62f))
            .Add(Egg(.46f, .38f, .46f, Brass).At(0, .2f, 0))
            .Add(Rod(V(0, .5f, 0), V(0, .8f, 0), .08f, Steel))
            .Add(Wire(.075f, Steel, V(0, .8f, 0), V(.36f, .8f, 0), V(.66f, .74f, 0)))
            .Add(Rod(V(.66f, .72f, 0), V(.66f, .86f, 0), .07f, Steel).Add(Ball(.17f, PropColour.Red).At(.66f, .96f, 0)));
    }

    public static Solid Iron(PropColour colour)
    {
        var sole = Smooth(Points(-.92f, .4f, -.95f, 0, -.92f, -.4f, -.1f, -.48f, .55f, -.3f, .98f, 0, .55f, .3f, -.1f, .48f));
        // The body reuses the sole's outline, scaled to .94 by .92 so that a steel rim shows.
        // ConvertAll makes a new array and leaves sole as it was. Outlines are drawn in X and Y,
        // hence the same quarter turn for both slabs.
        return Slab(sole, .05f, .03f, Steel).Turn(90, 0, 0).At(0, -.56f, 0)
            .Add(Slab(Array.ConvertAll(sole, q => q * new Vector2(.94f, .92f)), .27f, .2f, colour).Turn(90, 0, 0)
                .At(-.02f, -.27f, 0))   // body
            .Coat(Trim(colour), p => MathF.Abs(p.Y + .4f) < .035f)
            .Add(Wire(.14f, colour, V(-.66f, -.2f, 0), V(-.72f, .3f, 0), V(-.4f, .5f, 0), V(.14f, .48f, 0), V(.5f, .16f, 0),
                V(.6f, -.22f, 0)), .08f)
            .Coat(colour == PropColour.Black ? Paint.Satin(0x6E7488) : Rubber, p => p.Y > .3f && p.X is > -.36f and < .06f)   // grip
            .Add(Join(Drum(.19f, .08f, .04f, Trim(colour)), Block(.03f, .03f, .13f, .02f, PropColour.Red).At(0, .08f, 0))
                .At(-.06f, .04f, 0))   // dial
            .Add(Wire(.06f, Rubber, V(-.72f, .2f, 0), V(-.98f, .3f, 0), V(-1.06f, .6f, .06f)));   // cord
    }
}
