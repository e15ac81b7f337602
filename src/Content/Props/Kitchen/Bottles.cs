/*
 * Builds drink and food containers as solids, mostly from a turned profile or a box, with labels
 * painted by tests on height and radius. Signs and Slice are the helpers: Signs sets a flat emblem
 * on front and back, and Slice makes the fruit emblem that JuicePack hands to it. In a profile the
 * first number of each pair is the radius and the second the height. Waves and ribs use sines of
 * the angle with whole-number factors, so they meet without a seam behind.
 */
using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Modelling.Solid;
using static Content.Props.Parts;
using static Content.Props.Tones;

namespace Content.Props.Kitchen;

/// <summary>Bottles, cans, cartons and jars.</summary>
static class Bottles
{
    /// <summary>A round sign on front and back.</summary>
    static Solid Signs(Solid sign, float depth) => sign.At(0, 0, depth).MirrorDepth();

    /// <summary>
    /// The profile is the same above and below, and so are the steel ends: the cutters reach in to
    /// .92 and leave a raised rim up to 1. The label's centre line swings by .12 three times
    /// around, with .17 of white to each side.
    /// </summary>
    public static Solid Can(PropColour colour) =>
        Lathe(SmoothOpen(Points(.4f, -1, .54f, -.84f, .56f, -.7f, .56f, .7f, .54f, .84f, .4f, 1)), .02f, colour)
            .Coat(Steel, p => MathF.Abs(p.Y) > .84f)
            .Cut(Drum(.36f, .1f, .03f, Steel).At(0, 1.02f, 0).Add(Drum(.36f, .1f, .03f, Steel).At(0, -1.02f, 0)), .03f)
            .Add(Ring(.13f, .05f, Steel).At(.06f, .99f, 0))
            .Coat(White, p => MathF.Abs(p.Y - .12f * MathF.Sin(Around(p) * 3)) < .17f && Flat(p) > .45f);

    public static Solid Cola(PropColour liquid)
    {
        // Black is replaced by a tone of its own; other colours pass through. The profile begins
        // and ends at radius 0, which closes foot and neck.
        var glass = Lathe(
            SmoothOpen(Points(0, -1, .34f, -1, .44f, -.8f, .36f, -.4f, .45f, -.02f, .36f, .34f, .2f, .62f, .18f, .84f, 0, .84f)),
            .02f, liquid == PropColour.Black ? 0x5A2A26 : liquid);
        // The white lines cover .165 to .255 above and below the middle, just overlapping the red
        // band that ends at .17, so no glass shows between. The cap is ridged in its own chain and
        // gets twelve ridges against the foot's eight ribs.
        return glass
            .Relief(p => p.Y < -.32f ? .025f * MathF.Cos(Around(p) * 8) : 0, .03f)            // ribs of the foot
            .Coat(PropColour.Red, p => MathF.Abs(p.Y) < .17f)
            .Coat(White, p => MathF.Abs(MathF.Abs(p.Y) - .21f) < .045f)
            .Add(Drum(.24f, .1f, .04f, PropColour.Red).Relief(p => .02f * MathF.Sin(Around(p) * 12), .03f).At(0, .9f, 0));
    }

    public static Solid Honey(PropColour amber)
    {
        var comb = new Outline(Polygon(6, .21f, 0));
        // The blush is .75 at Y = -.9 and fades to nothing at .2. The factors .94 and .342 are the
        // cosine and sine of 20 degrees, half of the 40 degree step between nine combs, so the
        // lower row sits in the gaps of the upper one. The dipper's four discs stand .13 apart
        // from X = .4, the outer two smaller.
        return Lathe(SmoothOpen(Points(0, -.82f, .54f, -.86f, .86f, -.5f, .88f, -.06f, .64f, .3f, .56f, .38f, 0, .38f)), .02f, amber)
            .Blush(0xFF9A00, p => .75f * MathF.Max(0, 1 - (p.Y + .9f) / 1.1f))
            .Coat(0xFFF3C4, p => p.Y < .2f && (comb.Distance(new(Sideways(p, 9), p.Y + .12f)) < 0      // combs all round
                || comb.Distance(new(Sideways(V(p.X * .94f + p.Z * .342f, p.Y, p.Z * .94f - p.X * .342f), 9), p.Y + .5f)) < 0))
            .Add(Egg(.6f, .24f, .6f, White).At(0, .44f, 0))                                 // cloth lid
            .Add(Drum(.68f, .05f, .04f, White).Relief(p => .06f * MathF.Sin(Around(p) * 8) * Flat(p), .08f).At(0, .32f, 0))
            .Add(Ring(.58f, .07f, PropColour.Red).At(0, .36f, 0))
            .Add(Rod(V(-.86f, .8f, .12f), V(.42f, .8f, .12f), .075f, Wood)                     // dipper
                .Add(Join(.01f, [.. Enumerable.Range(0, 4).Select(i =>
                    Drum(i is 0 or 3 ? .15f : .2f, .05f, .04f, Wood).Turn(0, 0, 90).At(.4f + i * .13f, .8f, .12f))])));
    }

