/*
 * Builds the fruit props, each from a body of its own: a turned profile, an egg or ball, a flat
 * slab, joined berries or, for the banana, a hand-written distance function. Relief shapes the
 * skin, Blush and Coat colour it, and stems and leaves mostly join last so that the skin's paints
 * do not reach them. Patterns are functions of the point p, in the coordinates the solid has at
 * that step, so moving a body means moving the numbers in its patterns too. The methods keep no
 * state and do not call one another.
 */
using System.Numerics;
using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Modelling.Solid;
using static Content.Props.Parts;
using static Content.Props.Tones;

namespace Content.Props.Kitchen;

/// <summary>
/// Parts.Leaf makes a leaf shape while Tones.Leaf is a paint; the class names in front keep the two
/// apart.
/// </summary>
static class Fruit
{
    /// <summary>
    /// The profile starts and ends on the axis but bulges beyond both ends, from -.5 to -.7 and
    /// from .42 to .66, which makes the two dimples. The cheek's blush is .5 at its centre, .25 at
    /// a distance of .31 and gone at .62.
    /// </summary>
    public static Solid Apple(PropColour skin) =>
        Lathe(SmoothOpen(Points(0, -.5f, .26f, -.7f, .64f, -.5f, .84f, .08f, .68f, .56f, .34f, .66f, .1f, .5f, 0, .42f)), .03f, skin)
            .Blush(0xFFAE1F, p => .5f * MathF.Max(0, 1 - (p - V(-.35f, .62f, .35f)).Length() / .62f))   // sunny cheek
            .Blush(0xFFC83C, p => p.Y > 0 ? 0 : MathF.Max(0, .8f - new Vector2(p.X, p.Z).Length() / .42f))   // a large one makes it an orange
            .Add(Slab(Star(5, .3f, .13f), .07f, .03f, Stem).Turn(90, 0, 0).At(0, -.62f, 0))   // where the blossom was
            .Add(Stalk(.46f, .07f).At(0, .42f, 0))
            .Add(Parts.Leaf(.62f, .22f).Turn(0, 25, 18).At(.06f, .7f, 0));

    /// <summary>
    /// The stem paint goes on last, over the upper stem and the final .03 of the lower end, where
    /// Along is below -.97.
    /// </summary>
    public static Solid Banana(PropColour skin)
    {
        // Five flat sides around a bent middle line, thick half way and thin at both ends.
        const float bend = .92f, half = 1, thick = .36f;
        // Used as the directions in which the five flat sides face.
        Vector2[] sides = Polygon(5, 1, 36);
        // Straightens the banana: Along is the arc length from its middle, Out the distance beyond
        // a circle of radius .92 around (.92, 0). The origin gives (0, 0), and (-.1, 0, 0) gives
        // (0, .1).
        static (float Along, float Out) Bent(Vector3 p) =>
            (MathF.Atan2(p.Y, bend - p.X) * bend, new Vector2(bend - p.X, p.Y).Length() - bend);
        // The best match between the point's direction and a side: 1 in the middle of a side,
        // about .81 on an edge. The blush of 1.4 * (.9 - Ridge) is therefore above zero only near
        // the edges.
        float Ridge(Vector3 p) => sides.Max(side => Vector2.Dot(side, Vector2.Normalize(new(Bent(p).Out, p.Z))));
        return new Solid(p =>
            {
                var (along, outwards) = Bent(p);
                // The logarithm of this sum, divided by 20, is a soft maximum over the sides.
                // Where two sides tie it lies about .035 above either, which rounds the edge. The
                // clamp holds the exponent at 40 or less, far from float overflow.
                float sum = sides.Sum(side => MathF.Exp(Math.Clamp(Vector2.Dot(side, new(outwards, p.Z)), -1, 2) * 20));   // soft edges
                // The cube keeps the middle thick: .36 at the centre, .333 half way along and .144
                // at the ends.
                float end = MathF.Abs(along) / half, width = thick * (1 - .6f * end * end * end);
                // The larger of the two values keeps only what lies within both the sides and the
                // ends. Bending and tapering make it an inexact distance; the factor .7 shrinks it
                // without moving the surface, which is at zero.
                return new(MathF.Max(MathF.Log(sum) / 20 - width, MathF.Abs(along) - half) * .7f, Paint.Satin(skin));
            }, V(.1f, 0, 0), 1.2f)
            .Blush(0xD9A400, p => 1.4f * (.9f - Ridge(p)))
            .Add(Rod(V(.46f, .8f, 0), V(.82f, .94f, 0), .15f, .12f, Paint.Satin(skin)), .16f)       // stem
            .Coat(Stem, p => p.X > .72f && p.Y > .7f || p.Y < -.6f && Bent(p).Along < .03f - half);
    }

