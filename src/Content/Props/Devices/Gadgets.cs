/*
 * Builds solid models of small devices, each from simple forms that are moved into place, joined
 * and painted. The front faces +Z and Y runs up; sizes of blocks are measured from the middle, so
 * one of .94 is 1.88 wide. Coat paints where its test on a point holds, and the chains rely on
 * order: a coat covers what has been joined so far, and parts added later keep their own paint.
 * The tests therefore repeat positions and sizes of the parts they paint, and both must be changed
 * together.
 */
using System.Numerics;
using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Modelling.Solid;
using static Content.Props.Parts;
using static Content.Props.Tones;

namespace Content.Props.Devices;

/// <summary>Things with buttons, dials and screens.</summary>
static class Gadgets
{
    /// <summary>
    /// Shared by several devices, so a change here shows in all of them.
    /// </summary>
    static readonly Paint dark = Paint.Satin(0x2B2F44), screen = 0x5CC8F7;

    /// <summary>
    /// The steel coat takes in the finder and the top of the body, and comes before the release,
    /// dial and flash so that these keep their colours. The screen's test starts at -.34 because
    /// the plate behind ends at -.35 and the body already at -.32: only the plate's face is
    /// painted.
    /// </summary>
    public static Solid Camera(PropColour colour) =>
        Block(.94f, .58f, .32f, .14f, colour)
            .Add(Block(.34f, .16f, .24f, .08f, colour).At(0, .58f, 0), .05f)   // finder
            .Coat(Steel, p => p.Y > .45f)
            .Add(Drum(.48f, .16f, .06f, PropColour.White).Turn(90, 0, 0).At(0, -.08f, .36f))   // lens
            .Add(Drum(.37f, .13f, .04f, dark).Turn(90, 0, 0).At(0, -.08f, .48f))
            .Add(Egg(.27f, .27f, .12f, 0x3F8CFF).At(0, -.08f, .58f))
            .Add(Ball(.07f, 0xCDE9FF).At(-.1f, .04f, .67f))   // glint
            .Add(Drum(.13f, .09f, .04f, PropColour.Red).At(-.62f, .62f, 0))   // release
            .Add(Drum(.15f, .06f, .03f, dark).At(.6f, .6f, 0))   // dial
            .Add(Block(.15f, .09f, .04f, .03f, 0xFFF3B0).At(.64f, .42f, .31f))   // flash
            .Add(Block(.5f, .32f, .03f, .03f, dark).At(-.16f, -.12f, -.32f))   // screen behind
            .Coat(screen, p => p.Z < -.34f && MathF.Abs(p.X + .16f) < .41f && MathF.Abs(p.Y + .12f) < .24f)
            .Add(Drum(.13f, .04f, .02f, PropColour.White).Turn(90, 0, 0).At(.62f, -.12f, -.32f));

    /// <summary>
    /// Two equal bars, one lying and one standing, each .36 as wide as long. The depth stays the
    /// same whatever the size.
    /// </summary>
    static Solid Cross(float size, Paint paint) =>
        Block(size, size * .36f, .07f, .03f, paint).Add(Block(size * .36f, size, .07f, .03f, paint), .01f);

    /// <summary>
    /// Built upright and then turned to face the viewer, so callers only have to move it, and scale
    /// it before that.
    /// </summary>
    static Solid Stick(Paint cap) =>
        Drum(.19f, .05f, .03f, Paint.Satin(0x14161F)).Add(Drum(.16f, .09f, .06f, cap).At(0, .1f, 0)).Turn(90, 0, 0);

