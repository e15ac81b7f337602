using System.Numerics;

namespace Content.Scenery;

/// <summary>Draws a flat model that lies on a floor, seen from above: x to the right, y away from the player. Outlines run clockwise.</summary>
sealed class FlatModel
{
    readonly List<Vector3> places = [], normals = [];
    readonly List<Colour> colours = [];
    readonly List<Surface> surfaces = [];
    readonly List<ushort> triangles = [];

    /// <summary>How it shines.</summary>
    public Surface Finish { get; init; } = new(26);

    /// <summary>Fills an outline that can be seen whole from its first corner.</summary>
    public void Fill(ReadOnlySpan<Vector2> outline, int rgb, float height = 0)
    {
        int first = places.Count;
        foreach (var corner in outline) Add(corner, rgb, height, default);
        for (int i = 2; i < outline.Length; i++) Join(first, first + i - 1, first + i);
    }

    /// <summary>Fills the room between two lines of as many corners each. A lean makes it look raised, or hollow below 0.</summary>
    public void Band(ReadOnlySpan<Vector2> inner, ReadOnlySpan<Vector2> outer, int rgb, float leanInside, float leanOutside)
    {
        int first = places.Count;
        for (int i = 0; i < inner.Length; i++)
        {
            var outwards = Vector2.Normalize(outer[i] - inner[i]);
            Add(inner[i], rgb, 0, outwards * leanInside);
            Add(outer[i], rgb, 0, outwards * leanOutside);
            if (i == 0) continue;
            int now = first + 2 * i;
            Join(now - 2, now - 1, now + 1);
            Join(now - 2, now + 1, now);
        }
    }

    public MeshData ToMeshData() => new()
    {
        Positions = [.. places], Normals = [.. normals], Colours = [.. colours], Surfaces = [.. surfaces], Triangles = [.. triangles],
    };

    void Add(Vector2 place, int rgb, float height, Vector2 lean)
    {
        places.Add(new(place.X, height, place.Y));
        normals.Add(Vector3.Normalize(new(lean.X, 1, lean.Y)));
        colours.Add(Colour.Rgb(rgb));
        surfaces.Add(Finish);
    }

    void Join(int a, int b, int c) => triangles.AddRange([(ushort)a, (ushort)b, (ushort)c]);
}
