/*
 * Models the boosters and tickets as solids that SpecialShelf hands on as recipes. Both rockets
 * come from the private Rocket overload, and the golden one then paints a film strip on the
 * finished solid. Order matters: a body gets its bands before further parts are added, so that
 * these keep their own colours, and where two coats overlap the later one shows.
 */
using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Props.Parts;
using static Content.Props.Tones;

namespace Content.Props.Special;

/// <summary>What lies on top of the heap and helps: fireworks, the sandglass and event tickets.</summary>
static class Boosters
{
    public static Solid Rocket() => Rocket(PropColour.White, PropColour.Red);

    /// <summary>
    /// The strip covers heights -.51 to -.17. The range of Flat keeps it near the hull, whose
    /// radius there is about .4, and off the outer fins. Seven white frames, .6 radians wide, leave
    /// dark gaps of about .3.
    /// </summary>
    public static Solid GoldenRocket() => Rocket(Paint.Metal(0xFFC634), 0xFFE27A)
        .Coat(Ink, p => MathF.Abs(p.Y + .34f) < .17f && Flat(p) is > .26f and < .46f)   // film strip
        .Coat(PropColour.White, p => MathF.Abs(p.Y + .34f) < .1f && Flat(p) is > .26f and < .46f && Every(MathF.Tau / 7, Around(p)) < .3f);

    static Solid Rocket(Paint hull, Paint trim)
    {
        var fin = Slab(Smooth(Points(.28f, -.2f, .6f, -.52f, .7f, -1.02f, .48f, -.94f, .28f, -.72f)), .1f, .08f, trim);
        // Made lying flat, then turned to face z and set at .4, close to the hull's radius of .41
        // at that height.
        var porthole = Ring(.19f, .06f, Brass).Add(Egg(.17f, .06f, .17f, PropColour.Blue)).Turn(90, 0, 0).At(0, .14f, .4f);
        return Lathe(SmoothOpen(Points(0, -.8f, .32f, -.8f, .4f, -.4f, .41f, .14f, .34f, .54f, .16f, .9f, 0, 1)), .02f, hull)
            .Coat(trim, p => p.Y > .42f || p.Y is > -.8f and < -.44f)
            .Add(porthole.MirrorDepth())
            .Add(fin.Around(3).Turn(0, -30, 0))
            .Add(Cone(.3f, .22f, .08f, .03f, Brass).At(0, -.86f, 0))   // nozzle
            .Add(Forms.Cushion(Star(5, .27f, .135f), .12f, .13f, Brass).At(0, 1.1f, 0));   // star on the nose
    }

    public static Solid Sandglass()
    {
        Paint sand = Paint.Satin(PropColour.Blue), gold = Brass;
        var cap = Drum(.7f, .13f, .06f, gold).Add(Ring(.56f, .07f, 0xFFE27A).At(0, .1f, 0));
        // The lower sand's upper limit falls with the distance from the axis, from -.3 in the
        // middle to -.36 at radius .5, so it looks heaped.
        return Lathe(SmoothOpen(Points(0, -.78f, .5f, -.78f, .56f, -.5f, .4f, -.18f, .15f, 0, .4f, .18f, .56f, .5f, .5f, .78f, 0,
            .78f)), .01f, Glass)
            .Coat(sand, p => p.Y < -.3f - .12f * Flat(p) || p.Y is > -.05f and < .36f || p.Y < 0 && Flat(p) < .05f)
            .Add(cap.At(0, .87f, 0).Add(cap.Turn(180, 0, 0).At(0, -.87f, 0)))
            .Add(Rod(V(.58f, -.8f, 0), V(.58f, .8f, 0), .075f, gold).Add(Ball(.12f, gold).At(.58f, 0, 0)).Around(3).Turn(0, 30, 0));
    }

    public static Solid Ticket(PropColour colour)
    {
        var notch = Drum(.17f, 1, .01f, colour.Darker).Turn(90, 0, 0);
        // The frame is .05 wide and ends at .7 by .47, clear of the notches, which begin at x =
        // .83.
        return Block(1, .6f, .19f, .1f, colour)
            .Cut(notch.At(1, 0, 0).Add(notch.At(1, .4f, 0)).Add(notch.At(1, -.4f, 0)).Mirror(), .05f)
            .Coat(PropColour.White, p =>
                MathF.Abs(p.Z) > .1f && MathF.Max(MathF.Abs(p.X) - .7f, MathF.Abs(p.Y) - .47f) is > -.05f and < 0)   // frame
            .Add(Slab(Star(5, .42f, .21f), .28f, .06f, Gold));   // star, raised on both faces
    }
}
