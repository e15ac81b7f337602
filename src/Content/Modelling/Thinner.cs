using System.Numerics;
using System.Runtime.CompilerServices;

namespace Content.Modelling;

/// <summary>
/// Takes corners out of a mesh that nobody would miss: on flat and evenly bent places, and along straight colour borders. Each is drawn onto a
/// neighbour when form, light and colour at its old place stay what they were.
/// </summary>
sealed class Thinner
{
    /// <summary>What may change.</summary>
    /// <param name="In">How far the surface may sink.</param>
    /// <param name="Out">How far it may rise.</param>
    /// <param name="Turn">How much it may look another way.</param>
    /// <param name="Fade">How much light and colours may change.</param>
    readonly record struct Slack(float In, float Out, float Turn, float Fade)
    {
        /// <summary>What nobody sees of a thing of this size, so many times.</summary>
        public static Slack Unseen(float reach, float loss) => new(reach / 400 * loss, reach / 400 * loss, .12f * loss, .05f * loss);

        /// <summary>What the soft edge of a shadow hides. But what rises would lie in its own shadow.</summary>
        public static Slack Shaded { get; } = new(.03f, .001f, float.PositiveInfinity, float.PositiveInfinity);
    }

    const float Never = float.MaxValue;

    readonly ToyMesh mesh;
    readonly Slack slack;

    /// <summary>The corners of all triangles, and the spots that they are on: colours that meet have corners of their own on a common one.</summary>
    readonly int[] corners, spots;

    /// <summary>Where each spot is.</summary>
    readonly Vector3[] places;

    /// <summary>The triangles that meet on each spot, by the number of their first corner.</summary>
    readonly List<int>[] around;

    /// <summary>How much of what may change has changed around each spot: 0 nothing, 1 all of it.</summary>
    readonly float[] worn;

    readonly List<int> neighbours = [];

    /// <param name="loss">How many times more may change than what nobody sees.</param>
    public static ToyMesh Thin(ToyMesh mesh, float loss)
    {
        int[] spots = SpotsOf(mesh), left = new Thinner(mesh, Array.ConvertAll(mesh.Triangles, corner => (int)corner), spots, Slack.Unseen(mesh.Reach, loss)).Thin();
        int[] used = [.. left.Distinct()];
        var numbers = new ushort[mesh.Positions.Length];
        for (int i = 0; i < used.Length; i++) numbers[used[i]] = (ushort)i;
        return new()
        {
            Positions = Array.ConvertAll(used, i => mesh.Positions[i]),
            Normals = Array.ConvertAll(used, i => mesh.Normals[i]),
            Paints = Array.ConvertAll(used, i => mesh.Paints[i]),
            Openness = Array.ConvertAll(used, i => mesh.Openness[i]),
            Triangles = Array.ConvertAll(left, i => numbers[i]),
        };
    }

    /// <summary>Triangles between the mesh's own corners that throw about the same shadow. Colours and light don't matter there.</summary>
    public static ushort[] ThinShadow(ToyMesh mesh)
    {
        int[] spots = SpotsOf(mesh);
        var left = new Thinner(mesh, Array.ConvertAll(mesh.Triangles, corner => spots[corner]), spots, Slack.Shaded).Thin();
        return Array.ConvertAll(left, corner => (ushort)corner);
    }

    /// <summary>For each corner the first one at its place.</summary>
    static int[] SpotsOf(ToyMesh mesh)
    {
        var first = new Dictionary<Vector3, int>();
        return [.. mesh.Positions.Select((place, i) => first.TryGetValue(place, out int known) ? known : first[place] = i)];
    }

    Thinner(ToyMesh mesh, int[] corners, int[] spotOf, Slack slack)
    {
        (this.mesh, this.corners, this.slack, places) = (mesh, corners, slack, mesh.Positions);
        spots = Array.ConvertAll(corners, corner => spotOf[corner]);
        worn = new float[places.Length];
        around = Array.ConvertAll(worn, _ => new List<int>(8));
        for (int i = 0; i < spots.Length; i++) around[spots[i]].Add(i - i % 3);
    }

