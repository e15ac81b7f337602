/*
 * Makes each ball by painting a sphere with tests that get a point and tell whether a colour
 * covers it. Coats go on in order, the later over the earlier, and parts or holes follow them so
 * that they keep their own paint. Where a ball is tilted, Turn comes last, so the tests can work
 * in upright axes. The baseball and the tennis ball share the curve behind Seam; other patterns
 * come from Parts or from local functions.
 */
using System.Numerics;
using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Modelling.Solid;
using static Content.Props.Parts;
using static Content.Props.Tones;

namespace Content.Props.Sport;

/// <summary>Every ball has the radius 1 and is told apart by what is drawn or raised on it from all sides.</summary>
static class Balls
{
    public static Solid Rubberball(PropColour colour)
    {
        var star = new Outline(Star(5, .3f, .15f));
        // The stars reach .3 up and down and so stay on the belt, one in each of four fields.
        return Ball(1, colour)
            .Coat(PropColour.White, p => MathF.Abs(p.Y) < .38f)   // belt
            .Coat(PropColour.Purple, p => star.Distance(new(Sideways(p, 4), p.Y)) < 0)
            .Turn(18, 0, -14);
    }

    public static Solid Baseball(PropColour colour) =>
        Ball(1, Paint.Satin(colour)).Coat(PropColour.Red, p =>
        {
            // Stitches come every tau / 40, which is five to each of the curve's eight pieces, so
            // they meet where pieces join. Adding a share of the distance slants them.
            var (distance, along) = Seam(p);
            return distance < .035f || distance < .17f && Every(MathF.Tau / 40, along + distance * .35f) < .035f;
        }).Turn(30, 20, 0);

    /// <summary>
    /// The felt has a fixed yellow-green, whatever colour is passed.
    /// </summary>
    public static Solid Tennisball(PropColour colour) =>
        Ball(1, Paint.Matte(0x9CE03C)).Coat(Paint.Satin(PropColour.White), p => Seam(p).Distance < .085f).Turn(30, 20, 0);

    const float SeamStep = MathF.PI / 16;
    /// <summary>
    /// Seven points from -1 to 5 steps. Steps 0 to 4 are the eighth of the curve that Seam needs;
    /// one more at either end lets points near its borders find their true nearest place.
    /// </summary>
    static readonly Vector3[] seamPath = [.. Enumerable.Range(-1, 7).Select(i => SeamPoint(i * SeamStep))];

    static Vector3 SeamPoint(float t)
    {
        const float wide = .74f, bent = .26f;
        // The point lies on the unit sphere for every t, because wide and bent add up to 1; change
        // them only together.
        return V(wide * MathF.Cos(t) + bent * MathF.Cos(3 * t), wide * MathF.Sin(t) - bent * MathF.Sin(3 * t),
            2 * MathF.Sqrt(wide * bent) * MathF.Sin(2 * t));
    }

    /// <summary>
    /// The closed S-curve where two bone-shaped covers meet: how far a point is from it, and where along it. The curve repeats eight
    /// times, so the point is first moved to where the one stored piece runs.
    /// </summary>
    static (float Distance, float Along) Seam(Vector3 p)
    {
        // Brings the point onto the sphere, since distances are measured to a curve of radius 1.
        p = Vector3.Normalize(p);
        // Three symmetries of the curve fold the point into the stored eighth: a half-turn about
        // x, one about z, and a swap of x and y. The first changes y, so it must come before the
        // test of x + y.
        if (p.Z < 0) p = V(p.X, -p.Y, -p.Z);
        if (p.X + p.Y < 0) p = V(-p.X, -p.Y, p.Z);
        if (p.Y > p.X) p = V(p.Y, p.X, p.Z);
        float nearest = float.MaxValue, place = 0;
        for (int i = 0; i + 1 < seamPath.Length; i++)
        {
            Vector3 edge = seamPath[i + 1] - seamPath[i], q = p - seamPath[i];
            float along = Math.Clamp(Vector3.Dot(q, edge) / edge.LengthSquared(), 0, 1), distance = (q - edge * along).Length();
            // Index 1 is where t is 0, hence the - 1: halfway along edge 2 gives 1.5 steps, about
            // .29.
            if (distance < nearest) (nearest, place) = (distance, (i + along - 1) * SeamStep);
        }
        return (nearest, place);
    }

