using System.Numerics;
using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Modelling.Solid;
using static Content.Props.Parts;
using static Content.Props.Tones;

namespace Content.Props.Household;

/// <summary>Books and what lies on a desk.</summary>
static class Desk
{
    public static Solid Book(PropColour cover)
    {
        Paint gold = cover == PropColour.Yellow ? PropColour.Red : Gold;
        return Block(.7f, .9f, .27f, .07f, cover)
            .Cut(Block(.7f, 1.2f, .18f, .01f, Cream).At(.12f, 0, 0), .01f)
            .Add(Block(.6f, .82f, .19f, .02f, Paint.Matte(0xFFF1D0)).At(.02f, 0, 0)
                .Relief(p => .012f * MathF.Sin(p.Z * 60), .02f), .005f)                       // pages
            .Coat(gold, p => p.X < -.5f && MathF.Abs(MathF.Abs(p.Y) - .56f) < .07f)           // bands on the spine
            .Add(Slab(Star(5, .34f, .16f), .05f, .03f, gold).At(.08f, 0, .27f).MirrorDepth());
    }

    public static Solid BinderClip(PropColour colour)
    {
        var loop = Wire(.06f, Steel, V(-.16f, .1f, .42f), V(-.26f, .5f, .56f), V(-.3f, .86f, .7f), V(0, 1.02f, .75f), V(.3f, .86f, .7f),
            V(.26f, .5f, .56f), V(.16f, .1f, .42f));
        return Slab(Points(-.1f, -.72f, .1f, -.72f, .5f, .3f, -.5f, .3f), .8f, .06f, colour).Turn(0, 90, 0)
            .Cut(Slab(Points(0, -.9f, .06f, -.6f, .36f, .18f, -.36f, .18f, -.06f, -.6f), 2, .02f, colour.Darker).Turn(0, 90, 0), .02f)
            .Add(Rod(V(-.8f, -.68f, .12f), V(.8f, -.68f, .12f), .08f, colour).MirrorDepth(), .02f)
            .Add(loop.MirrorDepth(), .01f);
    }
}
