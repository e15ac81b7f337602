/*
 * Builds small things for the hall as solids, each method composing its own parts from a main
 * colour and fixed accents. Ribs, bands and cuts are applied to a part before it is joined to the
 * rest, which confines them to that part. No state is shared between the methods.
 */
using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Props.Parts;
using static Content.Props.Tones;

namespace Content.Props.Household;

/// <summary>What lies before the mirror in the hall.</summary>
static class Vanity
{
    public static Solid Glove(PropColour colour)
    {
        var wool = Paint.Matte(colour);
        var hand = Smooth(Points(-.42f, -.42f, -.5f, .1f, -.48f, .6f, -.2f, .96f, .14f, .96f, .38f, .62f, .4f, .24f, .48f, .1f, .66f,
            .34f, .88f, .36f, .92f, .12f,
            .7f, -.18f, .42f, -.44f));
        var heart = new Outline(Heart(.27f));
        // The heart's offsets put its centre at (-.06, .32). The cuff gets its eighteen ribs while
        // still round; Stretch then squeezes ribs and all to a depth of .5 * .72 = .36, a little
        // more than the hand's .3.
        return Slab(hand, .3f, .27f, wool)
            .Coat(Paint.Matte(PropColour.White), p => heart.Distance(new(p.X + .06f, p.Y - .32f)) < 0)   // on both sides
            .Add(Drum(.5f, .26f, .14f, Paint.Matte(PropColour.White)).Relief(p => .03f * MathF.Cos(Around(p) * 18), .04f)
                .Stretch(1, 1, .72f)
                .At(0, -.68f, 0));   // ribbed cuff
    }

    /// <summary>
    /// The slanted Cut belongs to the stick's own chain, so it cannot bite into the case or the
    /// brass collar. The three drums overlap: the case ends at .06, the collar spans .02 to .3, and
    /// the stick starts at .06.
    /// </summary>
    public static Solid Lipstick(PropColour colour) =>
        Drum(.4f, .52f, .07f, colour).At(0, -.46f, 0)
            .Coat(PropColour.White, p => MathF.Abs(p.Y + .78f) < .04f)
            .Add(Drum(.34f, .14f, .04f, Brass).At(0, .16f, 0))
            .Add(Drum(.26f, .5f, .08f, 0xFF4F86).At(0, .56f, 0)
                .Cut(Block(1, .5f, 1, .02f, 0xFF86AC).Turn(0, 0, -38).At(.32f, 1.2f, 0), .06f));   // cut slanted

    public static Solid Makeupcase(PropColour colour)
    {
        Solid Shell() => Drum(.86f, .17f, .08f, colour).Add(Ring(.84f, .045f, Brass));
        var powder = Shell()
            .Add(Drum(.68f, .04f, .02f, Paint.Matte(0xFFD3B0)).At(0, .16f, 0))
            .Add(Egg(.42f, .16f, .42f, Paint.Matte(0xFF9DBD)).At(.1f, .24f, .12f))   // puff
            .Add(Block(.3f, .035f, .09f, .03f, PropColour.White).At(.1f, .4f, .12f));   // its ribbon
        // Modelled lying face up like the powder half, so both can share Shell. The later shift by
        // -.86, the shell's radius, brings its rim to the origin, so that the 72 degree turn
        // swings it about that rim as a hinge would.
        var mirror = Shell()
            .Add(Drum(.7f, .04f, .02f, 0xBFE9FF).At(0, .16f, 0)
                .Coat(PropColour.White, p => MathF.Abs(p.X - p.Z * .6f + .1f) < .1f));
        // The lid stands up behind the powder, its mirror towards the player.
        return powder
            .Add(mirror.At(0, 0, -.86f).Turn(72, 0, 0).At(0, .14f, -.88f))
            .Add(Rod(V(-.24f, .1f, -.94f), V(.24f, .1f, -.94f), .1f, Brass))
            .Turn(90, 0, 0);
    }
}
