using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Modelling.Solid;
using static Content.Props.Parts;
using static Content.Props.Tones;

namespace Content.Props.Toys;

/// <summary>Toys on wheels. They drive towards +x and show their side to the player.</summary>
static class Vehicles
{
    public static Solid Bike(PropColour colour)
    {
        var wheel = Ring(.37f, .15f, Rubber).Turn(90, 0, 0)
            .Add(Drum(.3f, .07f, .03f, Steel).Turn(90, 0, 0))
            .Add(Drum(.12f, .16f, .04f, colour).Turn(90, 0, 0));
        Solid Tube(float x, float y, float toX, float toY) => Rod(V(x, y, 0), V(toX, toY, 0), .13f, colour);
        return wheel.At(.66f, -.4f, 0).Add(wheel.At(-.66f, -.4f, 0))
            .Add(Join(.03f, Tube(-.62f, -.36f, -.06f, -.4f), Tube(-.62f, -.36f, -.24f, .24f), Tube(-.06f, -.4f, -.28f, .42f),
                Tube(-.24f, .24f, .42f, .28f), Tube(-.06f, -.4f, .44f, .2f), Tube(.64f, -.36f, .36f, .58f)).Stretch(1, 1, 1.5f))   // frame and fork
            .Add(Egg(.34f, .14f, .24f, Rubber).At(-.3f, .52f, 0))   // saddle
            .Add(Rod(V(.36f, .66f, 0), V(.24f, .72f, .34f), .12f, colour)
                .Add(Rod(V(.26f, .72f, .3f), V(.14f, .72f, .5f), .14f, Rubber)).MirrorDepth())   // handlebar
            .Add(Ball(.15f, PropColour.Yellow).At(.54f, .54f, 0))   // lamp
            .Add(Drum(.18f, .2f, .04f, Steel).Turn(90, 0, 0).At(-.06f, -.42f, 0));   // cranks
    }

    public static Solid Skateboard(PropColour colour)
    {
        // Modelled rolling along x, then stood on its tail.
        var deck = Smooth(Points(-1, 0, -.9f, .3f, -.5f, .37f, .5f, .37f, .9f, .3f, 1, 0, .9f, -.3f, .5f, -.37f, -.5f, -.37f, -.9f, -.3f));
        var board = Slab(deck, .075f, .05f, Paint.Satin(colour)).Turn(90, 0, 0)
            .Coat(PropColour.Red, p => p.Y < .01f)
            .Coat(PropColour.White, p => p.Y > .01f && MathF.Abs(p.X) < .3f
                && MathF.Abs(p.Z - p.X * .5f) is > .07f and < .16f);   // two slanted stripes
        float Lift(float x) => .9f * MathF.Max(MathF.Abs(x) - .58f, 0);
        return new Solid(p => { var s = board.At(p - V(0, Lift(p.X), 0)); return s with { Distance = s.Distance * .72f }; },
            V(0, .15f, 0), 1.15f)
            .Add(Block(.1f, .09f, .3f, .04f, Steel).At(.5f, -.13f, 0).Mirror())   // axles
            .Add(Drum(.17f, .1f, .05f, PropColour.White).Turn(90, 0, 0).At(.5f, -.22f, .3f).Mirror().MirrorDepth())
            .Add(Drum(.07f, .12f, .02f, PropColour.Red).Turn(90, 0, 0).At(.5f, -.22f, .3f).Mirror().MirrorDepth())
            .Turn(0, 0, 90).Turn(0, 90, 0);
    }

    public static Solid Toycar(PropColour colour) =>
        Block(.9f, .3f, .54f, .22f, colour).At(0, -.2f, 0)
            .Add(Slab(Smooth(Points(-.64f, 0, -.44f, .5f, .22f, .52f, .54f, 0)), .46f, .16f, colour), .06f)   // cabin
            .Coat(Glass, Slab(Points(-.44f, .07f, -.32f, .36f, -.1f, .37f, -.1f, .07f), 1, .02f, 0)   // side windows
                .Add(Slab(Points(.02f, .07f, .02f, .37f, .2f, .36f, .36f, .07f), 1, .02f, 0))
                .Add(Block(.9f, .14f, .33f, .05f, 0).At(0, .22f, 0)))
            .Add(Ball(.12f, 0xFFF0A8).At(.84f, -.12f, .32f).MirrorDepth())   // headlights
            .Add(Ball(.09f, PropColour.Red).At(-.86f, -.12f, .34f).MirrorDepth())
            .Add(Rod(V(.9f, -.36f, -.36f), V(.9f, -.36f, .36f), .1f, PropColour.White).Mirror())   // bumpers
            .Add(Wheel(.28f, .13f, PropColour.White).At(.5f, -.42f, .48f).Mirror().MirrorDepth());

    public static Solid Toytruck(PropColour colour)
    {
        var tipper = Slab(Points(-.62f, -.26f, .5f, -.26f, .62f, .34f, -.7f, .34f), .5f, .07f, colour)
            .Cut(Slab(Points(-.5f, -.12f, .4f, -.12f, .5f, .6f, -.58f, .6f), .38f, .04f, colour.Darker), .03f)
            .Relief(p => MathF.Abs(p.Z) > .44f && p.Y < .2f ? .035f * MathF.Pow(MathF.Abs(MathF.Cos(p.X * 7.5f)), 8) : 0, .04f);   // ribs
        return Block(.96f, .1f, .34f, .05f, Rubber).At(0, -.42f, 0)   // frame
            .Add(Block(.29f, .42f, .46f, .12f, colour).At(.68f, .04f, 0))   // cab
            .Coat(Glass, p => p.X > .36f && p.Y is > .06f and < .32f
                && (MathF.Abs(p.Z) < .34f && p.X > .9f || p.X is > .54f and < .84f && MathF.Abs(p.Z) > .4f))
            .Add(tipper.Turn(0, 0, 17).At(-.4f, .16f, 0))
            .Add(Rod(V(-.1f, -.4f, 0), V(-.16f, 0, 0), .09f, Steel))   // ram
            .Add(Ball(.09f, PropColour.White).At(.95f, -.2f, .3f).MirrorDepth())   // headlights
            .Add(Rod(V(.95f, -.42f, -.36f), V(.95f, -.42f, .36f), .09f, PropColour.White))   // bumper
            .Add(Join(Wheel(.23f, .12f, colour).At(.62f, -.52f, .42f), Wheel(.23f, .12f, colour).At(-.2f, -.52f, .42f),
                Wheel(.23f, .12f, colour).At(-.72f, -.52f, .42f)).MirrorDepth());
    }
}
