using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Content.Modelling;

/// <summary>
/// A simple body fitted to a mesh. <paramref name="Size"/> holds the full sides of its bounds; capsules and cylinders run along
/// <paramref name="Axis"/> (0 x, 1 y, 2 z). Only hulls have <paramref name="Points"/>, at most 24.
/// </summary>
public sealed record ColliderFit(ColliderKind Kind, Vector3 Centre, Vector3 Size, int Axis, Vector3[] Points)
{
    const int MostPoints = 24;
    const float Strays = .02f;           // share of the surface at either end that may stick out: stems, leaves, strings
    const float Least = .79f, Most = 1.07f;   // sides of the body, as shares of the mesh's sides

    public static ColliderFit To(ToyMesh mesh, ColliderKind kind, int axis)
    {
        var (low, high) = (mesh.Low, mesh.High);
        var whole = high - low;
        var (from, to) = WithoutStrays(mesh, low, high);
        var size = to - from;
        switch (kind)
        {
            case ColliderKind.Sphere:
                size = new(Round((size.X + size.Y + size.Z) / 3, whole.X, whole.Y, whole.Z));
                break;
            case ColliderKind.Capsule or ColliderKind.Cylinder:
                int a = (axis + 1) % 3, b = (axis + 2) % 3;
                size[a] = size[b] = Round((size[a] + size[b]) / 2, whole[a], whole[b]);
                break;
            case ColliderKind.Hull:
                var points = Corners(Array.ConvertAll(mesh.Positions, p => Vector3.Clamp(p, from, to)));
                return new(kind, (from + to) / 2, size, axis, points);
        }
        return new(kind, (from + to) / 2, size, axis, []);
    }

    public void Write(BinaryWriter to)
    {
        to.Write((byte)Kind);
        to.Write((byte)Axis);
        to.Write((byte)Points.Length);
        to.Write(MemoryMarshal.AsBytes<Vector3>([Centre, Size, .. Points]));
    }

    public static ColliderFit Read(BinaryReader from)
    {
        var kind = (ColliderKind)from.ReadByte();
        int axis = from.ReadByte();
        var places = new Vector3[2 + from.ReadByte()];
        from.BaseStream.ReadExactly(MemoryMarshal.AsBytes(places.AsSpan()));
        return new(kind, places[0], places[1], axis, places[2..]);
    }

    /// <summary>A diameter that suits sides of different length.</summary>
    static float Round(float wish, params ReadOnlySpan<float> sides)
    {
        float shortest = float.MaxValue, longest = 0;
        foreach (float side in sides) (shortest, longest) = (MathF.Min(shortest, side), MathF.Max(longest, side));
        return MathF.Max(MathF.Min(wish, Most * shortest), Least * longest);
    }

    /// <summary>The box that holds the mesh but for the outermost bits of its surface on each axis.</summary>
    [MethodImpl(Speed.Hot)]
    static (Vector3 From, Vector3 To) WithoutStrays(ToyMesh mesh, Vector3 low, Vector3 high)
    {
        const int bins = 64;
        Vector3 from = low, to = high, whole = high - low;
        for (int axis = 0; axis < 3; axis++)
        {
            var area = new float[bins];
            float total = 0;
            for (int i = 0; i < mesh.Triangles.Length; i += 3)
            {
                Vector3 a = mesh.Positions[mesh.Triangles[i]], b = mesh.Positions[mesh.Triangles[i + 1]];
                var c = mesh.Positions[mesh.Triangles[i + 2]];
                float size = Vector3.Cross(b - a, c - a).Length(), place = ((a + b + c)[axis] / 3 - low[axis]) / whole[axis];
                area[Math.Clamp((int)(place * bins), 0, bins - 1)] += size;
                total += size;
            }
            int first = 0, last = bins - 1;
            for (float sum = area[first]; sum < total * Strays; sum += area[++first]) { }
            for (float sum = area[last]; sum < total * Strays; sum += area[--last]) { }
            float lower = first / (float)bins, upper = 1 - (last + 1) / (float)bins;
            float tooMuch = MathF.Max((lower + upper) / (1 - Least), 1);
            from[axis] += lower / tooMuch * whole[axis];
            to[axis] -= upper / tooMuch * whole[axis];
        }
        return (from, to);
    }

    [MethodImpl(Speed.Hot)]
    static Vector3 Furthest(Vector3[] all, Vector3 way)
    {
        Vector3 best = all[0];
        float most = Vector3.Dot(best, way);
        foreach (var p in all)
            if (Vector3.Dot(p, way) is var far && far > most) (best, most) = (p, far);
        return best;
    }

    /// <summary>Picks the few points whose hull comes nearest to the hull of all: always the one that sticks out furthest.</summary>
    static Vector3[] Corners(Vector3[] all)
    {
        var ways = new List<Vector3>();
        for (int axis = 0; axis < 3; axis++)
        {
            var way = Vector3.Zero;
            way[axis] = 1;
            ways.AddRange([way, -way]);
        }
        const int others = 120;
        for (int i = 0; i < others; i++)
        {
            float height = 1 - (2 * i + 1) / (float)others, ring = MathF.Sqrt(1 - height * height), turn = i * 2.39996f;
            ways.Add(new(MathF.Cos(turn) * ring, height, MathF.Sin(turn) * ring));
        }
        var furthest = ways.ConvertAll(way => Furthest(all, way));
        var chosen = new HashSet<Vector3>(furthest.Take(6));
        while (chosen.Count < MostPoints)
        {
            var (gap, next) = ways
                .Select((way, i) => (Gap: Vector3.Dot(furthest[i], way) - chosen.Max(p => Vector3.Dot(p, way)), furthest[i]))
                .MaxBy(candidate => candidate.Gap);
            if (gap < .004f) break;
            chosen.Add(next);
        }
        return [.. chosen];
    }
}
