/*
 * Builds bathroom toys as solids, each from one colour that the caller picks. A method starts with
 * a main body, then adds, cuts and paints in a chain, and the order counts: a coat covers what
 * stands so far, while parts added later keep their own paint. Second colours are derived from the
 * first, with exceptions where the two would not stand apart. No state is kept between calls.
 */
using System.Numerics;
using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Modelling.Solid;
using static Content.Props.Parts;
using static Content.Props.Tones;

namespace Content.Props.Household;

static class Bathroom
{
    /// <summary>
    /// The duck is modelled in profile with its beak towards +x, so the eyes need a quarter turn of
    /// their own. The turn of the whole comes last, because the positions above it are given for
    /// the unturned duck.
    /// </summary>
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
        // Drop and label test for white soap alike, so they always differ: white on blue for white
        // soap, blue on white for the rest.
        var drop = Slab(Smooth(Points(0, .24f, .12f, .02f, .14f, -.1f, 0, -.22f, -.14f, -.1f, -.12f, .02f)), .04f, .03f,
            soap == PropColour.White ? White : PropColour.Blue);
        // The label is an oval around y = -.5 with no test of depth, so it lands on front and
        // back, where the mirrored drops sit at its middle.
        return Lathe(SmoothOpen(Points(0, -1, .5f, -1, .56f, -.84f, .56f, -.1f, .46f, .16f, .2f, .28f, 0, .28f)), .02f, soap)
            .Add(Drum(.24f, .1f, .04f, White).At(0, .36f, 0))
            .Add(Rod(V(0, .4f, 0), V(0, .72f, 0), .08f, White))
            .Add(Wire(.12f, .09f, White, V(.2f, .8f, 0), V(-.06f, .82f, 0), V(-.44f, .78f, 0), V(-.52f, .64f, 0)))
            .Coat(soap == PropColour.White ? PropColour.Blue : White, p => Flat(p) > .4f
                && new Vector2(p.X / .36f, (p.Y + .5f) / .3f).Length() < 1)
            .Add(drop.At(0, -.5f, .56f).MirrorDepth())
            .Turn(0, 24, 0);
    }

    /// <summary>
    /// White, pink and red sponges get a blue scouring layer; a green one gets a darker green, so
    /// that the layer still shows.
    /// </summary>
    public static Solid Sponge(PropColour colour)
    {
        var cloth = Paint.Matte(colour);
        // Green under pink would make it a melon.
        int scour = colour == PropColour.White || colour == PropColour.Pink || colour == PropColour.Red ? PropColour.Blue
            : colour == PropColour.Green ? 0x14603A : 0x1E7A4A;
        var edge = Smooth(Points(-.95f, .6f, 0, .47f, .95f, .6f, 1, 0, .95f, -.6f, 0, -.47f, -.95f, -.6f, -1, 0));
        // The pits are cut before the scouring layer is added, which keeps that layer whole. It
        // spans z -.5 to -.3 and so overlaps the foam, whose back is at -.34.
        return Slab(edge, .34f, .08f, cloth)
            .Cut(Pits(.29f, .1f, Paint.Matte(colour.Darker)), .03f)
            .Add(Slab(edge, .1f, .05f, Paint.Matte(scour)).Relief(p => .025f * MathF.Sin(p.X * 17) * MathF.Sin(p.Y * 17), .03f)
                .At(0, 0, -.4f), .005f);
    }

    /// <summary>Balls scattered through all space, one in each cell of a grid: air in foam.</summary>
    static Solid Pits(float step, float radius, Paint paint) => new(p =>
    {
        // Floor, not a cast, keeps the cells around zero the same size: with a step of .29, x =
        // -.1 falls in cell -1.
        var cell = new Vector3(MathF.Floor(p.X / step), MathF.Floor(p.Y / step), MathF.Floor(p.Z / step));
        float Chance(float seed)
        {
            // A scrambled number that depends on cell and seed alone, so every point in a cell
            // finds the same ball.
            float x = MathF.Sin(Vector3.Dot(cell, V(12.99f, 78.23f, 37.72f)) + seed) * 4375.85f;
            return x - MathF.Floor(x);
        }
        // Each ball stays inside its cell, so no neighbour needs asking.
        float size = radius * (.55f + .45f * Chance(1)), free = step - 2 * size;
        // For the sponge, size runs from .055 to .1 and free from .18 down to .09. The centre thus
        // keeps at least its own radius from each wall, as long as radius is at most half of step.
        var centre = cell * step + new Vector3(size) + new Vector3(Chance(2), Chance(3), Chance(4)) * free;
        return new(MathF.Min((p - centre).Length() - size, step * .5f), paint);
    }, default, 100);

    public static Solid Sprayer(PropColour colour)
    {
        int head = Trim(colour);
        // The flattening comes before head, trigger and nozzle are added, so it touches the bottle
        // alone. The drop is painted after the label, or the label would cover it.
        return Lathe(SmoothOpen(Points(0, -1, .4f, -1, .5f, -.88f, .5f, -.3f, .38f, 0, .18f, .22f, .17f, .4f, 0, .4f)), .02f, colour)
            .Stretch(1, 1, .8f)
            .Coat(head, p => MathF.Abs(p.Y + .6f) < .24f && MathF.Abs(p.X) < .32f)   // label on both sides
            .Coat(colour, p => new Vector2(p.X, (p.Y + .6f) * (p.Y > -.6f ? .8f : 1)).Length() < .13f)
            .Add(Drum(.24f, .1f, .04f, colour.Darker).At(0, .4f, 0))   // collar
            .Add(Slab(Smooth(Points(.4f, .52f, .42f, .78f, .1f, .96f, -.5f, .94f, -.52f, .7f, -.2f, .66f, -.16f, .46f, .16f, .46f)),
                .2f, .09f, head))
            .Add(Wire(.075f, PropColour.Red, V(-.26f, .66f, 0), V(-.32f, .46f, 0), V(-.46f, .28f, 0)).Stretch(1, 1, 1.3f))   // trigger
            .Add(Drum(.12f, .08f, .03f, PropColour.Red).Turn(0, 0, 90).At(-.58f, .82f, 0));   // nozzle
    }

    public static Solid PaperRoll(PropColour colour)
    {
        var paper = Paint.Matte(colour);
        var print = Paint.Matte(colour == PropColour.White ? 0xCBD6EA : colour.Lighter);
        // Dividing the angle by a full turn makes one round add exactly 1, so the layers join up
        // as a spiral. The hole is cut after the tube is added because it has to pass through
        // both.
        return Drum(.8f, .72f, .07f, paper)
            .Coat(print, p => Flat(p) > .76f && new Vector2(Sideways(p, 9), MathF.IEEERemainder(p.Y, .42f)).Length() < .075f)   // dots
            .Coat(Paint.Matte(colour.Darker), p => MathF.Abs(p.Y) > .68f
                && Every(1, Flat(p) * 4.5f + Around(p) / MathF.Tau) < .17f)   // layers
            .Add(Drum(.36f, .74f, .02f, Paint.Matte(0xB39A82)))   // tube
            .Cut(Drum(.27f, 2, .01f, Paint.Matte(0x8C745E)), .03f)
            .Add(Slab(Points(0, -.72f, .98f, -.72f, .98f, .72f, 0, .72f), .07f, .06f, paper)   // loose sheet
                .Coat(Paint.Matte(colour.Darker), p => MathF.Abs(p.X - .58f) < .03f && Every(.2f, p.Y) < .06f)   // where it tears off
                .Wave(.07f, 4).At(0, 0, .73f), .02f);
    }

    public static Solid Toothbrush(PropColour colour)
    {
        // The tufts are .2 high but only .18 apart, so neighbours overlap and leave no gap.
        var tufts = Join(.003f, Enumerable.Range(0, 4)
            .Select(i => Block(.27f, .1f, .33f, .06f, Paint.Satin(i % 2 == 0 ? PropColour.White : Palette.Sky))
                .At(.26f, .34f + i * .18f, 0))
            .ToArray());
        return Wire(.31f, .2f, colour, V(.02f, -.66f, 0), V(.06f, -.4f, 0), V(-.06f, 0, 0), V(-.04f, .3f, 0))   // handle
            .Coat(Trim(colour), p => p.X > .12f && p.Y is > -.72f and < -.22f && Every(.18f, p.Y) < .045f)   // grip
            .Add(Block(.15f, .44f, .38f, .13f, colour).At(-.06f, .62f, 0), .06f)   // head
            .Add(tufts);
    }
}