    /// <summary>Answers the corners of the triangles that are left.</summary>
    int[] Thin()
    {
        // What is missed least goes first.
        foreach (float limit in (ReadOnlySpan<float>)[.1f, .3f, .6f, 1, 1]) TakeOut(limit);
        return [.. corners.Where((_, i) => corners[i - i % 3] >= 0)];
    }

    void TakeOut(float limit)
    {
        for (int spot = 0; spot < places.Length; spot++)
        {
            if (worn[spot] >= limit || !FindNeighbours(spot)) continue;
            float least = limit - worn[spot];
            int best = -1;
            foreach (int neighbour in neighbours)
                if (Cost(spot, neighbour, least) is var cost && cost < least) (least, best) = (cost, neighbour);
            if (best >= 0) Draw(spot, best, worn[spot] + least);
        }
    }

    /// <summary>False where there is nothing, and where the surface ends: its edge stays as it is.</summary>
    bool FindNeighbours(int spot)
    {
        neighbours.Clear();
        foreach (int triangle in around[spot])
            for (int i = triangle; i < triangle + 3; i++)
                if (spots[i] != spot && !neighbours.Contains(spots[i])) neighbours.Add(spots[i]);
        return neighbours.Count > 0 && neighbours.Count == around[spot].Count;
    }

    /// <summary>Which of a triangle's three corners is on the spot; -1 when none is.</summary>
    int Find(int triangle, int spot) =>
        spots[triangle] == spot ? triangle : spots[triangle + 1] == spot ? triangle + 1 : spots[triangle + 2] == spot ? triangle + 2 : -1;

    static int Next(int corner) => corner % 3 == 2 ? corner - 2 : corner + 1;

    // ---- what a change would cost -------------------------------------------------------------------------------------

    /// <summary>How much drawing one spot onto another changes, as a share of what may; exact only below the limit.</summary>
    [MethodImpl(Speed.Hot)]
    float Cost(int from, int to, float limit)
    {
        float worst = 0;
        int first = -1, last = -1;
        foreach (int triangle in around[from])
        {
            int corner = corners[Find(triangle, from)];
            if (corner == last) continue;
            worst = MathF.Max(worst, Cost(last = corner, from, to));
            if (worst >= limit) return Never;
            if (first < 0) first = corner;
            else if (corner != first) worst = MathF.Max(worst, BorderShift(from, to));
        }
        return worst < limit && IsFree(to) ? worst : Never;
    }

    /// <summary>What a removal costs the one patch of colour that a corner belongs to.</summary>
    float Cost(int corner, int from, int to)
    {
        int heir = Heir(corner, from, to);
        if (heir < 0) return Never;
        float least = Never;
        bool remains = false;
        foreach (int triangle in around[from])
        {
            int at = Find(triangle, from);
            if (corners[at] != corner || Find(triangle, to) >= 0) continue;
            int b = corners[Next(at)], c = corners[Next(Next(at))];
            if (IsTurned(corner, heir, b, c)) return Never;
            least = MathF.Min(least, Difference(corner, heir, b, c));
            remains = true;
        }
        return remains ? least : 0;
    }

    /// <summary>Whether only two neighbours are also the other's: else the surface would touch itself.</summary>
    bool IsFree(int to)
    {
        int shared = 0;
        foreach (int neighbour in neighbours)
            if (neighbour != to && AreNeighbours(neighbour, to)) shared++;
        return shared == 2;
    }

    bool AreNeighbours(int spot, int other)
    {
        foreach (int triangle in around[spot])
            if (Find(triangle, other) >= 0) return true;
        return false;
    }

    /// <summary>The corner on the other spot that belongs to the same patch of colour; -1 when the patch does not reach it.</summary>
    int Heir(int corner, int from, int to)
    {
        foreach (int triangle in around[from])
            if (Find(triangle, to) is >= 0 and var other && corners[Find(triangle, from)] == corner) return corners[other];
        return -1;
    }

    /// <summary>How far a colour border moves that runs through the spot.</summary>
    float BorderShift(int from, int to)
    {
        float most = 0;
        foreach (int neighbour in neighbours)
        {
            if (neighbour == to || !IsBorder(from, neighbour)) continue;
            Vector3 start = places[to], way = places[neighbour] - start;
            float share = Math.Clamp(Vector3.Dot(places[from] - start, way) / way.LengthSquared(), 0, 1);
            most = MathF.Max(most, Vector3.Distance(places[from], start + way * share) / slack.In);
        }
        return most;
    }

