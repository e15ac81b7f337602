using System.Numerics;
using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Modelling.Solid;
using static Content.Props.Parts;
using static Content.Props.Tones;

namespace Content.Props.Household;

/// <summary>What lies on a desk: things to write, paint, cut and pin with.</summary>
static class Desk
{
    public static Solid CraftKnife(PropColour colour) =>
        Slab(Points(-.3f, -1, .3f, -1, .35f, .16f, -.35f, .16f), .18f, .08f, colour)   // handle
            .Relief(p => -.035f * (p.Y < -.42f ? MathF.Pow(MathF.Abs(MathF.Cos(p.Y * 19)), 4) : 0), .04f)   // ribs
            .Add(Slab(Points(-.26f, .1f, .26f, .1f, .26f, .56f, -.26f, 1), .09f, .05f, Steel)   // blade
                .Coat(Paint.Satin(0x8A93A5), p => p.Y > .24f && Every(.27f, p.Y + p.X * .85f - .1f) < .03f))   // lines to snap it at
            .Add(Block(.15f, .18f, .26f, .06f, PropColour.Black).At(0, -.12f, 0));   // slider

    public static Solid PaintTube(PropColour colour)
    {
        // Round at the shoulder, wide and flat at the crimped end.
        var body = new Solid(p =>
        {
            float t = Math.Clamp((p.Y + .86f) / 1.3f, 0, 1);
            var radii = new Vector2(float.Lerp(.54f, .4f, t), float.Lerp(.07f, .4f, MathF.Sqrt(t)));
            var q = new Vector2(p.X, p.Z);
            float k0 = (q / radii).Length(), k1 = (q / (radii * radii)).Length();
            float side = k1 < 1e-4f ? -radii.Y : k0 * (k0 - 1) / k1;
            return new(MathF.Max(side, MathF.Abs(p.Y + .21f) - .65f) * .85f, colour);
        }, new(0, -.21f, 0), .95f);
        var blot = new Outline(Smooth(Points(0, .27f, .09f, .09f, .25f, .04f, .12f, -.08f, .14f, -.26f, -.04f, -.15f, -.22f, -.2f,
            -.14f, -.02f,
            -.23f, .14f, -.07f, .1f)));
        return body
            .Coat(Trim(colour), p => p.Y is > -.46f and < .02f)   // label
            .Coat(colour, p => blot.Distance(new(p.X, p.Y + .21f)) < 0)
            .Add(Block(.57f, .1f, .085f, .05f, Steel).At(0, -.9f, 0))   // crimped end
            .Add(Cone(.39f, .2f, .1f, .05f, colour).At(0, .5f, 0), .04f)   // shoulder
            .Add(Cone(.25f, .2f, .2f, .05f, PropColour.White).Relief(p => .02f * MathF.Cos(Around(p) * 10), .03f).At(0, .78f, 0));   // cap
    }

    public static Solid Paintbrush(PropColour colour) =>
        Rod(V(0, -.9f, 0), V(0, -.02f, 0), .11f, .19f, colour)   // handle
            .Coat(Trim(colour), p => p.Y < -.84f)   // dipped end
            .Add(Cone(.17f, .24f, .16f, .04f, Steel).At(0, .14f, 0)
                .Coat(Paint.Satin(0x8A93A5), p => MathF.Abs(p.Y - .14f) < .03f))   // band
            .Add(Lathe(SmoothOpen(Points(0, .24f, .25f, .26f, .37f, .5f, .28f, .78f, .1f, .98f, 0, 1.04f)), .01f,
                colour)   // bristles full of paint
                .Coat(Paint.Satin(0xF2DFB8), p => p.Y < .42f + .06f * MathF.Sin(Around(p) * 5)));

