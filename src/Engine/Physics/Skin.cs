using System.Numerics;

namespace Engine;

/// <summary>The triangles of a thing as they are seen, for rays that have to meet it exactly where it is.</summary>
public sealed class Skin
{
    const int Few = 8;

    /// <summary>A box around neighbours. With a count it holds these triangles, without one the next box and the one at <see cref="Other"/>.</summary>
    readonly record struct Box(Vector3 Min, Vector3 Max, int From, int Count, int Other);

    readonly List<Box> boxes = [];
    readonly (Vector3 A, Vector3 B, Vector3 C)[] triangles;

    public Skin(Vector3[] corners, ushort[] order)
    {
        triangles = new (Vector3, Vector3, Vector3)[order.Length / 3];
        for (int i = 0; i < triangles.Length; i++) triangles[i] = (corners[order[i * 3]], corners[order[i * 3 + 1]], corners[order[i * 3 + 2]]);
        Pack(0, triangles.Length);
    }

    void Pack(int from, int count)
    {
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (var (a, b, c) in triangles.AsSpan(from, count))
        {
            min = Vector3.Min(min, Vector3.Min(a, Vector3.Min(b, c)));
            max = Vector3.Max(max, Vector3.Max(a, Vector3.Max(b, c)));
        }
        int here = boxes.Count;
        boxes.Add(new(min, max, from, count <= Few ? count : 0, 0));
        if (count <= Few) return;
        var size = max - min;
        int axis = size.X >= size.Y && size.X >= size.Z ? 0 : size.Y >= size.Z ? 1 : 2;
        triangles.AsSpan(from, count).Sort((one, two) => (one.A[axis] + one.B[axis] + one.C[axis]).CompareTo(two.A[axis] + two.B[axis] + two.C[axis]));
        Pack(from, count / 2);
        boxes[here] = boxes[here] with { Other = boxes.Count };
        Pack(from + count / 2, count - count / 2);
    }

    /// <summary>How far along the ray, in lengths of its direction, the first triangle lies; null when none does before the end.</summary>
    public float? Meet(Vector3 from, Vector3 direction, float end)
    {
        float nearest = end;
        Look(0, from, direction, ref nearest);
        return nearest < end ? nearest : null;
    }

    void Look(int at, Vector3 from, Vector3 direction, ref float nearest)
    {
        var box = boxes[at];
        Vector3 one = (box.Min - from) / direction, two = (box.Max - from) / direction, near = Vector3.Min(one, two), far = Vector3.Max(one, two);
        float enters = MathF.Max(MathF.Max(near.X, near.Y), MathF.Max(near.Z, 0)), leaves = MathF.Min(MathF.Min(far.X, far.Y), far.Z);
        if (enters > leaves || enters > nearest) return;
        if (box.Count == 0)
        {
            Look(at + 1, from, direction, ref nearest);
            Look(box.Other, from, direction, ref nearest);
            return;
        }
        foreach (var (a, b, c) in triangles.AsSpan(box.From, box.Count))
        {
            // The place in the triangle as shares of its two sides from a.
            Vector3 right = b - a, up = c - a, across = Vector3.Cross(direction, up), gap = from - a;
            float area = Vector3.Dot(right, across);
            if (area == 0) continue;
            float u = Vector3.Dot(gap, across) / area;
            var turned = Vector3.Cross(gap, right);
            float v = Vector3.Dot(direction, turned) / area, distance = Vector3.Dot(up, turned) / area;
            if (u >= 0 && v >= 0 && u + v <= 1 && distance >= 0 && distance < nearest) nearest = distance;
        }
    }
}
