/*
 * Builds desk things as solids, each from one colour that the caller picks. Most are chains of
 * ready forms; the paint tube also needs a distance formula of its own, since its cross-section
 * changes along its length. Coats and reliefs act on what has been joined so far, so their place
 * in a chain decides which parts they touch. Parts are made to overlap slightly where they meet,
 * and cutters to reach beyond the body they open.
 */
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
    /// <summary>
    /// The ribs are pressed in before the blade is added, so they stay on the handle. The snap
    /// lines lean by .7, close to the slope of the blade's end, which drops .5 over a width of .7.
    /// </summary>
    public static Solid CraftKnife(PropColour colour) =>
        Slab(Points(-.4f, -.9f, .4f, -.9f, .46f, .14f, -.46f, .14f), .25f, .11f, colour)   // handle
            .Relief(p => -.04f * (p.Y < -.36f ? MathF.Pow(MathF.Abs(MathF.Cos(p.Y * 19)), 4) : 0), .05f)   // ribs
            .Add(Slab(Points(-.35f, .08f, .35f, .08f, .35f, .5f, -.35f, 1), .13f, .07f, Steel)   // blade
                .Coat(Paint.Satin(0x8A93A5), p => p.Y > .22f && Every(.27f, p.Y + p.X * .7f - .1f) < .035f))   // lines to snap it at
            .Add(Block(.19f, .2f, .34f, .07f, PropColour.Black).At(0, -.12f, 0));   // slider

    public static Solid PaintTube(PropColour colour)
    {
        // Round at the shoulder, wide and flat at the crimped end.
        var body = new Solid(p =>
        {
            // Runs from 0 at the crimped end, y = -.86, to 1 at the shoulder, y = .44.
            float t = Math.Clamp((p.Y + .86f) / 1.3f, 0, 1);
            // Half width and half depth of the oval at this height. The root lets the depth grow
            // fast at first: at t = .25 it is already .235, and at t = 1 both are .4, a circle.
            var radii = new Vector2(float.Lerp(.54f, .4f, t), float.Lerp(.07f, .4f, MathF.Sqrt(t)));
            var q = new Vector2(p.X, p.Z);
            float k0 = (q / radii).Length(), k1 = (q / (radii * radii)).Length();
            // An estimate of the distance to an oval, negative inside. For the circle at t = 1, a
            // point at x = .5 has k0 = 1.25 and k1 = 3.125, which gives .1. On the axis both are 0
            // and the division would fail, so the smaller radius stands in as the depth.
            float side = k1 < 1e-4f ? -radii.Y : k0 * (k0 - 1) / k1;
            // The larger of the two distances closes the tube with flat ends at y = -.86 and .44.
            // As the radii change with height, the side is only an estimate, and the factor .85
            // keeps it on the low side.
            return new(MathF.Max(side, MathF.Abs(p.Y + .21f) - .65f) * .85f, colour);
        }, new(0, -.21f, 0), .95f);
        var blot = new Outline(Smooth(Points(0, .27f, .09f, .09f, .25f, .04f, .12f, -.08f, .14f, -.26f, -.04f, -.15f, -.22f, -.2f,
            -.14f, -.02f,
            -.23f, .14f, -.07f, .1f)));
        // The blot is painted over the label in the tube's own colour, on both sides, as depth is
        // not tested.
        return body
            .Coat(Trim(colour), p => p.Y is > -.46f and < .02f)   // label
            .Coat(colour, p => blot.Distance(new(p.X, p.Y + .21f)) < 0)
            .Add(Block(.57f, .1f, .085f, .05f, Steel).At(0, -.9f, 0))   // crimped end
            .Add(Cone(.39f, .2f, .1f, .05f, colour).At(0, .5f, 0), .04f)   // shoulder
            .Add(Cone(.25f, .2f, .2f, .05f, PropColour.White).Relief(p => .02f * MathF.Cos(Around(p) * 10), .03f).At(0, .78f, 0));   // cap
    }

    /// <summary>A broad flat one, as for walls.</summary>
    public static Solid Paintbrush(PropColour colour) =>
        Slab(Smooth(Points(.2f, .1f, .2f, -.2f, .34f, -.62f, .2f, -.92f, -.2f, -.92f, -.34f, -.62f, -.2f, -.2f, -.2f, .1f)), .22f, .15f, colour)
            .Coat(Trim(colour), p => new Vector2(p.X, p.Y + .66f).Length() < .12f)   // hole to hang it by
            .Add(Block(.48f, .15f, .25f, .05f, Steel).At(0, .18f, 0), .06f)   // band
            .Add(Slab(Points(-.44f, .3f, .44f, .3f, .56f, .98f, -.56f, .98f), .24f, .1f, Paint.Satin(0xF0D9A6))   // bristles, dipped into paint
                .Relief(p => .015f * MathF.Sin(p.X * 34), .02f)
                .Coat(colour, p => p.Y > .62f + .07f * MathF.Sin(p.X * 11)));

    /// <summary>
    /// The tip is coated inside its own Add, so the limit at y = -.74 colours the cone alone. It is
    /// measured after At and so counts in the pencil's coordinates.
    /// </summary>
    public static Solid Pencil(PropColour colour) =>
        Slab(Polygon(6, .36f, 0), .44f, .03f, colour).Turn(90, 0, 0).At(0, -.04f, 0)   // shaft
            .Coat(colour.Lighter, p => MathF.Abs(p.X) < .08f)   // stripe along two of the six sides
            .Add(Cone(.06f, .33f, .26f, .04f, Paint.Matte(0xF2CFA0)).At(0, -.7f, 0)   // sharpened wood
                .Coat(colour == PropColour.White ? PropColour.Black : colour, p => p.Y < -.74f))
            .Add(Drum(.35f, .1f, .03f, Steel).At(0, .48f, 0))   // band
            .Add(Drum(.33f, .18f, .14f, Paint.Satin(0xFF8FA8)).At(0, .7f, 0));   // eraser

    /// <summary>
    /// The outline starts and ends on the axis, x = 0, so the turned spool is closed at top and
    /// bottom. The needle reaches up to y = -.18, a little way into it.
    /// </summary>
    public static Solid Pin(PropColour colour) =>
        Lathe(SmoothOpen(Points(0, .98f, .5f, .96f, .58f, .84f, .5f, .74f, .3f, .62f, .28f, .3f, .36f, .12f, .62f, .02f, .66f, -.12f,
            .56f, -.22f,
            0, -.22f)), .02f, colour)   // spool
            .Coat(Trim(colour), p => p.Y > .9f && Flat(p) is > .2f and < .34f)   // ring on the top
            .Add(Cone(.035f, .1f, .4f, .03f, Steel).At(0, -.58f, 0));   // needle

    public static Solid Scissors(PropColour colour)
    {
        var half = Slab(Points(-.2f, -.14f, .24f, -.12f, .25f, .46f, .04f, .98f), .14f, .09f, Steel)
            .Add(Ring(.27f, .16f, colour).Stretch(1, 1, 1.2f).Turn(90, 0, 0).At(-.24f, -.6f, 0))   // grip
            .Add(Rod(V(0, -.1f, 0), V(-.1f, -.28f, 0), .17f, colour), .05f);
        // The same half serves twice, the second turned about to face the other way. Both swing 19
        // degrees about the origin, where the screw sits, and they overlap between z = -.03 and
        // .03, which holds them together.
        return half.Turn(0, 0, -19).At(0, 0, .11f)
            .Add(half.Turn(0, 180, 0).Turn(0, 0, 19).At(0, 0, -.11f), .005f)
            .Add(Drum(.12f, .28f, .04f, Trim(colour)).Turn(90, 0, 0));   // screw
    }

    public static Solid RingPad(PropColour colour)
    {
        // Nine rings, .15 apart, run from x = -.6 to .6 and so lie evenly about the middle.
        var rings = Join(.001f, Enumerable.Range(0, 9).Select(i => Ring(.2f, .046f, Steel).Turn(0, 0, 90)
            .At(-.6f + i * .15f, .84f, 0)).ToArray());
        // The cutter is wider and higher than the pad, so it parts it into two loose covers. The
        // pages, at a half depth of .13 against the gap's .115, reach into both and join them
        // again.
        return Block(.74f, .88f, .19f, .05f, colour)   // both covers
            .Cut(Block(1, .9f, .115f, .01f, Cream), .01f)
            .Add(Block(.69f, .83f, .13f, .02f, Paint.Matte(0xFFF3DA)), .005f)   // pages
            .Add(Block(.42f, .2f, .03f, .02f, Trim(colour)).At(0, .1f, .19f).MirrorDepth())   // a label on either side
            .Coat(colour, p => MathF.Abs(p.Z) > .19f && Every(.15f, p.Y - .025f) < .022f && MathF.Abs(p.X) < .28f && MathF.Abs(p.Y - .1f) < .12f)
            .Add(rings);
    }

    public static Solid Book(PropColour cover)
    {
        // Gold would hardly show on yellow, so that cover gets red bands and stars.
        Paint gold = cover == PropColour.Yellow ? PropColour.Red : Gold;
        // The cutter is moved by .12 and starts at x = -.58, which leaves the spine standing while
        // the other three sides open.
        return Block(.7f, .9f, .27f, .07f, cover)
            .Cut(Block(.7f, 1.2f, .18f, .01f, Cream).At(.12f, 0, 0), .01f)
            .Add(Block(.6f, .82f, .19f, .02f, Paint.Matte(0xFFF1D0)).At(.02f, 0, 0)
                .Relief(p => .012f * MathF.Sin(p.Z * 60), .02f), .005f)                       // pages
            .Coat(gold, p => p.X < -.5f && MathF.Abs(MathF.Abs(p.Y) - .56f) < .07f)           // bands on the spine
            .Add(Slab(Star(5, .34f, .16f), .05f, .03f, gold).At(.08f, 0, .27f).MirrorDepth());
    }

    public static Solid BinderClip(PropColour colour)
    {
        var heart = new Outline(Heart(.26f));
        // Like a keyhole: wide where it hangs in the lip, with a waist below the grip. The two stand well apart.
        var loop = Wire(.13f, Steel, V(-.44f, .1f, .16f), V(-.17f, .38f, .36f), V(-.3f, .72f, .6f), V(0, .94f, .74f), V(.3f, .72f, .6f),
            V(.17f, .38f, .36f), V(.44f, .1f, .16f));
        // The quarter turn lays the outline's width along z and its length along x. The cutter
        // runs out at both ends and past the top at y = .1, which opens a narrow slit between the
        // lips. It comes after the heart, so the inside shows the darker paint.
        return Slab(Points(-.54f, -.9f, .54f, -.9f, .12f, .1f, -.12f, .1f), .82f, .07f, colour).Turn(0, 90, 0)
            .Coat(Trim(colour), p => heart.Distance(new(p.X, p.Y + .4f)) < 0)
            .Cut(Slab(Points(-.27f, -.7f, .27f, -.7f, .02f, .26f, -.02f, .26f), 2, .02f, colour.Darker).Turn(0, 90, 0), .03f)
            .Add(Rod(V(-.78f, .08f, .14f), V(.78f, .08f, .14f), .12f, colour).MirrorDepth(), .04f)   // rolled lips
            .Add(loop.MirrorDepth(), .01f);
    }
}
