using System.Numerics;
using Content.Modelling;

namespace Content.Pictures;

/// <summary>A toy from all sides: the outline and the colours that one sees, whichever way it lies.</summary>
sealed class Appearance
{
    const int Side = 72, Nothing = -1;
    const int Different = 90;      // steps of red, green and blue together

    // Middles of a cube's faces, edges and corners, each opposite pair once: what is seen from behind covers as much.
    static readonly Vector3[] ways =
        [.. from x in Enumerable.Range(-1, 3)
            from y in Enumerable.Range(-1, 3)
            from z in Enumerable.Range(-1, 3)
            where x * 9 + y * 3 + z > 0
            select Vector3.Normalize(new(x, y, z))];

    readonly int[] colours;
    readonly float pointsPerUnit;

    /// <param name="reach">Units from the middle to the edge of what is looked at.</param>
    public Appearance(ToyMesh mesh, float reach)
    {
        pointsPerUnit = Side / 2f / reach;
        int[] triangles = Array.ConvertAll(mesh.Triangles, corner => (int)corner);
        colours = [.. ways.SelectMany(way =>
        {
            var right = Vector3.Normalize(Vector3.Cross(way, MathF.Abs(way.Y) > .9f ? Vector3.UnitX : Vector3.UnitY));
            var up = Vector3.Cross(right, way);
            var raster = new Raster(Side, Side);
            raster.Fill(Array.ConvertAll(mesh.Positions, p =>
                new Vector3(Vector3.Dot(p, right) * pointsPerUnit + Side / 2f, Vector3.Dot(p, up) * pointsPerUnit + Side / 2f, Vector3.Dot(p, way))), triangles);
            return raster.Seen.Select(seen => seen == Raster.Nothing ? Nothing : mesh.Paints[triangles[seen]].Rgb);
        })];
    }

    /// <summary>Square units that the toy covers, as the mean over all sides.</summary>
    public float Area => colours.Count(colour => colour != Nothing) / (pointsPerUnit * pointsPerUnit * ways.Length);

    /// <summary>The share of both pictures in which they show the same colour: 1 for the same toy.</summary>
    public float Overlap(Appearance other)
    {
        int same = 0, either = 0;
        for (int i = 0; i < colours.Length; i++)
        {
            int one = colours[i], two = other.colours[i];
            if (one == Nothing && two == Nothing) continue;
            either++;
            if (one == two || one != Nothing && two != Nothing && Apart(16) + Apart(8) + Apart(0) < Different) same++;
            int Apart(int shift) => Math.Abs((one >> shift & 255) - (two >> shift & 255));
        }
        return same / (float)either;
    }
}