    public static Solid Gamepad(PropColour colour)
    {
        // Pairs of x and y, clockwise from the top middle. The left half repeats the right with x
        // negated; keep it so, since sticks and shoulder buttons are mirrored too.
        var edge = Smooth(Points(0, .42f, .45f, .5f, .8f, .4f, .98f, -.1f, .94f, -.66f, .68f, -.7f, .42f, -.28f, 0, -.22f,
            -.42f, -.28f, -.68f, -.7f, -.94f, -.66f, -.98f, -.1f, -.8f, .4f, -.45f, .5f));
        // Offsets count from the middle of the button group, which lies opposite the cross at the
        // same height.
        Solid Button(float x, float y, Paint paint) => Drum(.085f, .05f, .03f, paint).Turn(90, 0, 0).At(.56f + x, .18f + y, .28f);
        // The grips are painted last; their test asks for Y below 0 and so spares the shoulder
        // buttons, which also reach behind -.1.
        return Slab(edge, .27f, .22f, Paint.Satin(colour))
            .Coat(PropColour.White, p => MathF.Abs(p.Z) < .035f)   // seam
            .Add(Cross(.19f, PropColour.White).At(-.56f, .18f, .26f))
            .Add(Join(Button(0, .15f, PropColour.Yellow), Button(0, -.15f, PropColour.Green), Button(.15f, 0, PropColour.Red),
                Button(-.15f, 0, PropColour.Blue)))
            .Add(Stick(Paint.Satin(0x6A6F82)).At(.26f, -.04f, .24f).Mirror())
            .Add(Block(.19f, .08f, .12f, .05f, PropColour.White).At(.58f, .47f, -.08f).Mirror())   // shoulder buttons
            .Coat(Paint.Satin(0x6A6F82), p => p.Z < -.1f && p.Y < 0 && Every(.13f, p.Y) < .03f && MathF.Abs(p.X) > .5f);   // grips behind
    }

    public static Solid Headphone(PropColour colour)
    {
        Paint pad = Paint.Matte(0xA9B4C8);
        // Stands on its axis here, outside up and pad down. The quarter turn below brings the red
        // ring to the outer side and the pad towards the head, and the mirror makes the other ear.
        var cup = Join(Drum(.46f, .15f, .08f, colour).At(0, .1f, 0), Drum(.42f, .17f, .13f, pad).At(0, -.12f, 0),
            Ring(.31f, .08f, PropColour.Red).At(0, .25f, 0));
        // Only the right half of the bow is given; it ends at X = 0, where its mirror image meets
        // it.
        return Wire(.14f, colour, V(.7f, -.2f, 0), V(.72f, .3f, 0), V(.48f, .76f, 0), V(0, .94f, 0)).Mirror()
            .Add(Wire(.2f, colour.Lighter, V(.5f, .72f, 0), V(.26f, .9f, 0), V(0, .95f, 0)).Mirror().Stretch(1, 1, 1.5f), .03f)   // padding
            .Coat(PropColour.Red, p => p.Y > .2f && MathF.Abs(p.Y - .62f) < .05f)
            .Add(cup.Turn(0, 0, -90).At(.7f, -.36f, 0).Mirror());
    }

    public static Solid Laptop(PropColour colour)
    {
        Paint shell = Paint.Satin(colour), key = Paint.Satin(0x3B4056);
        // The shift of .18 fits the rows to the range from -.5 to .14: they lie around -.39, -.18
        // and .03, and none is cut.
        var keyboard = Block(1, .09f, .68f, .06f, shell)
            .Coat(key, p => p.Y > .06f && MathF.Abs(p.X) < .82f && p.Z is > -.5f and < .14f && Every(.2f, p.X) < .08f
                && Every(.213f, p.Z + .18f) < .082f)
            .Coat(Paint.Satin(0xC6CEDD), p => p.Y > .06f && MathF.Abs(p.X) < .28f && p.Z is > .24f and < .56f);   // touch pad
        // Each coat lies over the one before: dark frame, screen .08 further in, then the slanted
        // reflection. The last one draws a line around the back, .12 to .2 from the edge. All this
        // is done before the lid is tilted, while its faces still look straight along Z.
        var lid = Block(1, .64f, .08f, .06f, shell)
            .Coat(key, p => p.Z > .05f && MathF.Abs(p.X) < .9f && MathF.Abs(p.Y) < .54f)
            .Coat(screen, p => p.Z > .05f && MathF.Abs(p.X) < .82f && MathF.Abs(p.Y) < .46f)
            .Coat(0xBDEBFF, p => p.Z > .05f && MathF.Abs(p.Y) < .46f && (p.X - p.Y * .5f) is > -.5f and < -.24f)   // reflection
            .Coat(Paint.Satin(0xB4C0D6), p => p.Z < -.05f && MathF.Max(MathF.Abs(p.X) - 1, MathF.Abs(p.Y) - .64f) is > -.2f and < -.12f);
        // Raising the lid by half its height puts its lower edge on the turning axis, so it leans
        // back about the hinge; only then is it moved to the rear of the keyboard.
        return keyboard
            .Add(lid.At(0, .64f, 0).Turn(-17, 0, 0).At(0, .04f, -.66f))
            .Add(Rod(V(-.6f, .06f, -.68f), V(.6f, .06f, -.68f), .1f, key));   // hinge
    }

