/*
 * Builds the sweets, with the prop's colour used for the sponge, wrapper, sleeve, shell, disc or
 * jelly. Patterns are drawn while a piece still stands in its simplest position, and only then is
 * it turned, moved or joined to the rest. Pieces that occur twice, such as the candy's fan and the
 * macaron's half, are modelled once and added again after a half turn. Stripes and spirals use
 * whole multiples of the angle around the axis, so that they close without a seam.
 */
using System.Numerics;
using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Modelling.Solid;
using static Content.Props.Parts;
using static Content.Props.Tones;

namespace Content.Props.Kitchen;

static class Sweets
{
    public static Solid CakePiece(PropColour sponge)
    {
        var crumb = Paint.Matte(sponge);
        // Draws the wedge upright and tips it to lie level at height y. A grow of .03 lets the
        // cream stand out beyond the sponge.
        Solid Layer(float y, float height, float grow, Paint paint) =>
            Slab(Points(-.98f - grow, 0, .62f + grow, -.66f - grow, .8f + grow, 0, .62f + grow, .66f + grow), height, .05f, paint)
                .Turn(90, 0, 0).At(0, y, 0);
        // The layers overlap a little, so no gap opens between them: the lowest ends at -.18 and
        // the cream above it starts at -.2.
        return Join(.01f,
                Layer(-.42f, .24f, 0, crumb), Layer(-.12f, .08f, .03f, White), Layer(.16f, .24f, 0, crumb), Layer(.42f, .07f, .03f, sponge))
            .Add(Slab(Points(.62f, -.68f, .82f, 0, .62f, .68f, .74f, .68f, .94f, 0, .74f, -.68f), .56f, .04f, White)
                .Turn(90, 0, 0).At(0, -.1f, 0)
                .Coat(sponge, p => MathF.Abs(MathF.Abs(p.Y + .12f) - .26f) < .1f), .02f)      // cream on the back edge, in stripes
            .Add(Ring(.16f, .12f, White).At(.36f, .54f, 0))
            .Add(Ball(.25f, PropColour.Red).At(.36f, .72f, 0))
            .Turn(0, 62, 0);
    }

    public static Solid Candy(PropColour wrap)
    {
        // Wrapping paper twisted together and spread to a flat fan.
        var fan = Slab(Points(-.14f, 0, .14f, 0, .62f, .5f, .4f, .62f, .2f, .56f, 0, .68f, -.2f, .56f, -.4f, .62f, -.62f, .5f), .13f, .06f, wrap)
            .Relief(p => .05f * MathF.Cos(MathF.Atan2(p.X, p.Y + .16f) * 13), .06f)
            .Coat(White, p => p.Y > .46f)
            .At(0, .46f, 0);
        // The fan already sits at .46 when it is turned by 180 degrees about the centre, which
        // carries the copy to the opposite end.
        return Ball(.56f, wrap)
            .Coat(White, p => MathF.Sin(p.Y * 8 + Around(p) * 2) > .5f)
            .Add(fan.Add(fan.Turn(0, 0, 180), 0), .06f);
    }

    public static Solid Gum(PropColour sleeve)
    {
        // A flat pack of sticks, one of them drawn out and half unwrapped.
        var stick = Block(.3f, .66f, .13f, .06f, Paint.Satin(PropColour.Pink))
            .Coat(Paint.Satin(0xE8638C), p => p.Y > .06f && Every(.2f, p.Y) < .035f)
            .Add(Block(.36f, .36f, .19f, .06f, Steel).At(0, -.36f, 0));
        // The .56 in the wave cancels the move to -.56. The coat comes before the stick, which
        // therefore stays unpainted.
        return Block(.8f, .46f, .26f, .09f, sleeve).At(0, -.56f, 0)
            .Coat(White, p => MathF.Abs(p.Y + .56f - .1f * MathF.Sin(p.X * 4)) < .12f)           // a wave all round
            .Add(stick.Turn(0, 0, -9).At(.12f, .44f, 0));
    }

    public static Solid Macaron(PropColour shell)
    {
        // Keep leaves only the part inside the block, here everything above 0, as a flat-bottomed
        // dome.
        var half = Egg(.84f, .5f, .84f, Paint.Satin(shell))
            .Keep(Block(2, 1, 2, .02f, Paint.Satin(shell)).At(0, 1, 0), .05f)
            .Add(Ring(.78f, .1f, Paint.Matte(shell)).Relief(p => .045f * MathF.Sin(Around(p) * 13) * MathF.Sin(p.Y * 30 + 1), .05f)
                .At(0, .06f, 0), .03f);                                                       // ruffled foot
        // The lift must come before the half turn below, which then places the copy underneath. At
        // .15 the halves sink .01 into the cream, which is .16 high each way.
        half = half.At(0, .15f, 0);
        return Drum(.76f, .16f, .05f, Cream).Add(half).Add(half.Turn(180, 0, 0));
    }

    /// <summary>
    /// Adding the radius to the angle winds the stripes into a spiral with two arms. The pattern
    /// measures around the Y axis, so it must be applied before the disc is tipped up.
    /// </summary>
    public static Solid Lollipop(PropColour disc) =>
        Drum(.68f, .28f, .2f, disc)
            .Coat(White, p => MathF.Sin(Around(p) * 2 + Flat(p) * 10) > .15f)
            .Turn(90, 0, 0).At(0, .36f, 0)
            .Add(Rod(V(0, -.2f, 0), V(0, -.94f, 0), .13f, White));

    public static Solid JellyCube(PropColour jelly)
    {
        // A strawberry shines through each face; red jelly holds a golden one.
        Paint fruit = jelly == PropColour.Red ? PropColour.Yellow : PropColour.Red;
        var berry = new Outline(Smooth(Points(0, -.42f, .26f, -.14f, .36f, .16f, .2f, .32f, -.2f, .32f, -.36f, .16f, -.26f, -.14f)));
        var leaves = new Outline(Star(5, .3f, .11f));
        static Vector2 OnFace(Vector3 p)
        {
            var q = Vector3.Abs(p);
            // The largest coordinate tells which face the point is on, and the other two become
            // the drawing's position: (.1, .3, .75) gives (.1, .3) and (.75, .2, -.1) gives (-.1,
            // .2). On a tie Z wins, then X.
            return q.Z >= q.X && q.Z >= q.Y ? new(p.X, p.Y) : q.X >= q.Y ? new(p.Z, p.Y) : new(p.X, p.Z);
        }
        // The coats build on each other: berry, then seeds kept .07 inside its outline, then
        // leaves over both.
        return Block(.75f, .75f, .75f, .24f, jelly)
            .Blush(jelly.Lighter, p =>                                                        // light shines through thin edges
            {
                p = Vector3.Abs(p);
                // The sum of the two smaller coordinates, less .6: -.84 at the middle of a face,
                // .21 at the middle of an edge and more towards the corners.
                return (p.X + p.Y + p.Z - MathF.Max(p.X, MathF.Max(p.Y, p.Z)) - .6f) * 1.4f;
            })
            .Coat(fruit, p => berry.Distance(OnFace(p)) < 0)
            .Coat(0xFFE9A8, p => berry.Distance(OnFace(p)) < -.07f && new Vector2(Every(.2f, OnFace(p).X), Every(.22f, OnFace(p).Y + .05f)).Length() < .035f)
            .Coat(jelly == PropColour.Green ? 0x136B2E : Tones.Leaf, p => leaves.Distance(OnFace(p) - new Vector2(0, .3f)) < 0);
    }
}