    public static Solid Pencil(PropColour colour) =>
        Slab(Polygon(6, .27f, 0), .52f, .03f, colour).Turn(90, 0, 0).At(0, -.02f, 0)   // shaft
            .Coat(colour.Lighter, p => MathF.Abs(p.X) < .06f)   // stripe along two of the six sides
            .Add(Cone(.05f, .25f, .26f, .03f, Paint.Matte(0xF2CFA0)).At(0, -.76f, 0)   // sharpened wood
                .Coat(colour == PropColour.White ? PropColour.Black : colour, p => p.Y < -.82f))
            .Add(Drum(.265f, .1f, .03f, Steel).At(0, .58f, 0))   // band
            .Add(Drum(.25f, .17f, .12f, Paint.Satin(0xFF8FA8)).At(0, .8f, 0));   // eraser

    public static Solid Pin(PropColour colour) =>
        Lathe(SmoothOpen(Points(0, .98f, .5f, .96f, .58f, .84f, .5f, .74f, .3f, .62f, .28f, .3f, .36f, .12f, .62f, .02f, .66f, -.12f,
            .56f, -.22f,
            0, -.22f)), .02f, colour)   // spool
            .Coat(Trim(colour), p => p.Y > .9f && Flat(p) is > .2f and < .34f)   // ring on the top
            .Add(Cone(.035f, .1f, .4f, .03f, Steel).At(0, -.58f, 0));   // needle

    public static Solid Scissors(PropColour colour)
    {
        var half = Slab(Points(-.15f, -.14f, .17f, -.12f, .18f, .5f, .02f, 1.04f), .1f, .06f, Steel)
            .Add(Ring(.25f, .125f, colour).Stretch(1, 1, 1.2f).Turn(90, 0, 0).At(-.2f, -.62f, 0))   // grip
            .Add(Rod(V(0, -.1f, 0), V(-.08f, -.3f, 0), .13f, colour), .05f);
        return half.Turn(0, 0, -19).At(0, 0, .08f)
            .Add(half.Turn(0, 180, 0).Turn(0, 0, 19).At(0, 0, -.08f), .005f)
            .Add(Drum(.1f, .21f, .04f, Trim(colour)).Turn(90, 0, 0));   // screw
    }

    public static Solid RingPad(PropColour colour)
    {
        var rings = Join(.001f, Enumerable.Range(0, 9).Select(i => Ring(.2f, .046f, Steel).Turn(0, 0, 90)
            .At(-.6f + i * .15f, .84f, 0)).ToArray());
        return Block(.74f, .88f, .19f, .05f, colour)   // both covers
            .Cut(Block(1, .9f, .115f, .01f, Cream), .01f)
            .Add(Block(.69f, .83f, .13f, .02f, Paint.Matte(0xFFF3DA)), .005f)   // pages
            .Add(Block(.42f, .2f, .03f, .02f, Trim(colour)).At(0, .1f, .19f))   // label
            .Coat(colour, p => p.Z > .19f && Every(.15f, p.Y - .025f) < .022f && MathF.Abs(p.X) < .28f && MathF.Abs(p.Y - .1f) < .12f)
            .Coat(colour.Lighter, p => p.Z < -.17f && MathF.Abs(p.Y + .55f) < .1f)   // stripe behind
            .Add(rings);
    }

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
        // Like a keyhole: wide where it hangs in the lip, with a waist below the grip.
        var loop = Wire(.09f, Steel, V(-.46f, .1f, .16f), V(-.15f, .42f, .24f), V(-.26f, .8f, .34f), V(0, 1, .4f), V(.26f, .8f, .34f),
            V(.15f, .42f, .24f), V(.46f, .1f, .16f));
        return Slab(Points(-.54f, -.9f, .54f, -.9f, .12f, .1f, -.12f, .1f), .82f, .07f, colour).Turn(0, 90, 0)
            .Cut(Slab(Points(-.27f, -.7f, .27f, -.7f, .02f, .26f, -.02f, .26f), 2, .02f, colour.Darker).Turn(0, 90, 0), .03f)
            .Add(Rod(V(-.78f, .08f, .14f), V(.78f, .08f, .14f), .12f, colour).MirrorDepth(), .04f)   // rolled lips
            .Add(loop.MirrorDepth(), .01f);
    }
}