    public static Solid Microwave(PropColour colour)
    {
        // The clock's digits glow in this colour.
        const int digit = 0x5CF08A;
        // The number ten in fat strokes, around the middle of the clock.
        static bool Digits(float x, float y) => MathF.Abs(y) < .1f
            && (MathF.Abs(x + .1f) < .03f || MathF.Abs(x - .06f) < .085f && (MathF.Abs(x - .06f) > .035f || MathF.Abs(y) > .055f));
        // Made once, outside the test that asks it for every point; a distance below 0 is inside
        // the star.
        var star = new Outline(Smooth(Star(5, .32f, .18f)));
        // Depths tell the layers apart: the door ends at .65 and the window at .68, so a glint
        // from .66 on falls on the window only. In the same way the knobs end at .71 and their
        // pointers start at .7, each running from the knob's middle upwards. One foot mirrored
        // across and in depth gives four.
        return Block(1, .62f, .6f, .12f, colour)
            .Add(Block(.62f, .46f, .05f, .04f, colour.Lighter).At(-.28f, 0, .6f))   // door
            .Add(Block(.47f, .32f, .05f, .04f, dark).At(-.32f, 0, .63f))   // window
            .Coat(0x6C7596, p => p.Z > .66f && MathF.Abs(p.X + .32f - p.Y * .5f) < .07f && MathF.Abs(p.Y) < .26f)   // glint
            .Add(Rod(V(.26f, -.3f, .74f), V(.26f, .3f, .74f), .065f, Steel)
                .Add(Rod(V(.26f, .28f, .6f), V(.26f, .28f, .74f), .05f, Steel))
                .Add(Rod(V(.26f, -.28f, .6f), V(.26f, -.28f, .74f), .05f, Steel)))
            .Add(Block(.21f, .13f, .04f, .03f, dark).At(.66f, .32f, .6f))   // clock
            .Coat(Paint.Glow(digit), p => p.Z > .62f && Digits(p.X - .66f, p.Y - .32f))
            .Add(Join(Drum(.13f, .08f, .03f, Trim(colour)).Turn(90, 0, 0).At(.66f, .02f, .63f),
                Drum(.13f, .08f, .03f, Trim(colour)).Turn(90, 0, 0).At(.66f, -.33f, .63f)))   // knobs
            .Coat(dark, p => p.Z > .7f && p.X > .5f && MathF.Abs(p.X - .66f) < .03f && (p.Y is > .02f and < .13f or > -.33f and < -.22f))
            .Coat(colour.Darker, p => p.X < -.95f && p.Z < .3f && MathF.Abs(p.Y) < .32f && Every(.16f, p.Y) < .035f && MathF.Abs(p.Z) < .34f)   // vents
            .Add(Block(.66f, .4f, .04f, .03f, Trim(colour)).At(0, 0, -.6f))   // a plate behind, with a star: it has no wrong way up
            .Coat(colour, p => p.Z < -.62f && star.Distance(new(p.X, p.Y)) < 0)
            .Add(Slab(Smooth(Star(5, .3f, .17f)), .04f, .03f, Trim(colour)).Turn(90, 0, 0).At(0, -.62f, 0))
            .Coat(colour.Darker, p => p.Y > .58f && p.Z < -.06f && p.Z > -.42f && MathF.Abs(p.X) < .62f && Every(.16f, p.X) < .035f)
            .Add(Drum(.1f, .06f, .03f, dark).At(.76f, -.64f, .4f).Mirror().MirrorDepth());   // feet
    }

