/*
 * Builds the forms that a model is put together from. A solid here is a function from a point to a
 * Sample, together with the centre and radius of a ball around the form, in which Mesher looks for
 * the surface. What does not depend on the point is worked out once, outside the function, because
 * the function runs for a great many points. Flat figures go through Outline, whose distance is
 * then given depth or turned about an axis. The second half makes the point lists for those
 * figures and the curve that Wire follows.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Content.Modelling;

/// <summary>The basic solids. Sizes are half extents, measured from the middle; <c>round</c> is the bevel radius.</summary>
public static class Forms
{
    public static Vector3 V(float x, float y, float z) => new(x, y, z);

    public static Solid Ball(float radius, Paint paint) =>
        new([MethodImpl(Speed.Hot)] (p) => new(p.Length() - radius, paint), default, radius);

    /// <summary>An ellipsoid.</summary>
    public static Solid Egg(float x, float y, float z, Paint paint)
    {
        var radii = new Vector3(x, y, z);
        // The least radius is the depth reported at the very middle; the greatest is the radius of
        // the bounding ball.
        float least = MathF.Min(x, MathF.Min(y, z)), most = MathF.Max(x, MathF.Max(y, z));
        return new([MethodImpl(Speed.Hot)] (p) =>
        {
            // k0 is the length of the point in units of the radii, 1 on the surface; k0 / k1
            // scales k0 - 1 back to a distance. With radii 2, 1, 1 the point (4, 0, 0) has k0 = 2
            // and k1 = 1, which gives 2. Off the axes this is an estimate.
            float k0 = (p / radii).Length(), k1 = (p / (radii * radii)).Length();
            // At the middle both lengths are 0 and the quotient would be NaN.
            return new(k1 < 1e-5f ? -least : k0 * (k0 - 1) / k1, paint);
        }, default, most);
    }

    public static Solid Block(float x, float y, float z, float round, Paint paint)
    {
        // The bevel is taken off the sizes here and added back as distance below, so the block
        // keeps its outer size. Round must not exceed the smallest half extent, or the core turns
        // negative and the sides fall short.
        var core = new Vector3(x, y, z) - new Vector3(round);
        return new([MethodImpl(Speed.Hot)] (p) =>
        {
            var q = Vector3.Abs(p) - core;
            // Outside, only the axes on which the point overshoots the core count; inside, the
            // first term is 0 and the second finds the nearest face. Block(2, 1, 1, .2) at (3, 0,
            // 0) has q.X = 1.2, so 1.2 + 0 - .2 = 1.
            return new(Vector3.Max(q, default).Length() + MathF.Min(MathF.Max(q.X, MathF.Max(q.Y, q.Z)), 0) - round, paint);
        }, default, new Vector3(x, y, z).Length());
    }

    /// <summary>A standing cylinder.</summary>
    public static Solid Drum(float radius, float height, float round, Paint paint) => Cone(radius, radius, height, round, paint);

    /// <summary>A standing cylinder whose radius runs from <paramref name="bottom"/> to <paramref name="top"/>.</summary>
    public static Solid Cone(float bottom, float top, float height, float round, Paint paint)
    {
        float low = bottom - round, high = top - round, half = height - round;
        // Runs from the bottom rim to the top rim of the shrunken profile. The wall is measured
        // downwards from the top rim, so along is 0 at the top and 1 at the bottom.
        var slope = new Vector2(high - low, 2 * half);
        float slopeSquare = slope.LengthSquared();
        return new([MethodImpl(Speed.Hot)] (p) =>
        {
            // The form is round about the y axis, so radius and height are enough.
            var q = new Vector2(MathF.Sqrt(p.X * p.X + p.Z * p.Z), p.Y);
            // Towards the nearer end disc: x is what sticks out over its rim, 0 where the point is
            // above or below the disc.
            var cap = new Vector2(q.X - MathF.Min(q.X, q.Y < 0 ? low : high), MathF.Abs(q.Y) - half);
            float along = Math.Clamp(Vector2.Dot(new Vector2(high, half) - q, slope) / slopeSquare, 0, 1);
            var side = q - new Vector2(high, half) + slope * along;
            // Inside means inward of the wall and between the ends, both at once. A Drum of radius
            // 1, height 1 and round .1 at (2, 0, 0) has side (1.1, 0), the nearer of the two, and
            // a plus sign: 1.1 - .1 = 1.
            float sign = side.X < 0 && cap.Y < 0 ? -1 : 1;
            return new(sign * MathF.Sqrt(MathF.Min(cap.LengthSquared(), side.LengthSquared())) - round, paint);
        }, default, new Vector2(MathF.Max(bottom, top), height).Length());
    }

    /// <summary>A ring lying flat. Turn(90, 0, 0) makes it face the player.</summary>
    public static Solid Ring(float radius, float thickness, Paint paint) => new([MethodImpl(Speed.Hot)] (p) =>
    {
        // First the distance to the centre circle within the plane, then with the height added;
        // the tube is a thickness around that circle.
        float q = MathF.Sqrt(p.X * p.X + p.Z * p.Z) - radius;
        return new(MathF.Sqrt(q * q + p.Y * p.Y) - thickness, paint);
    }, default, radius + thickness);

    /// <summary>A rod with round ends whose radius may change from one end to the other.</summary>
    public static Solid Rod(Vector3 from, Vector3 to, float radiusFrom, float radiusTo, Paint paint)
    {
        var axis = to - from;
        float axisSquare = axis.LengthSquared(), length = MathF.Sqrt(axisSquare);
        // Half of the whole length, round ends included. With a length of 4 and radii 1 and 2 it
        // is 3.5, and the centre lies 2.5 along the axis, so the ball spans -1 to 6. The two ends
        // must differ, since the length is a divisor.
        float reach = (length + radiusFrom + radiusTo) / 2;
        var centre = from + axis * ((reach - radiusFrom) / length);
        return new([MethodImpl(Speed.Hot)] (p) =>
        {
            var q = p - from;
            float along = Math.Clamp(Vector3.Dot(q, axis) / axisSquare, 0, 1);
            // With a taper the value grows faster than the true distance, by the root of 1 +
            // (difference of radii / length)². Mesher allows for 1 / .6, which holds while the
            // radii differ by less than 4/3 of the length.
            return new((q - axis * along).Length() - (radiusFrom + (radiusTo - radiusFrom) * along), paint);
        }, centre, MathF.Max(reach, MathF.Max(radiusFrom, radiusTo)));
    }

    public static Solid Rod(Vector3 from, Vector3 to, float radius, Paint paint) => Rod(from, to, radius, radius, paint);

    /// <summary>A tube along a smooth curve through the given points.</summary>
    public static Solid Wire(float radius, Paint paint, params Vector3[] through) => Wire(radius, radius, paint, through);

    /// <summary>
    /// Needs at least two points: a single one leaves no stretch to measure. Neighbouring points
    /// must differ, because the length between them is a divisor.
    /// </summary>
    public static Solid Wire(float radiusFrom, float radiusTo, Paint paint, params Vector3[] through)
    {
        var path = Curve(through);
        var middle = path.Aggregate((a, b) => a + b) / path.Length;
        float thickest = MathF.Max(radiusFrom, radiusTo), reach = path.Max(q => (q - middle).Length()) + thickest;
        // Balls around stretches of the tube: most of them are further away than what has been found already.
        var stretches = Enumerable.Range(0, (path.Length + CurveSteps - 2) / CurveSteps).Select(i =>
        {
            // The range takes one point more than the steps, so neighbouring stretches share a
            // point and no piece is lost between them. Three given points make 17 path points and
            // two stretches, 0 to 8 and 8 to 16.
            var part = path[(i * CurveSteps)..Math.Min((i + 1) * CurveSteps + 1, path.Length)];
            var centre = (part[0] + part[^1]) / 2;
            float around = part.Max(q => (q - centre).Length()) + thickest;
            return (First: i * CurveSteps, Last: i * CurveSteps + part.Length - 1, Centre: centre, Reach: around);
        }).ToArray();
        return new([MethodImpl(Speed.Hot)] (p) =>
        {
            float best = float.MaxValue;
            foreach (var stretch in stretches)
            {
                // The tube within a stretch cannot be nearer than the edge of its ball, so a ball
                // further off than the best so far is passed over without changing the result.
                if ((p - stretch.Centre).Length() - stretch.Reach > best) continue;
                for (int i = stretch.First; i < stretch.Last; i++)
                {
                    var axis = path[i + 1] - path[i];
                    var q = p - path[i];
                    float along = Math.Clamp(Vector3.Dot(q, axis) / axis.LengthSquared(), 0, 1);
                    // The radius changes with the count of pieces passed, not with their length.
                    float share = (i + along) / (path.Length - 1);
                    best = MathF.Min(best, (q - axis * along).Length() - radiusFrom - (radiusTo - radiusFrom) * share);
                }
            }
            return new(best, paint);
        }, middle, reach);
    }

    /// <summary>Cuts a flat outline (x, y) out of a board that reaches <paramref name="depth"/> to both sides.</summary>
    public static Solid Slab(Vector2[] outline, float depth, float round, Paint paint) =>
        Slab(new Outline(outline), depth, round, paint);

    /// <summary>
    /// Takes a finished outline, which may have holes; slabs given the same one share its table of
    /// distances.
    /// </summary>
    public static Solid Slab(Outline edge, float depth, float round, Paint paint)
    {
        float half = depth - round;
        return new([MethodImpl(Speed.Hot)] (p) =>
        {
            // Both are measured to a core that is smaller by the bevel. With depth .2 and round
            // .05, a point at z = .3 well within the figure has deep = .15, and .15 - .05 = .1.
            float flat = edge.Distance(new(p.X, p.Y)) + round, deep = MathF.Abs(p.Z) - half;
            float outside = new Vector2(MathF.Max(flat, 0), MathF.Max(deep, 0)).Length();
            return new(MathF.Min(MathF.Max(flat, deep), 0) + outside - round, paint);
        }, new(edge.Centre, 0), new Vector2(edge.Reach, depth).Length());
    }

    /// <summary>
    /// A cushion: the rim is blown up to an arc that reaches <paramref name="soft"/> inwards and <paramref name="depth"/> forwards.
    /// </summary>
    public static Solid Cushion(Vector2[] outline, float depth, float soft, Paint paint)
    {
        var edge = new Outline(outline);
        var radii = new Vector2(soft, depth);
        return new([MethodImpl(Speed.Hot)] (p) =>
        {
            // Across the rim the cross-section is a quarter ellipse, measured as in Egg. Further
            // in than soft, x is held at 0, so only z counts and the face is flat at depth.
            var q = new Vector2(MathF.Max(edge.Distance(new(p.X, p.Y)) + soft, 0), p.Z);
            float k0 = (q / radii).Length(), k1 = (q / (radii * radii)).Length();
            return new(k1 < 1e-5f ? -depth : k0 * (k0 - 1) / k1, paint);
        }, new(edge.Centre, 0), new Vector2(edge.Reach, depth).Length());
    }

    /// <summary>Turns a half profile (radius, height) about the y axis: bottles, bells, bowls.</summary>
    public static Solid Lathe(Vector2[] profile, float round, Paint paint)
    {
        var closed = new List<Vector2>(profile);
        // An end that stops short of the axis gets a flat lid: a first point (.5, 0) is preceded
        // by (0, 0). OfProfile leaves out the side along the axis, which would otherwise count as
        // surface inside the body.
        if (profile[0].X > 0) closed.Insert(0, new(0, profile[0].Y));
        if (profile[^1].X > 0) closed.Add(new(0, profile[^1].Y));
        var edge = Outline.OfProfile([.. closed]);
        // Round is added outside the profile here, unlike in Block, so the reach grows by it.
        float middle = (edge.Low.Y + edge.High.Y) / 2, reach = closed.Max(q => (q - new Vector2(0, middle)).Length());
        return new([MethodImpl(Speed.Hot)] (p) => new(edge.Distance(new(MathF.Sqrt(p.X * p.X + p.Z * p.Z), p.Y)) - round, paint),
            new(0, middle, 0), reach + round);
    }

    // ---- outlines and curves ----------------------------------------------------------------------------------

    /// <summary>Writes points as plain numbers: x, y, x, y …</summary>
    public static Vector2[] Points(params float[] numbers) =>
        Enumerable.Range(0, numbers.Length / 2).Select(i => new Vector2(numbers[2 * i], numbers[2 * i + 1])).ToArray();

    /// <summary>
    /// The inner radius of 0 makes Star leave out the inner corners.
    /// </summary>
    public static Vector2[] Polygon(int corners, float radius, float firstDegrees = 90) => Star(corners, radius, 0, firstDegrees);

    /// <summary>A star; with an inner radius of 0 a plain polygon.</summary>
    public static Vector2[] Star(int tips, float outer, float inner, float firstDegrees = 90)
    {
        // Tips and inner corners take turns, so five tips give ten points, 36 degrees apart, with
        // the odd ones on the inner radius.
        int count = inner > 0 ? 2 * tips : tips;
        return Enumerable.Range(0, count).Select(i =>
        {
            float angle = firstDegrees * MathF.PI / 180 + i * MathF.Tau / count, radius = inner > 0 && i % 2 == 1 ? inner : outer;
            return new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * radius;
        }).ToArray();
    }

    public static Vector2[] Heart(float size) => Enumerable.Range(0, 48).Select(i =>
    {
        float t = i * MathF.Tau / 48;
        float x = 16 * MathF.Pow(MathF.Sin(t), 3);
        float y = 13 * MathF.Cos(t) - 5 * MathF.Cos(2 * t) - 2 * MathF.Cos(3 * t) - MathF.Cos(4 * t);
        // The curve is 16 wide to either side, so the heart reaches size left and right. Its lower
        // tip is at y = -17; the shift of 2.5 makes that -14.5 and brings the middle of the height
        // near 0.
        return new Vector2(x, y + 2.5f) / 16 * size;
    }).ToArray();

    /// <summary>Rounds a closed outline: a smooth curve through all its points.</summary>
    public static Vector2[] Smooth(params Vector2[] corners) => Enumerable.Range(0, corners.Length * 10).Select(i =>
    {
        // Corner indices wrap around, which closes the curve. With four corners, i = 37 lies .7 of
        // the way from corner 3 to corner 0, with corners 2 and 1 as the outer neighbours.
        int k = i / 10, n = corners.Length;
        return Between(corners[(k + n - 1) % n], corners[k], corners[(k + 1) % n], corners[(k + 2) % n], i % 10 / 10f);
    }).ToArray();

    /// <summary>Rounds an open profile for <see cref="Lathe"/>.</summary>
    public static Vector2[] SmoothOpen(params Vector2[] points) =>
        Curve(points.Select(p => new Vector3(p, 0)).ToArray(), 12).Select(p => new Vector2(MathF.Max(p.X, 0), p.Y)).ToArray();

    const int CurveSteps = 8;

    /// <summary>
    /// Gives (points - 1) * steps + 1 points, so four points with eight steps make 25.
    /// </summary>
    static Vector3[] Curve(Vector3[] through, int steps = CurveSteps)
    {
        // The caller's own array comes back, so a Wire through two points keeps reading it; leave
        // it unchanged afterwards.
        if (through.Length < 3) return through;
        var path = new List<Vector3>();
        for (int k = 0; k + 1 < through.Length; k++)
            for (int i = 0; i < steps; i++)
            {
                // The ends have no outer neighbour, so the next point is mirrored through the end.
                var before = k > 0 ? through[k - 1] : 2 * through[0] - through[1];
                var after = k + 2 < through.Length ? through[k + 2] : 2 * through[^1] - through[^2];
                path.Add(Between(before, through[k], through[k + 1], after, i / (float)steps));
            }
        // The steps stop short of t = 1, so the last point is added by itself.
        path.Add(through[^1]);
        return path.ToArray();
    }

    /// <summary>
    /// A Catmull-Rom spline: t = 0 gives b and t = 1 gives c, so the curve passes through the given
    /// points, while a and d only shape the bend.
    /// </summary>
    static Vector3 Between(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float t) =>
        .5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);

    static Vector2 Between(Vector2 a, Vector2 b, Vector2 c, Vector2 d, float t) =>
        .5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
}
