using System.Numerics;
using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Modelling.Solid;
using static Content.Props.Parts;
using static Content.Props.Tones;

namespace Content.Props.Kitchen;

static class Fruit
{
    public static Solid Apple(PropColour skin) =>
        Lathe(SmoothOpen(Points(0, -.58f, .26f, -.72f, .64f, -.5f, .84f, .08f, .68f, .56f, .34f, .66f, .1f, .5f, 0, .42f)), .03f, skin)
            .Blush(0xFFAE1F, p => .6f * MathF.Max(0, 1 - (p - V(-.35f, .62f, .35f)).Length() / .62f))   // sunny cheek
            .Add(Stalk(.5f).At(0, .42f, 0))
            .Add(Parts.Leaf(.6f, .2f).Turn(0, 25, 18).At(.06f, .74f, 0));

    public static Solid Banana(PropColour skin)
    {
        var peel = Paint.Satin(skin);
        var fruit = Wire(.25f, peel, V(.34f, -.88f, 0), V(-.1f, -.48f, 0), V(-.24f, 0, 0), V(-.1f, .48f, 0), V(.3f, .86f, 0));
        var ridge = Wire(.2f, peel, V(.34f, -.88f, .06f), V(-.16f, -.48f, .09f), V(-.32f, 0, .1f), V(-.16f, .48f, .09f), V(.3f, .86f, .06f));
        return fruit
            .Add(ridge, .08f)                                                                 // the edge along the outer side
            .Add(Rod(V(.34f, .9f, 0), V(.62f, 1.1f, 0), .17f, .1f, peel), .16f)               // stem
            .Coat(Stem, p => p.X > .52f && p.Y > .9f || (p - V(.5f, -1.03f, 0)).Length() < .16f);
    }
}