    /// <summary>
    /// The lighter top follows the slant: the edge drops .34 over a width of 1.04, about .33 for
    /// each unit of X. In Slice the angle is multiplied by the radius, which turns it into a length
    /// and keeps the white lines between the fields equally wide from centre to rim. The straw
    /// starts at Y = .6, under the top, so its end is hidden.
    /// </summary>
    public static Solid JuicePack(PropColour colour) =>
        Slab(Points(-.52f, -1, .52f, -1, .52f, .46f, -.52f, .8f), .42f, .05f, colour)         // slanted top
            .Coat(colour.Lighter, p => p.Y > .4f - .33f * p.X)
            .Coat(White, p => MathF.Abs(p.Y + .76f + .05f * MathF.Sin((p.X + p.Z) * 9)) < .075f)   // a wave all round
            .Add(Signs(Slice(.42f, colour.Darker), .42f).At(0, -.12f, 0))
            .Add(Wire(.11f, White, V(-.2f, .6f, 0), V(-.2f, 1, 0), V(-.1f, 1.12f, 0), V(.28f, 1.22f, 0))
                .Coat(PropColour.Red, p => Every(.24f, p.Y + p.X) < .05f));

    /// <summary>A fruit cut across: rind, white skin and eight fields of flesh.</summary>
    static Solid Slice(float radius, Paint flesh) =>
        Drum(radius, .05f, .03f, flesh)
            .Coat(White, p => Flat(p) is var reach && (reach > radius * .74f && reach < radius * .9f
                || reach < radius * .9f && MathF.Abs(MathF.IEEERemainder(Around(p), MathF.Tau / 8)) * reach < .028f))
            .Turn(90, 0, 0);

    /// <summary>
    /// Tomatoes and leaves are modelled once on the X axis and both repeated four times, so each
    /// star stays above its fruit. They come after the label's coat, which would otherwise paint
    /// over them.
    /// </summary>
    public static Solid Ketchup(PropColour colour) =>
        Lathe(SmoothOpen(Points(0, -1, .44f, -1, .52f, -.84f, .5f, -.2f, .52f, .2f, .42f, .42f, .24f, .5f, 0, .5f)), .02f, colour)
            .Add(Drum(.3f, .1f, .05f, White).At(0, .54f, 0))
            .Add(Cone(.23f, .07f, .22f, .05f, White).At(0, .82f, 0))
            .Coat(White, p => Flat(p) > .4f && MathF.Abs(p.Y + .32f) < .36f)                   // label
            .Add(Egg(.08f, .23f, .25f, colour).At(.5f, -.36f, 0).Around(4))                    // with tomatoes
            .Add(Slab(Star(5, .19f, .08f), .05f, .03f, PropColour.Green).Turn(0, 90, 0).At(.56f, -.18f, 0).Around(4));

    public static Solid Milk(PropColour carton)
    {
        var drop = Slab(Smooth(Points(0, .36f, .17f, .02f, .2f, -.16f, 0, -.32f, -.2f, -.16f, -.17f, .02f)), .04f, .03f, PropColour.Blue);
        // The gable's outline is drawn in X and Y and turned a quarter about Y, so its width of .5
        // fits the carton's depth and its thickness of .54 the carton's width. It starts at .3, a
        // little below the carton's top at .34, to leave no gap.
        return Block(.54f, .68f, .5f, .05f, carton).At(0, -.34f, 0)
            .Add(Slab(Points(-.5f, .3f, .5f, .3f, .06f, .78f, .06f, 1, -.06f, 1, -.06f, .78f), .54f, .04f, carton).Turn(0, 90, 0), .01f)
            .Coat(PropColour.Blue, p => p.Y < -.66f + .09f * MathF.Sin((p.X + p.Z) * 7) || p.Y > .86f)
            .Add(Signs(drop, .5f).At(0, -.16f, 0));
    }

    /// <summary>
    /// || binds before ?:, so both height ranges get the ten ribs and the rest stays smooth. The
    /// white label lies between the two ranges. The strawberry is set out by .5, the radius of the
    /// body.
    /// </summary>
    public static Solid StrawberryMilk(PropColour colour) =>
        Lathe(SmoothOpen(Points(0, -1, .42f, -1, .5f, -.88f, .5f, .1f, .42f, .34f, .27f, .56f, .25f, .7f, 0, .7f)), .02f,
                colour.Lighter)
            .Relief(p => p.Y is > -.94f and < -.66f || p.Y is > .02f and < .4f ? .03f * MathF.Cos(Around(p) * 10) : 0, .04f)   // ribs
            .Coat(White, p => p.Y is > -.62f and < -.02f)
            .Coat(colour, p => p.Y < -.86f)
            .Add(Cone(.36f, .3f, .15f, .07f, colour).Relief(p => .025f * MathF.Sin(Around(p) * 11), .03f).At(0, .82f, 0))      // foil cap
            .Add(Signs(Slab(Smooth(Points(0, -.24f, .2f, .02f, .16f, .16f, -.16f, .16f, -.2f, .02f)), .05f, .04f, PropColour.Red)
                .Add(Slab(Star(5, .14f, .06f), .06f, .03f, PropColour.Green).At(0, .16f, .02f)), .5f).At(0, -.34f, 0));

    /// <summary>
    /// Body and cup meet at Y = .36, and the dark ring at .34 covers the joint. The steel foot is
    /// .385 wide against the body's .37, so it stands out just enough to be seen.
    /// </summary>
    public static Solid Thermos(PropColour colour) =>
        Drum(.37f, .68f, .08f, colour).At(0, -.32f, 0)
            .Add(Cone(.36f, .3f, .32f, .1f, Steel).At(0, .68f, 0))                            // the lid is a cup
            .Add(Ring(.36f, .06f, Ink).At(0, .34f, 0))
            .Add(Wire(.06f, Ink, V(.34f, .34f, 0), V(.5f, .3f, 0), V(.52f, .02f, 0), V(.36f, -.04f, 0)))
            .Add(Drum(.385f, .07f, .04f, Steel).At(0, -.93f, 0))
            .Coat(White, p => Flat(p) > .3f && MathF.Abs(p.Y + .5f) < .06f);
}
