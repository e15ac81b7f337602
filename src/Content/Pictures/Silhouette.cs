using System.Numerics;
using Content.Modelling;

namespace Content.Pictures;

/// <summary>A toy's outline from all sides: what one sees of it, whichever way it lies.</summary>
sealed class Silhouette
{
    const int Side = 72;

    // Middles of a cube's faces, edges and corners, each opposite pair once: what is seen from behind covers as much.
    static readonly Vector3[] ways =
        [.. from x in Enumerable.Range(-1, 3)
            from y in Enumerable.Range(-1, 3)
            from z in Enumerable.Range(-1, 3)
            where x * 9 + y * 3 + z > 0
            select Vector3.Normalize(new(x, y, z))];

    readonly bool[] covered;
    readonly float pointsPerUnit;

    /// <param name="reach">Units from the middle to the edge of what is looked at.</param>
    public Silhouette(ToyMesh mesh, float reach)
    {
        pointsPerUnit = Side / 2f / reach;
        int[] triangles = Array.ConvertAll(mesh.Triangles, corner => (int)corner);
        covered = [.. ways.SelectMany(way =>
        {
            var right = Vector3.Normalize(Vector3.Cross(way, MathF.Abs(way.Y) > .9f ? Vector3.UnitX : Vector3.UnitY));
            var up = Vector3.Cross(right, way);
            var raster = new Raster(Side, Side);
            raster.Fill(Array.ConvertAll(mesh.Positions, p =>
                new Vector3(Vector3.Dot(p, right) * pointsPerUnit + Side / 2f, Vector3.Dot(p, up) * pointsPerUnit + Side / 2f, 0)), triangles);
            return raster.Seen.Select(seen => seen != Raster.Nothing);
        })];
    }

    /// <summary>Square units that the toy covers, as the mean over all sides.</summary>
    public float Area => covered.Count(yes => yes) / (pointsPerUnit * pointsPerUnit * ways.Length);

    /// <summary>The share of both outlines that they have in common: 1 for the same form.</summary>
    public float Overlap(Silhouette other)
    {
        int both = 0, either = 0;
        for (int i = 0; i < covered.Length; i++)
        {
            if (covered[i] && other.covered[i]) both++;
            if (covered[i] || other.covered[i]) either++;
        }
        return both / (float)either;
    }
}