    public static Solid Basketball(PropColour colour) =>
        Ball(1, Paint.Satin(colour)).Coat(Paint.Satin(0x2E2530), p =>
        {
            // Absolute values draw both sides at once: two great circles, and two curves that bow
            // to within .39 of the middle plane.
            var q = Vector3.Abs(p);
            return q.X < .045f || q.Y < .045f || MathF.Abs(new Vector2(q.X - 1.12f, p.Z).Length() - .73f) < .045f;
        }).Turn(20, 25, 14);

    public static Solid Bowlingball(PropColour colour)
    {
        static float Swirl(Vector3 p) => MathF.Sin(p.X * 3.2f + 1.8f * MathF.Sin(p.Y * 2.7f + p.Z * 1.7f) + MathF.Sin(p.Z * 4.1f + p.X));
        // Each rod runs from .6 to 1.2 along its direction, so it breaks through the surface and
        // leaves a hole about .4 deep.
        var holes = new[] { V(-.2f, .42f, 1), V(.2f, .42f, 1), V(0, .02f, 1) }
            .Select(way => Vector3.Normalize(way))
            .Select(way => Rod(way * .6f, way * 1.2f, .125f, Ink));
        return Ball(1, colour)
            .Coat(colour.Lighter, p => Swirl(p) is > .55f and < .86f)
            .Coat(colour.Darker, p => Swirl(p) < -.8f)
            .Cut(Join([.. holes]), .03f);
    }

    public static Solid Exerciseball(PropColour colour)
    {
        const float step = .27f;
        // Is 1 on a ridge and falls to 0 at .05 beside it. The limit of 3.5 steps lies midway
        // between two ridges, so seven of them stay whole.
        float Ridge(Vector3 p) => MathF.Abs(p.Y) < 3.5f * step ? MathF.Max(0, 1 - Every(step, p.Y) / .05f) : 0;
        // Lighter would hardly show on white, where a channel of 246 only becomes 249.
        int ring = colour == PropColour.Black ? 0x6A6F82 : colour == PropColour.White ? 0xBFD3EE : colour.Lighter;
        // The radius leaves room for the ridges: .96 + .035 stays below 1.
        return Ball(.96f, Paint.Matte(colour))
            .Relief(p => .035f * MathF.Sqrt(Ridge(p)), .04f)
            .Coat(Paint.Matte(ring), p => Ridge(p) > .1f)
            .Add(Drum(.13f, .03f, .02f, Trim(colour)).At(0, .98f, 0).Add(Drum(.13f, .03f, .02f, Trim(colour)).At(0, -.98f, 0)));   // valve
    }

    public static Solid Medicineball(PropColour colour)
    {
        var seam = Paint.Satin(0xF0C27E);
        // Its ends lie .955 from the middle, inside the ball, so the grip joins on. It sits at
        // angle 0, midway between the seams at 30 degrees to either side.
        var grip = Wire(.1f, seam, V(.9f, -.32f, 0), V(1.06f, -.16f, 0), V(1.06f, .16f, 0), V(.9f, .32f, 0)).Stretch(1, 1, 1.5f);
        return Ball(1, Paint.Satin(colour))
            .Relief(p => -.05f * MathF.Max(0, 1 - ToSeam(p) / .11f), .06f)
            .Coat(seam, p => ToSeam(p) < .07f || MathF.Abs(p.Y) > .93f)
            .Add(grip.Mirror());

        // Three great circles through the poles: six panels.
        static float ToSeam(Vector3 p) => MathF.Abs(MathF.Sin(MathF.IEEERemainder(Around(p) - MathF.PI / 6, MathF.PI / 3))) * Flat(p);
    }

    public static Solid Pingpongball(PropColour colour)
    {
        var star = new Outline(Star(5, .2f, .1f));
        // The seam stops at .34, clear of the belt of stars. Three stars span .62 to either side,
        // which fits a field that is .707 wide each way at the equator.
        return Ball(1, Paint.Satin(colour))
            .Coat(Paint.Satin(colour == PropColour.White ? 0xCBD5E6 : colour.Darker), p => MathF.Abs(p.X) < .03f && MathF.Abs(p.Y) > .34f)   // seam
            .Coat(Trim(colour), p => MathF.Abs(p.Y) < .3f && new[] { -.42f, 0, .42f }.Any(x => star.Distance(new(Sideways(p, 4) - x, p.Y)) < 0));
    }