    public static Solid Handheld(PropColour colour)
    {
        // Pairs of x and y, clockwise from the upper right, the same on both sides.
        var edge = Smooth(Points(.72f, .54f, .97f, .34f, 1, 0, .97f, -.34f, .72f, -.54f, 0, -.5f,
            -.72f, -.54f, -.97f, -.34f, -1, 0, -.97f, .34f, -.72f, .54f, 0, .5f));
        // The body ends at .17 and the frame at .2, so tests from .17 on paint the frame alone and
        // leave a rim around the screen. The inner absolute value in the last coat makes two
        // seams, at X = .62 and -.62.
        return Slab(edge, .17f, .1f, Paint.Satin(colour))
            .Add(Block(.55f, .4f, .04f, .03f, PropColour.White).At(0, 0, .16f))   // frame
            .Coat(screen, p => p.Z > .17f && MathF.Abs(p.X) < .46f && MathF.Abs(p.Y) < .31f)
            .Coat(0xBDEBFF, p => p.Z > .17f && MathF.Abs(p.Y) < .31f && (p.X - p.Y * .5f) is > -.32f and < -.16f)   // reflection
            .Add(Stick(PropColour.White).Scale(.8f).At(-.77f, .2f, .16f))
            .Add(Cross(.14f, PropColour.White).At(-.77f, -.2f, .17f))
            .Add(Drum(.11f, .07f, .04f, PropColour.Red).Turn(90, 0, 0).At(.76f, .2f, .17f))
            .Add(Drum(.11f, .07f, .04f, PropColour.Yellow).Turn(90, 0, 0).At(.76f, -.16f, .17f))
            .Coat(PropColour.White, p => p.Z < -.1f && MathF.Abs(MathF.Abs(p.X) - .62f) < .035f);   // seams behind
    }

    public static Solid Stopwatch(PropColour colour)
    {
        // Twelve marks, tested while the dial still lies flat. The angle times the distance from
        // the middle is a length along the circle, so a mark stays equally wide instead of
        // spreading outwards.
        bool Mark(Vector3 p) => Flat(p) is > .5f and < .64f && Every(MathF.Tau / 12, Around(p)) * Flat(p) < .035f;
        // A dial on either side: a plain back looks like a tyre.
        var dial = Ring(.75f, .07f, Steel).At(0, .22f, 0)
            .Add(Drum(.7f, .04f, .02f, PropColour.White).At(0, .25f, 0).Coat(dark, Mark))
            .Turn(90, 0, 0)
            .Add(Rod(V(-.08f, -.12f, .33f), V(.26f, .4f, .33f), .05f, .035f, PropColour.Red).Add(Ball(.1f, PropColour.Red).At(0, 0, .32f)));
        // The side buttons sit .92 from the middle, just beyond the rim of .84, and are tilted by
        // 42 degrees first so that they point straight away from it.
        return Drum(.84f, .26f, .12f, colour).Turn(90, 0, 0)
            .Add(dial.MirrorDepth())
            .Add(Drum(.12f, .1f, .03f, Steel).At(0, .9f, 0))
            .Add(Drum(.2f, .1f, .05f, PropColour.Red).At(0, 1.03f, 0))   // crown
            .Add(Drum(.12f, .12f, .04f, Steel).Turn(0, 0, -42).At(.62f, .68f, 0).Mirror());   // buttons
    }
}