    public static Solid Blueberry(PropColour _)
    {
        // The paints are fixed and the argument is ignored; the parameter lets the method stand in
        // the same table as the others.
        Paint skin = Paint.Satin(0x5B5FC0), dark = Paint.Satin(0x2E2C74);
        // The smaller star is cut after the larger one is added and reaches down to .72, so the
        // crown becomes a raised edge around a star-shaped pit.
        return Egg(.9f, .82f, .9f, skin)
            .Add(Slab(Star(5, .58f, .3f), .1f, .07f, skin).Turn(90, 0, 0).At(0, .78f, 0), .1f)            // low crown
            .Cut(Slab(Star(5, .4f, .2f), .2f, .03f, dark).Turn(90, 0, 0).At(0, .92f, 0), .04f)
            .Cut(Ball(.14f, dark).At(0, -.88f, 0), .08f)
            .Blush(0xB9C0EC, p => .7f * MathF.Exp(-6 * (p.Y - .05f) * (p.Y - .05f)));                     // dusty bloom
    }

    public static Solid Cherry(PropColour skin)
    {
        var cherry = Ball(.47f, skin).Cut(Ball(.12f, skin).At(0, .5f, 0), .16f);
        var green = Paint.Satin(0x6F8F2F);
        // Each stalk starts .11 below the top of its cherry and both end at (.05, .8, 0), where
        // the leaf grows. A cherry that is moved needs its stalk's first point moved with it.
        return cherry.At(-.48f, -.42f, 0)
            .Add(cherry.At(.48f, -.5f, .06f))
            .Add(Wire(.065f, green, V(-.48f, -.06f, 0), V(-.36f, .35f, 0), V(.05f, .8f, 0)))
            .Add(Wire(.065f, green, V(.48f, -.14f, .06f), V(.36f, .35f, .03f), V(.05f, .8f, 0)))
            .Add(Parts.Leaf(.78f, .26f).Turn(30, 8, -8).At(.05f, .8f, 0));
    }

    public static Solid Grape(PropColour skin)
    {
        (int Count, float Ring, float Y)[] rows = [(6, .54f, .34f), (4, .38f, -.06f), (3, .27f, -.44f), (1, 0, -.8f)];
        var berries = rows.SelectMany(row => Enumerable.Range(0, row.Count).Select(i =>
        {
            // The height shifts where a row starts, so that berries do not line up: the top row
            // begins 1.02 steps round, about 61 degrees, and the second -.18 steps, about -16
            // degrees.
            float turn = (i + row.Y * 3) * MathF.Tau / row.Count;
            return Ball(.31f, skin).At(MathF.Cos(turn) * row.Ring, row.Y, MathF.Sin(turn) * row.Ring);
        }));
        return Join(.02f, [.. berries])
            .Add(Ball(.42f, skin).At(0, .2f, 0))                                             // fills the middle
            .Add(Stalk(.5f, .08f).At(0, .52f, 0))
            .Add(Parts.Leaf(.72f, .34f).Turn(25, -20, 15).At(.02f, .68f, .06f));
    }

    /// <summary>
    /// The green blush grows from nothing at .62 from the middle to .26 at .72. It comes before the
    /// leaf, which sits in that range and keeps its own colour.
    /// </summary>
    public static Solid Lemon(PropColour skin) =>
        Egg(.76f, .72f, .72f, Paint.Satin(skin))
            .Add(Egg(.26f, .22f, .22f, Paint.Satin(skin)).At(.68f, 0, 0), .2f)
            .Add(Egg(.24f, .19f, .19f, Paint.Satin(skin)).At(-.68f, 0, 0), .2f)
            .Blush(0x9CCB3A, p => MathF.Max(0, MathF.Abs(p.X) - .62f) * 2.6f)                // greenish tips
            .Relief(p => -.016f * MathF.Max(0, 1 - Spots(p, .34f) / .1f), .03f)
            .Add(Parts.Leaf(.52f, .2f).Turn(0, 30, 55).At(-.72f, .22f, 0))
            .Turn(0, 0, 14);

    public static Solid Melon(PropColour skin)
    {
        // Two families of slanted lines, a little uneven, as the cork on a net melon.
        static float Net(Vector3 p)
        {
            // The whole factors 3 and 4 let the lines meet where the angle wraps round.
            float turn = Around(p), lean = p.Y * 3.4f + .22f * MathF.Sin(turn * 3);
            // Zero lies on a line of either family. Multiplying by the distance from the axis
            // keeps the lines about equally wide towards the poles, where an angle spans less
            // skin.
            return MathF.Min(MathF.Abs(MathF.Sin(turn * 4 + lean)), MathF.Abs(MathF.Sin(turn * 4 - lean))) * Flat(p);
        }
        // The cork stands at its full .03 up to a Net value of .1 and sinks to nothing at .2. The
        // paint stops at .15, half way down the slope.
        return Ball(.88f, Paint.Satin(skin))
            .Relief(p => .03f * Math.Clamp(2 - Net(p) / .1f, 0, 1), .04f)
            .Coat(Paint.Matte(0xFFFADB), p => Net(p) < .15f)
            .Add(Rod(V(0, .84f, 0), V(0, 1.08f, 0), .08f, Paint.Satin(0x7FA03C)), .05f)
            .Add(Rod(V(-.26f, 1.1f, 0), V(.26f, 1.1f, 0), .09f, Paint.Satin(0x7FA03C)), .05f);
    }