    public static Solid SoccerBall(PropColour colour)
    {
        // The flat faces of the classic ball: 12 five-cornered ones and 20 six-cornered ones a little nearer to the middle.
        const float g = 1.618034f, h = .618034f;
        List<Vector3> five = [], six = [];
        // The three bits of i give the signs: 5 is a = 1, b = -1, c = 1. The other corners use
        // only two signs, so half the rounds are skipped to avoid duplicates.
        for (int i = 0; i < 8; i++)
        {
            float a = (i & 1) * 2 - 1, b = (i >> 1 & 1) * 2 - 1, c = (i >> 2 & 1) * 2 - 1;
            six.Add(V(a, b, c));
            if (c < 0) continue;
            five.AddRange([V(0, a, b * g), V(a, b * g, 0), V(b * g, 0, a)]);
            six.AddRange([V(a * h, 0, b * g), V(b * g, a * h, 0), V(0, b * g, a * h)]);
        }
        // Dividing by a face's distance from the middle makes the largest dot product belong to
        // the face that a ray through the point meets. The five-cornered faces must come first, as
        // Dark tells them by index.
        Vector3[] faces = [.. five.Select(f => Vector3.Normalize(f) / 2.327f), .. six.Select(f => Vector3.Normalize(f) / 2.267f)];
        bool Dark(Vector3 p)
        {
            float best = 0, second = 0;
            int face = 0;
            for (int i = 0; i < faces.Length; i++)
            {
                float near = Vector3.Dot(p, faces[i]);
                if (near > best) (best, second, face) = (near, best, i);
                else if (near > second) second = near;
            }
            // A near tie between the best two faces means the point is on a seam.
            return face < five.Count || best - second < .011f;
        }
        return Ball(1, colour).Coat(Slate, Dark).Turn(14, 20, 0);
    }

    public static Solid Volleyball(PropColour colour)
    {
        // Each side of a cube blown up to a ball: three strips, which run another way on each neighbour.
        static (int Side, float Across, float Along) Strip(Vector3 p)
        {
            // The largest coordinate picks the side of the cube; the other two become angles from
            // -45 to 45 degrees. Across is x, y or z in turn, which makes the strips change
            // direction.
            var q = Vector3.Abs(p);
            if (q.Z >= q.X && q.Z >= q.Y) return (p.Z > 0 ? 0 : 1, MathF.Atan(p.X / q.Z), MathF.Atan(p.Y / q.Z));
            return q.X >= q.Y
                ? (p.X > 0 ? 2 : 3, MathF.Atan(p.Y / q.X), MathF.Atan(p.Z / q.X))
                : (p.Y > 0 ? 4 : 5, MathF.Atan(p.Z / q.Y), MathF.Atan(p.X / q.Y));
        }
        // A side spans 90 degrees, so the middle strip reaches 15 degrees to either side and all
        // three are 30 wide.
        const float third = MathF.PI / 12, edge = MathF.PI / 4, seam = .034f;
        bool Middle(Vector3 p) => MathF.Abs(Strip(p).Across) < third;
        bool Gap(Vector3 p)
        {
            var (_, across, along) = Strip(p);
            return MathF.Abs(MathF.Abs(across) - third) < seam || MathF.Max(MathF.Abs(across), MathF.Abs(along)) > edge - seam;
        }
        // Opposite sides get different colours, such as 0 yellow and 1 blue. The gaps are painted
        // last, over the borders of the strips.
        return Ball(1, Paint.Satin(colour))
            .Coat(Paint.Satin(PropColour.Yellow), p => Middle(p) && Strip(p).Side is 0 or 3 or 4)
            .Coat(Paint.Satin(PropColour.Blue), p => Middle(p) && Strip(p).Side is 1 or 2 or 5)
            .Coat(Paint.Satin(0xA9B3C9), Gap)
            .Turn(16, 24, 8);
    }
}
