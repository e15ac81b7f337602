/*
 * Builds a triangle mesh from a solid's distance field and its paints. Build runs the steps in a
 * fixed order: the constructor finds the box and the cell size, LayNet makes points and triangles,
 * DivideBorders refines them where paints meet, CutBorders splits them by paint, and Finish adds
 * normals, openness and gradients. The steps hand over through the shared lists of points, paints
 * and triangles, so a Mesher serves for one build. New points are appended and old indices stay
 * valid, while the triangle list is replaced as a whole.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Content.Modelling;

/// <summary>
/// Turns a solid into triangles. Three steps:
/// 1. surface nets over a grid that is evaluated only near the surface,
/// 2. triangles that a stripe crosses are divided on it, and those on other colour borders halved,
/// 3. what still straddles a border is cut along it, so that colours meet in a crisp line without any texture.
/// </summary>
public sealed class Mesher
{
    /// <summary>
    /// FindBox and LayNet both skip space by this share of the distance. A larger value skips more,
    /// but with a field that overstates further, parts of the surface would be missed.
    /// </summary>
    const float FieldTrust = .6f;        // fields may overstate distances by up to 1 / .6

    readonly Solid solid;
    readonly Vector3 low, high;          // the box around the surface, with a margin of one and a half cells
    readonly float cell;
    /// <summary>
    /// Points and paints run in parallel: AddPoint and AddTwin add to both, and a triangle refers
    /// to both by the same index.
    /// </summary>
    readonly List<Vector3> points = [];
    readonly List<Paint> paints = [];
    List<(int A, int B, int C)> triangles = [];

    /// <param name="detail">Grid cells along the longest side: 32 for props on the field, 56 for close views, 88 for icons.</param>
    /// <param name="smoothBorders">Whether borders run smoothly; without it, stripes only stay in one piece, with half of the triangles.</param>
    public static ToyMesh Build(Solid solid, int detail = 56, bool smoothBorders = true)
    {
        // A repeated build starts from a new Mesher, so nothing of the failed attempt remains.
        // Detail shrinks in whole numbers: 88, 79, 71.
        var mesher = new Mesher(solid, detail);
        mesher.LayNet();
        mesher.DivideBorders(smoothBorders);
        mesher.CutBorders();
        // Indices have 16 bits. A form too rich for that is built again a tenth coarser.
        return mesher.points.Count <= ushort.MaxValue ? mesher.Finish() : Build(solid, detail * 9 / 10, smoothBorders);
    }

    Mesher(Solid solid, int detail)
    {
        this.solid = solid;
        (low, high) = FindBox();
        var size = high - low;
        // Measured before the margin is added, so detail counts the cells across the body itself.
        cell = MathF.Max(size.X, MathF.Max(size.Y, size.Z)) / detail;
        // The margin puts the outermost grid corners outside the form, so the surface closes
        // before the grid ends.
        low -= new Vector3(cell * 1.5f);
        high += new Vector3(cell * 1.5f);
    }

    // ---- 1. surface nets --------------------------------------------------------------------------------------

    /// <summary>Narrows the bounding ball down to the box that really holds the surface.</summary>
    (Vector3 Low, Vector3 High) FindBox()
    {
        // The box starts inside out, so the first cube found sets it and none is taken as already
        // contained.
        Vector3 lowest = new(float.MaxValue), highest = new(float.MinValue);
        void Search(Vector3 middle, float half, int depth)
        {
            // What lies within the box known so far cannot widen it.
            Vector3 from = middle - new Vector3(half), to = middle + new Vector3(half);
            if (Vector3.Min(from, lowest) == lowest && Vector3.Max(to, highest) == highest) return;
            // Half times the root of 3 is the way from the middle of the cube to a corner.
            float distance = solid.Distance(middle), diagonal = half * 1.7321f;
            // No surface can be in a cube that is further away than its own corners. With half =
            // 1, a distance of 3 counts as 1.8 and is dropped, while 2.8 counts as 1.68 and is
            // searched.
            if (MathF.Abs(distance) * FieldTrust > diagonal) return;
            if (depth == 0)
            {
                (lowest, highest) = (Vector3.Min(lowest, from), Vector3.Max(highest, to));
                return;
            }
            // The three bits of i choose the lower or upper half on x, y and z.
            for (int i = 0; i < 8; i++)
                Search(middle + new Vector3(i & 1, i >> 1 & 1, i >> 2 & 1) * half - new Vector3(half / 2), half / 2, depth - 1);
        }
        // Five halvings leave cubes 1/32 as wide as the first, which is how closely the box fits.
        // The 2 percent gives the ball a little slack.
        Search(solid.Centre, solid.Reach * 1.02f, 5);
        return (lowest, highest);
    }

    [MethodImpl(Speed.Hot)]
    void LayNet()
    {
        // These count grid corners, not cells; there is one cell less on each axis.
        int nx = (int)((high.X - low.X) / cell) + 2, ny = (int)((high.Y - low.Y) / cell) + 2, nz = (int)((high.Z - low.Z) / cell) + 2;
        var field = new float[nx * ny * nz];
        int At(int x, int y, int z) => (x * ny + y) * nz + z;
        Vector3 Place(float x, float y, float z) => low + new Vector3(x, y, z) * cell;

        // Where the surface is far, several corners of a row are passed at once: only the sign counts there.
        for (int x = 0; x < nx; x++)
            for (int y = 0; y < ny; y++)
                for (int z = 0; z < nz;)
                {
                    float distance = solid.Distance(Place(x, y, z));
                    // With a distance of .55 and cells of .1, .55 * .6 / .1 gives 3 corners for
                    // one call. The last of them is still at least a cell from the surface, so no
                    // edge that crosses the surface ends in a copied value. At least 1 keeps the
                    // loop moving.
                    int next = Math.Min(nz, z + Math.Max(1, (int)(MathF.Abs(distance) * FieldTrust / cell)));
                    while (z < next) field[At(x, y, z++)] = distance;
                }

        // One entry per cell, found under its lowest corner; -1 means that the surface does not
        // pass through.
        var vertex = new int[field.Length];
        Array.Fill(vertex, -1);
        Span<float> corner = stackalloc float[8];
        for (int x = 0; x < nx - 1; x++)
            for (int y = 0; y < ny - 1; y++)
                for (int z = 0; z < nz - 1; z++)
                {
                    // Bits 0, 1 and 2 of a corner number stand for x, y and z. A value of exactly
                    // 0 counts as outside, here and in the quads below, and the two must agree.
                    int inside = 0;
                    for (int i = 0; i < 8; i++)
                    {
                        corner[i] = field[At(x + (i & 1), y + (i >> 1 & 1), z + (i >> 2))];
                        if (corner[i] < 0) inside++;
                    }
                    if (inside is 0 or 8) continue;
                    Vector3 sum = Vector3.Zero, slope = Vector3.Zero;
                    int crossings = 0;
                    for (int i = 0; i < 8; i++)
                        for (int axis = 1; axis < 8; axis <<= 1)
                        {
                            // Setting a bit that is clear leads along an edge to its upper end, so
                            // the 12 edges come up once each.
                            int j = i | axis;
                            if (j == i) continue;
                            // The differences along the four edges of an axis add up to the
                            // direction in which the field grows.
                            slope[axis >> 1] += corner[j] - corner[i];
                            if (corner[i] < 0 == corner[j] < 0) continue;
                            // Where the straight line between the two values passes 0: from -1 to
                            // 3 it is .25. The signs differ, so the divisor is not 0.
                            float t = corner[i] / (corner[i] - corner[j]);
                            var from = new Vector3(i & 1, i >> 1 & 1, i >> 2);
                            var to = new Vector3(j & 1, j >> 1 & 1, j >> 2);
                            sum += from + (to - from) * t;
                            crossings++;
                        }
                    var local = sum / crossings;
                    var place = Place(x + local.X, y + local.Y, z + local.Z);
                    // The lower limit avoids a division by 0; with no slope at all the point stays
                    // where it is.
                    vertex[At(x, y, z)] = AddPoint(ToSurface(place, slope / MathF.Max(slope.Length(), 1e-9f)));
                }

        // Joins the vertices of the four cells around a crossed grid edge. Unflipped, they run
        // counter-clockwise seen from the upper end of the edge.
        void Quad(int a, int b, int c, int d, bool flip)
        {
            if (a < 0 || b < 0 || c < 0 || d < 0) return;
            // Swapping two opposite corners turns the order round, so the triangles face outwards
            // whichever end of the edge is inside.
            if (flip) (b, d) = (d, b);
            // Dividing along the shorter diagonal avoids long thin triangles.
            bool shorter = (points[a] - points[c]).LengthSquared() <= (points[b] - points[d]).LengthSquared();
            triangles.AddRange(shorter ? [(a, b, c), (a, c, d)] : [(a, b, d), (b, c, d)]);
        }
        // Starts at 1 because the quads reach back to the cells before this corner.
        for (int x = 1; x < nx - 1; x++)
            for (int y = 1; y < ny - 1; y++)
                for (int z = 1; z < nz - 1; z++)
                {
                    bool here = field[At(x, y, z)] < 0;
                    if (here != field[At(x + 1, y, z)] < 0)
                        Quad(vertex[At(x, y - 1, z - 1)], vertex[At(x, y, z - 1)], vertex[At(x, y, z)], vertex[At(x, y - 1, z)], !here);
                    if (here != field[At(x, y + 1, z)] < 0)
                        Quad(vertex[At(x - 1, y, z - 1)], vertex[At(x - 1, y, z)], vertex[At(x, y, z)], vertex[At(x, y, z - 1)], !here);
                    if (here != field[At(x, y, z + 1)] < 0)
                        Quad(vertex[At(x - 1, y - 1, z)], vertex[At(x, y - 1, z)], vertex[At(x, y, z)], vertex[At(x - 1, y, z)], !here);
                }
    }

    /// <summary>
    /// The paint is read at the place given, so a point must be on the surface before it is added.
    /// </summary>
    int AddPoint(Vector3 point)
    {
        points.Add(point);
        paints.Add(solid.At(point).Paint);
        return points.Count - 1;
    }

    /// <summary>Pulls a point onto the surface, never further than half a cell.</summary>
    [MethodImpl(Speed.Hot)]
    Vector3 ToSurface(Vector3 point, Vector3 slope)
    {
        var start = point;
        // Expects a slope of length 1 or 0. Where the field is exact, a distance of .1 shrinks to
        // .01 and then .001. The limit below keeps a misleading field from throwing the point far
        // out of its cell.
        for (int i = 0; i < 2; i++) point -= slope * solid.Distance(point) * .9f;
        var move = point - start;
        float length = move.Length();
        return length > cell * .5f ? start + move * (cell * .5f / length) : point;
    }

    /// <summary>The direction in which the field grows fastest: the surface normal.</summary>
    [MethodImpl(Speed.Hot)]
    Vector3 Slope(Vector3 p, float step)
    {
        // Four corners of a tetrahedron. Their sum is 0, so the value common to the four samples
        // cancels and only the change remains, with four calls instead of six.
        Vector3 a = new(1, -1, -1), b = new(-1, -1, 1), c = new(-1, 1, -1), d = new(1, 1, 1);
        var sum = a * solid.Distance(p + a * step) + b * solid.Distance(p + b * step)
                + c * solid.Distance(p + c * step) + d * solid.Distance(p + d * step);
        float length = sum.Length();
        // Where the samples show no direction, up stands in, so that a normal has length 1.
        return length > 1e-9f ? sum / length : Vector3.UnitY;
    }

    // ---- 2. divide triangles on colour borders ------------------------------------------------------------------

    [MethodImpl(Speed.Hot)]
    void DivideBorders(bool all)
    {
        // Holds the dividing point of an edge, or -1 for an undivided one. Both triangles on the
        // edge get the same answer, so no crack opens between them.
        var middles = new Dictionary<(int, int), int>();
        int Middle(int a, int b)
        {
            var key = a < b ? (a, b) : (b, a);
            if (middles.TryGetValue(key, out int known)) return known;
            return middles[key] = Place(points[key.Item1], points[key.Item2]) is { } place ? AddPoint(ToSurface(place, Slope(place, cell * .25f))) : -1;

            Vector3? Place(Vector3 from, Vector3 to)
            {
                // The ends differ, so a border surely crosses. Without smooth borders the edge is
                // left whole for CutBorders.
                if (paints[a] != paints[b]) return all ? (from + to) / 2 : null;
                // The ends are alike, yet a stripe may run between them. Three places are tried,
                // the middle first, and the edge is divided at the first that has another paint.
                foreach (float share in (ReadOnlySpan<float>)[.5f, .3f, .7f])
                    if (solid.At(Vector3.Lerp(from, to, share)).Paint != paints[a]) return Vector3.Lerp(from, to, share);
                return null;
            }
        }
        var next = new List<(int, int, int)>(triangles.Count * 2);
        foreach (var (a, b, c) in triangles)
        {
            int ab = Middle(a, b), bc = Middle(b, c), ca = Middle(c, a);
            // The number of divided edges decides the pattern: none keeps the triangle, one makes
            // two, two make three and three make four. The corners keep their turning direction,
            // or the new triangles would face inwards.
            switch ((ab >= 0 ? 1 : 0) + (bc >= 0 ? 1 : 0) + (ca >= 0 ? 1 : 0))
            {
                case 0: next.Add((a, b, c)); break;
                case 3: next.AddRange([(a, ab, ca), (ab, b, bc), (ca, bc, c), (ab, bc, ca)]); break;
                case 1:
                    if (ab >= 0) next.AddRange([(a, ab, c), (ab, b, c)]);
                    else if (bc >= 0) next.AddRange([(b, bc, a), (bc, c, a)]);
                    else next.AddRange([(c, ca, b), (ca, a, b)]);
                    break;
                default:
                    if (ab < 0) next.AddRange([(c, ca, bc), (ca, a, bc), (a, b, bc)]);
                    else if (bc < 0) next.AddRange([(a, ab, ca), (ab, b, ca), (b, c, ca)]);
                    else next.AddRange([(b, bc, ab), (bc, c, ab), (c, a, ab)]);
                    break;
            }
        }
        triangles = next;
    }

    // ---- 3. cut along colour borders ----------------------------------------------------------------------------

    readonly Dictionary<int, Vector3> nudges = [];

    /// <summary>
    /// Afterwards the three corners of a triangle have the same paint, so no colour is blended
    /// across a border.
    /// </summary>
    [MethodImpl(Speed.Hot)]
    void CutBorders()
    {
        var crossings = new Dictionary<(int, int), Vector3>();
        var twins = new Dictionary<(int, int, Paint), int>();

        Vector3 Crossing(int a, int b)
        {
            // The order is fixed first, so that both triangles on the edge find the same crossing.
            if (a > b) (a, b) = (b, a);
            if (crossings.TryGetValue((a, b), out var known)) return known;
            float from = 0, to = 1;
            // Six halvings bring the border down to 1/64 of the edge. A third paint in between
            // counts as beyond the border.
            for (int i = 0; i < 6; i++)
            {
                float t = (from + to) / 2;
                if (solid.At(Vector3.Lerp(points[a], points[b], t)).Paint == paints[a]) from = t; else to = t;
            }
            // Keeps the cut off the ends, where it would make triangles without area: a border
            // right at a gives .0078, which becomes .02.
            return crossings[(a, b)] = Vector3.Lerp(points[a], points[b], Math.Clamp((from + to) / 2, .02f, .98f));
        }
        // Every border point exists once per colour; its normal is taken a little inside its own colour.
        int Twin(int a, int b, int owner)
        {
            var key = a < b ? (a, b, paints[owner]) : (b, a, paints[owner]);
            if (twins.TryGetValue(key, out int known)) return known;
            var point = Crossing(a, b);
            return twins[key] = AddTwin(point, points[owner], paints[owner]);
        }
        // The paint is handed in, because a sample right on the border could give either one. The
        // nudge leads 30 percent of the way to the owner and is used by Finish alone; the point
        // itself does not move.
        int AddTwin(Vector3 point, Vector3 towards, Paint paint)
        {
            points.Add(point);
            paints.Add(paint);
            nudges[points.Count - 1] = (towards - point) * .3f;
            return points.Count - 1;
        }

        var next = new List<(int, int, int)>(triangles.Count * 2);
        void Corner(int a, int b, int c)     // a differs from b and c, which are alike
        {
            // Cuts off the tip in the paint of a. The four-sided rest is divided into two
            // triangles in the paint of b and c.
            next.Add((a, Twin(a, b, a), Twin(a, c, a)));
            int ab = Twin(a, b, b), ac = Twin(a, c, c);
            next.AddRange([(ab, b, c), (ab, c, ac)]);
        }
        foreach (var (a, b, c) in triangles)
        {
            bool ab = paints[a] == paints[b], bc = paints[b] == paints[c], ca = paints[c] == paints[a];
            // The calls below turn the corners in a circle until the odd one comes first, which
            // keeps the facing.
            if (ab && bc) next.Add((a, b, c));
            else if (bc) Corner(a, b, c);
            else if (ca) Corner(b, c, a);
            else if (ab) Corner(c, a, b);
            else
            {
                // Three paints meet: each corner gets two triangles up to a common middle. That
                // middle lies inside this triangle, so it needs no entry in twins.
                var middle = (Crossing(a, b) + Crossing(b, c) + Crossing(c, a)) / 3;
                foreach (var (own, right, left) in ((int, int, int)[])[(a, b, c), (b, c, a), (c, a, b)])
                {
                    int heart = AddTwin(middle, points[own], paints[own]);
                    next.AddRange([(own, Twin(own, right, own), heart), (own, heart, Twin(own, left, own))]);
                }
            }
        }
        triangles = next;
    }

    // ---- normals and openness -----------------------------------------------------------------------------------

    [MethodImpl(Speed.Hot)]
    ToyMesh Finish()
    {
        var normals = new Vector3[points.Count];
        var openness = new float[points.Count];
        for (int i = 0; i < points.Count; i++)
        {
            // Twins share a place but are sampled on their own sides, so a crease along a border
            // stays sharp in the normals.
            var point = points[i] + nudges.GetValueOrDefault(i);
            normals[i] = Slope(point, cell * .3f);
            openness[i] = OpennessAt(points[i], normals[i]);
            var sample = solid.At(point);
            // The gradient changes only the colour; the finish stays. Paints are altered this late
            // because the earlier steps compare them to find borders.
            if (sample.Share > 0) paints[i] = paints[i] with { Rgb = Mix(paints[i].Rgb, sample.Blush, sample.Share) };
        }
        // The casts to 16 bits rely on Build, which calls this only with at most 65535 points.
        return new()
        {
            Positions = [.. points],
            Normals = normals,
            Paints = [.. paints],
            Openness = openness,
            Triangles = [.. triangles.SelectMany(t => new[] { (ushort)t.A, (ushort)t.B, (ushort)t.C })],
        };
    }

    /// <summary>
    /// Blends the three colour bytes separately: 255 towards 0 with a share of .25 gives 191. The
    /// share must lie between 0 and 1, or a byte could spill into its neighbour.
    /// </summary>
    static int Mix(int a, int b, float share)
    {
        int Channel(int shift) => (int)MathF.Round(float.Lerp(a >> shift & 255, b >> shift & 255, share)) << shift;
        return Channel(16) | Channel(8) | Channel(0);
    }

    /// <summary>Walks out along the normal: where the field grows slower than the way walked, something is near.</summary>
    [MethodImpl(Speed.Hot)]
    float OpennessAt(Vector3 point, Vector3 normal)
    {
        float hidden = 0, weight = .7f;
        // The ways are in units of the model, not in cells, so the shade does not depend on
        // detail. Nearer ones weigh more: .7, .49 and .343.
        foreach (float way in (ReadOnlySpan<float>)[.08f, .2f, .45f])
        {
            // In the open the field grows by the whole way and nothing is missing. If only .15 is
            // found after .2, a quarter is missing.
            float missing = MathF.Max(way - solid.Distance(point + normal * way), 0) / way;
            hidden += MathF.Min(missing, 1) * weight;
            weight *= .7f;
        }
        // Fully hidden adds up to 1.533, and 1 - 1.15 would be negative; the floor of .12 keeps
        // some light.
        return Math.Clamp(1 - hidden * .75f, .12f, 1);
    }
}