    /// <summary>
    /// Relief and Blush use the same Spots spacing of .3, which puts the darker colour in the pits.
    /// Change both together.
    /// </summary>
    public static Solid Orange(PropColour skin) =>
        Ball(.85f, Paint.Satin(skin))
            .Relief(p => -.03f * MathF.Max(0, 1 - Spots(p, .3f) / .1f), .04f)
            .Blush(0xE06C00, p => .8f * MathF.Max(0, 1 - Spots(p, .3f) / .11f))
            .Add(Slab(Star(5, .34f, .15f), .07f, .05f, Tones.Leaf).Turn(90, 0, 0).Bend(-.4f).At(0, .86f, 0))
            .Add(Drum(.07f, .07f, .03f, Stem).At(0, .94f, 0));

    public static Solid Pear(PropColour skin) =>
        Lathe(SmoothOpen(Points(0, -.82f, .35f, -.84f, .74f, -.5f, .7f, -.1f, .36f, .32f, .27f, .66f, .12f, .78f, 0, .78f)), .02f, skin)
            .Fade(0x8FC63A, -.2f, .6f)                                                        // green neck
            .Add(Slab(Star(5, .24f, .11f), .05f, .03f, Stem).Turn(90, 0, 0).At(0, -.86f, 0))  // where the blossom was
            .Add(Stalk(.34f, .07f).At(0, .74f, 0))
            .Add(Parts.Leaf(.58f, .2f).Turn(0, -15, 14).At(.05f, .86f, 0));

    /// <summary>
    /// Pits and seeds share the spacing .46, so each seed of radius .085 lies inside a pit of
    /// radius .15.
    /// </summary>
    public static Solid Strawberry(PropColour skin) =>
        Lathe(SmoothOpen(Points(0, -.92f, .2f, -.84f, .54f, -.35f, .74f, .2f, .54f, .55f, 0, .6f)), .03f, skin)
            .Relief(p => -.035f * MathF.Max(0, 1 - Spots(p, .46f) / .15f), .05f)
            .Coat(0xFFE08A, p => Spots(p, .46f) < .085f)                                      // seeds
            .Add(Parts.Leaf(.66f, .2f, LightLeaf).At(0, .68f, 0).Around(6))
            .Add(Stalk(.32f, .08f, Tones.Leaf).At(0, .62f, 0));

    public static Solid Watermelon(PropColour rind)
    {
        static bool Stripe(Vector3 p)
        {
            // A zigzag between 0 and .12 that repeats about every .24 of height.
            float jag = .12f * MathF.Abs(MathF.IEEERemainder(p.Y * 4.2f, 1)) * 2;
            // The remainder is the signed angle to the nearest of eight evenly spaced lines, so a
            // stripe is .1 to .22 radians wide on either side of its line.
            return MathF.Abs(MathF.IEEERemainder(Around(p), MathF.Tau / 8)) < .1f + jag;
        }
        return Ball(.92f, rind)
            .Coat(0x0F7A38, Stripe)
            .Add(Wire(.09f, .07f, Paint.Satin(0x8BA23C), V(0, .88f, 0), V(.02f, 1.02f, 0), V(.16f, 1.12f, 0)), .08f)
            .Add(Ball(.12f, Paint.Satin(0xF5E9A0)).Stretch(1, .4f, 1).At(0, -.9f, 0));        // pale spot it lay on
    }

    public static Solid WatermelonPiece(PropColour flesh)
    {
        // Seventeen points make sixteen steps from 0 to half a turn, both ends included. The minus
        // sign puts the arc below the straight edge.
        var half = Enumerable.Range(0, 17)
            .Select(i => i * MathF.PI / 16)
            .Select(a => new Vector2(MathF.Cos(a), -MathF.Sin(a)) * .98f)
            .ToArray();
        // The .42 must match the lift given to the slab below, or the rind would not follow its
        // edge.
        float Out(Vector3 p) => new Vector2(p.X, p.Y - .42f).Length();
        (float X, float Y)[] seeds = [(-.5f, .2f), (-.17f, .2f), (.17f, .2f), (.5f, .2f), (-.33f, -.1f), (0, -.14f), (.33f, -.1f)];
        // The green coat must follow the pale one, since its region beyond .9 lies within that
        // beyond .82. The seeds are .29 deep against the flesh's .26 and so show on both faces.
        return Slab(half, .26f, .06f, Paint.Satin(flesh)).At(0, .42f, 0)
            .Blush(0xFF4560, p => .5f - .5f * Out(p))                                        // riper towards the heart
            .Coat(Paint.Matte(0xF4FAD2), p => Out(p) > .82f)
            .Coat(Paint.Satin(0x1E9A43), p => Out(p) > .9f)
            .Add(Join(.005f, [.. seeds.Select(seed => Egg(.055f, .095f, .29f, Ink).At(seed.X, seed.Y, 0))]), .005f);
    }
}
