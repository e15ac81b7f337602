using System.Numerics;
using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Modelling.Solid;
using static Content.Props.Parts;
using static Content.Props.Tones;

namespace Content.Props.Kitchen;

/// <summary>What is drunk from, poured from and cooked in.</summary>
static class Crockery
{
    static readonly Paint Coffee = 0x6E3A1C, Tea = 0xD9862B, Handle = Paint.Satin(0x2A2A33);

    public static Solid Mug(PropColour colour) =>
        Drum(.66f, .76f, .13f, colour)
            .Cut(Drum(.52f, .7f, .08f, White).At(0, .24f, 0))
            .Add(Drum(.53f, .05f, .01f, Coffee).At(0, .5f, 0), .01f)
            .Add(Wire(.12f, colour, V(.58f, .42f, 0), V(.94f, .42f, 0), V(1.04f, 0, 0), V(.92f, -.42f, 0), V(.58f, -.4f, 0)), .05f)
            .Coat(colour == PropColour.White ? PropColour.Blue : White, p => Flat(p) is > .6f and < .72f && p.Y is > -.56f and < -.42f)
            .Coat(colour.Darker, p => p.Y < -.7f && Flat(p) < .42f)
            .Turn(0, 22, 0);

    public static Solid ShotGlass(PropColour china) =>
        Lathe(SmoothOpen(Points(0, -.8f, .42f, -.8f, .46f, -.62f, .56f, -.2f, .76f, .76f, 0, .76f)), .03f, china)
            .Cut(Lathe(SmoothOpen(Points(0, -.3f, .36f, -.24f, .6f, 1, 0, 1)), .02f, china))
            .Add(Drum(.53f, .05f, .01f, 0xD6F0FF).At(0, .34f, 0), .01f)
            .Coat(PropColour.Blue, p => p.Y is > .5f and < .66f || Flat(p) > .3f && p.Y is > -.66f and < -.56f)
            .Coat(PropColour.Blue, p => p.Y < -.76f && Flat(p) < .25f);

    public static Solid Teacup(PropColour colour)
    {
        var cup = Lathe(SmoothOpen(Points(0, -.4f, .3f, -.4f, .5f, -.22f, .68f, .16f, .74f, .46f, 0, .46f)), .03f, colour)
            .Cut(Lathe(SmoothOpen(Points(0, -.2f, .36f, -.1f, .56f, .2f, .64f, .7f, 0, .7f)), .02f, White))
            .Add(Drum(.57f, .04f, .01f, Tea).At(0, .26f, 0), .01f)
            .Add(Ring(.2f, .075f, colour).Turn(90, 0, 0).At(.8f, .14f, 0), .04f);
        var saucer = Lathe(SmoothOpen(Points(0, -.62f, .5f, -.62f, .98f, -.4f, .96f, -.32f, .5f, -.48f, 0, -.5f)), .025f, White)
            .Coat(colour, p => Flat(p) > .74f || p.Y < -.6f && Flat(p) is > .2f and < .42f);
        if (colour == PropColour.White)
        {
            cup = cup.Coat(PropColour.Blue, p => Flat(p) > .4f && p.Y is > .26f and < .38f);
            saucer = saucer.Coat(PropColour.Blue, p => Flat(p) is > .78f and < .9f);
        }
        return saucer.Add(cup).Turn(0, 25, 0);
    }

    public static Solid Teapot(PropColour colour)
    {
        Paint trim = colour == PropColour.White ? PropColour.Blue : White;
        return Egg(.76f, .68f, .76f, colour).At(0, -.08f, 0)
            .Add(Lathe(SmoothOpen(Points(0, .72f, .12f, .71f, .4f, .6f, .46f, .48f)), .03f, trim))
            .Add(Ball(.14f, colour).At(0, .8f, 0))
            .Add(Wire(.22f, .1f, colour, V(.56f, -.24f, 0), V(.82f, -.1f, 0), V(.92f, .2f, 0), V(1.06f, .36f, 0)), .08f)
            .Add(Wire(.09f, trim, V(-.56f, .3f, 0), V(-.9f, .34f, 0), V(-1.02f, .02f, 0), V(-.9f, -.34f, 0), V(-.6f, -.34f, 0)), .05f)
            .Add(Drum(.46f, .08f, .05f, trim).At(0, -.74f, 0))
            .Coat(trim, p => Flat(p) is > .4f and < .8f && MathF.Abs(p.Y + .1f) < .34f && Spots(p + V(0, .1f, 0), .5f) < .13f)
            .Turn(0, 24, 0);
    }

    public static Solid Pan(PropColour colour) =>
        Cone(.66f, .82f, .16f, .07f, colour)
            .Cut(Cone(.56f, .7f, .16f, .05f, Paint.Satin(colour.Darker)).At(0, .1f, 0))
            .Coat(Steel, p => p.Y < -.13f && Flat(p) is > .2f and < .34f)
            .Add(Rod(V(.74f, .04f, 0), V(1.42f, .07f, 0), .13f, .17f, Handle))
            .Add(Ring(.15f, .085f, Handle).At(1.66f, .08f, 0), .05f)
            .Turn(0, 45, 0).Turn(90, 0, 0);

    public static Solid Pot(PropColour colour) =>
        Drum(.8f, .5f, .12f, colour).At(0, -.22f, 0)
            .Add(Lathe(SmoothOpen(Points(0, .54f, .3f, .5f, .74f, .36f, .84f, .28f, 0, .26f)), .03f, colour.Lighter))
            .Add(Ring(.83f, .05f, Steel).At(0, .28f, 0))
            .Add(Rod(V(0, .5f, 0), V(0, .64f, 0), .09f, Handle).Add(Egg(.2f, .13f, .2f, Handle).At(0, .72f, 0)))
            .Add(Wire(.09f, Handle, V(.74f, 0, -.26f), V(.98f, .02f, -.2f), V(.98f, .02f, .2f), V(.74f, 0, .26f)).Mirror())
            .Coat(colour == PropColour.White ? PropColour.Blue : White, p => Flat(p) > .7f && p.Y < .1f && MathF.Abs(p.Y + .46f) < .05f);
}
