/*
 * Joins the meshes of all figures into flat arrays, moved to where they stand, so that Studio and
 * SunMap can work on one list of triangles. Corners of a figure lie together, and its indices are
 * shifted by the corners before it.
 */
using System.Numerics;
using Content.Modelling;

namespace Content.Pictures;

/// <summary>All triangles of a picture in one place.</summary>
sealed class Scene
{
    /// <summary>
    /// One index reads the same corner in all four corner arrays.
    /// </summary>
    public readonly Vector3[] Places, Normals;
    public readonly Paint[] Paints;
    public readonly float[] Openness;
    public readonly int[] Triangles;

    /// <summary>The triangles that keep the sun from others.</summary>
    public readonly int[] Shading;

    public Scene(IReadOnlyList<Figure> figures)
    {
        int corners = figures.Sum(figure => figure.Mesh.Positions.Length);
        (Places, Normals, Paints, Openness) = (new Vector3[corners], new Vector3[corners], new Paint[corners], new float[corners]);
        Triangles = new int[figures.Sum(figure => figure.Mesh.Triangles.Length)];
        List<int> shading = [];
        int first = 0, next = 0;
        foreach (var figure in figures)
        {
            var (mesh, pose) = figure;
            for (int i = 0; i < mesh.Positions.Length; i++)
            {
                Places[first + i] = Vector3.Transform(mesh.Positions[i], pose);
                // Without an inverse transpose this holds only for poses that turn, shift or scale
                // evenly.
                Normals[first + i] = Vector3.Normalize(Vector3.TransformNormal(mesh.Normals[i], pose));
            }
            mesh.Paints.CopyTo(Paints, first);
            mesh.Openness.CopyTo(Openness, first);
            int begin = next;
            // The sum is an int, so the whole scene may have more corners than a ushort can count.
            foreach (ushort corner in mesh.Triangles) Triangles[next++] = first + corner;
            if (figure.CastsShadow) shading.AddRange(Triangles.AsSpan(begin, next - begin));
            first += mesh.Positions.Length;
        }
        Shading = [.. shading];
    }
}
