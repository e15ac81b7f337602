using System.Numerics;
using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Modelling.Solid;
using static Content.Props.Parts;
using static Content.Props.Tones;

namespace Content.Props.Household;

static class Furniture
{
    public static Solid Chair(PropColour colour)
    {
        var trim = Paint.Satin(colour.Lighter);
        return Block(.6f, .12f, .58f, .09f, colour).At(0, -.14f, 0)
            .Add(Block(.48f, .07f, .46f, .06f, trim).At(0, -.02f, 0))                         // seat pad
            .Add(Rod(V(.46f, -.2f, .44f), V(.5f, -.96f, .48f), .12f, .1f, colour).Mirror())
            .Add(Rod(V(.48f, -.96f, -.48f), V(.5f, .9f, -.54f), .11f, .12f, colour).Mirror())
            .Add(Join(Block(.52f, .15f, .08f, .06f, colour).At(0, .8f, -.53f), Block(.5f, .12f, .07f, .05f, trim).At(0, .38f, -.52f)));
    }
}