    bool IsBorder(int spot, int neighbour)
    {
        int known = -1;
        foreach (int triangle in around[spot])
        {
            if (Find(triangle, neighbour) < 0) continue;
            int corner = corners[Find(triangle, spot)];
            if (known >= 0 && corner != known) return true;
            known = corner;
        }
        return false;
    }

    /// <summary>Whether a triangle would look another way, or nearly vanish, with the heir in the corner's place.</summary>
    bool IsTurned(int corner, int heir, int b, int c)
    {
        var at = mesh.Positions;
        Vector3 before = Vector3.Cross(at[b] - at[corner], at[c] - at[corner]), after = Vector3.Cross(at[b] - at[heir], at[c] - at[heir]);
        return Vector3.Dot(before, after) <= .5f * before.Length() * after.Length();
    }

    /// <summary>What a triangle shows at the place of a corner that is gone, beside what was there.</summary>
    float Difference(int corner, int a, int b, int c)
    {
        var part = Nearest(mesh.Positions[corner], mesh.Positions[a], mesh.Positions[b], mesh.Positions[c]);
        Vector3 Mix(Vector3 atA, Vector3 atB, Vector3 atC) => atA * part.X + atB * part.Y + atC * part.Z;
        var (at, normals, open) = (mesh.Positions, mesh.Normals, mesh.Openness);
        var way = Mix(at[a], at[b], at[c]) - at[corner];
        float moved = way.Length() / (Vector3.Dot(way, normals[corner]) > 0 ? slack.Out : slack.In);
        float turned = Vector3.Distance(normals[corner], Vector3.Normalize(Mix(normals[a], normals[b], normals[c]))) / slack.Turn;
        float dimmed = MathF.Abs(open[corner] - open[a] * part.X - open[b] * part.Y - open[c] * part.Z) / slack.Fade;
        var paled = Vector3.Abs(ColourOf(corner) - Mix(ColourOf(a), ColourOf(b), ColourOf(c))) / slack.Fade;
        return MathF.Max(MathF.Max(MathF.Max(moved, turned), dimmed), MathF.Max(MathF.Max(paled.X, paled.Y), paled.Z));
    }

    Vector3 ColourOf(int corner) => new Vector3(mesh.Paints[corner].Rgb >> 16 & 255, mesh.Paints[corner].Rgb >> 8 & 255, mesh.Paints[corner].Rgb & 255) / 255;

    /// <summary>About the place in a triangle that is nearest to a point, as shares of the three corners.</summary>
    static Vector3 Nearest(Vector3 point, Vector3 a, Vector3 b, Vector3 c)
    {
        (b, c, point) = (b - a, c - a, point - a);
        float bb = b.LengthSquared(), bc = Vector3.Dot(b, c), cc = c.LengthSquared(), pb = Vector3.Dot(point, b), pc = Vector3.Dot(point, c);
        float area = MathF.Max(bb * cc - bc * bc, 1e-20f), atB = MathF.Max((cc * pb - bc * pc) / area, 0), atC = MathF.Max((bb * pc - bc * pb) / area, 0);
        Vector3 part = new(MathF.Max(1 - atB - atC, 0), atB, atC);
        return part / (part.X + atB + atC);
    }

    // ---- the change ---------------------------------------------------------------------------------------------------

    void Draw(int from, int to, float cost)
    {
        foreach (int neighbour in neighbours) worn[neighbour] = MathF.Max(worn[neighbour], cost);
        var heirs = around[from].ConvertAll(triangle => Heir(corners[Find(triangle, from)], from, to));
        foreach (var (triangle, heir) in around[from].Zip(heirs))
        {
            if (Find(triangle, to) >= 0)
            {
                for (int i = triangle; i < triangle + 3; i++)
                    if (spots[i] != from) around[spots[i]].Remove(triangle);
                corners[triangle] = -1;
                continue;
            }
            int at = Find(triangle, from);
            (corners[at], spots[at]) = (heir, to);
            around[to].Add(triangle);
        }
        around[from].Clear();
    }
}
