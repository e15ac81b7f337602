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
        return Block(.62f, .5f, .62f, .07f, box).At(0, -.4f, 0)
            .Add(Join(Block(.7f, .08f, .7f, .05f, Wood).At(0, -.9f, 0), Block(.7f, .07f, .7f, .05f, Wood).At(0, .12f, 0)))
            .Add(Block(.44f, .2f, .06f, .04f, Wood).At(0, -.5f, .62f))                        // drawer
            .Add(Ball(.1f, Brass).At(0, -.5f, .74f))
            .Add(Slab(Star(4, .3f, .14f), .05f, .03f, Paint.Satin(0xFFE2A8)).At(0, -.4f, -.62f))
            .Add(Egg(.5f, .4f, .5f, Brass).At(0, .2f, 0))
            .Add(Rod(V(0, .5f, 0), V(0, .8f, 0), .08f, Steel))
            .Add(Wire(.075f, Steel, V(0, .8f, 0), V(.36f, .8f, 0), V(.66f, .74f, 0)))
            .Add(Rod(V(.66f, .72f, 0), V(.66f, .86f, 0), .07f, Steel).Add(Ball(.17f, PropColour.Red).At(.66f, .96f, 0)));
    }
}
