using System.Numerics;
using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Modelling.Solid;
using static Content.Props.Parts;
using static Content.Props.Tones;

namespace Content.Props.Household;

static class Bathroom
{
    public static Solid Duck(PropColour body) =>
        Egg(.8f, .48f, .6f, body).At(-.08f, -.42f, 0)
            .Add(Ball(.48f, body).At(.32f, .32f, 0), .14f)
            .Add(Rod(V(-.62f, -.3f, 0), V(-.98f, .12f, 0), .26f, .08f, body), .2f)
            .Add(Egg(.36f, .22f, .12f, body).Turn(0, 0, 14).At(-.2f, -.3f, .57f).MirrorDepth(), .05f)
            .Add(Egg(.27f, .08f, .24f, PropColour.Orange).At(.8f, .28f, 0).Add(Egg(.22f, .06f, .2f, 0xE8701A).At(.77f, .18f, 0)))
            .Add(Eyes(.24f, 0, 0, .1f).Turn(0, 90, 0).At(.69f, .5f, 0))
            .Turn(0, -50, 0);

    public static Solid Cleanser(PropColour soap)
    {
        var drop = Slab(Smooth(Points(0, .24f, .12f, .02f, .14f, -.1f, 0, -.22f, -.14f, -.1f, -.12f, .02f)), .04f, .03f, PropColour.Blue);
        return Lathe(SmoothOpen(Points(0, -1, .5f, -1, .56f, -.84f, .56f, -.1f, .46f, .16f, .2f, .28f, 0, .28f)), .02f, soap)
            .Add(Drum(.24f, .1f, .04f, White).At(0, .36f, 0))
            .Add(Rod(V(0, .4f, 0), V(0, .72f, 0), .08f, White))
            .Add(Wire(.12f, .09f, White, V(.2f, .8f, 0), V(-.06f, .82f, 0), V(-.44f, .78f, 0), V(-.52f, .64f, 0)))
            .Coat(soap == PropColour.White ? PropColour.Blue : White, p => Flat(p) > .4f && new Vector2(p.X / .36f, (p.Y + .5f) / .3f).Length() < 1)
            .Add(drop.At(0, -.5f, .56f).MirrorDepth())
            .Turn(0, 24, 0);
    }
}
