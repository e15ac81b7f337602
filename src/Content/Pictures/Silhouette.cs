using System.Numerics;
using Content.Modelling;

namespace Content.Pictures;

/// <summary>What one sees of a toy's outline, whichever way it lies.</summary>
static class Silhouette
{
    const int Side = 72;

    // Middles of a cube's faces, edges and corners, each opposite pair once: what is seen from behind covers as much.
    static readonly Vector3[] ways =
        [.. from x in Enumerable.Range(-1, 3)
            from y in Enumerable.Range(-1, 3)
            from z in Enumerable.Range(-1, 3)
            where x * 9 + y * 3 + z > 0
            select Vector3.Normalize(new(x, y, z))];

    /// <summary>The area that the toy covers, as the mean over all sides.</summary>
    public static float MeanArea(ToyMesh mesh)
    {
        float reach = mesh.Positions.Max(p => p.Length()), points = Side / 2f / reach;
        int[] triangles = Array.ConvertAll(mesh.Triangles, corner => (int)corner);
        return ways.Average(way =>
        {
            var right = Vector3.Normalize(Vector3.Cross(way, MathF.Abs(way.Y) > .9f ? Vector3.UnitX : Vector3.UnitY));
            var up = Vector3.Cross(right, way);
            var raster = new Raster(Side, Side);
            raster.Fill(Array.ConvertAll(mesh.Positions,
                p => new Vector3(Vector3.Dot(p, right) * points + Side / 2f, Vector3.Dot(p, up) * points + Side / 2f, 0)), triangles);
            return raster.Seen.Count(seen => seen != Raster.Nothing) / (points * points);
        });
    }
}
