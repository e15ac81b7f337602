using System.Numerics;
using Content.Modelling;

namespace Content.Pictures;

/// <summary>All triangles of a picture in one place.</summary>
sealed class Scene
{
    public readonly Vector3[] Places, Normals;
    public readonly Paint[] Paints;
    public readonly float[] Openness;
    public readonly int[] Triangles;

    public Scene(IReadOnlyList<Figure> figures)
    {
        int corners = figures.Sum(figure => figure.Mesh.Positions.Length);
        (Places, Normals, Paints, Openness) = (new Vector3[corners], new Vector3[corners], new Paint[corners], new float[corners]);
        Triangles = new int[figures.Sum(figure => figure.Mesh.Triangles.Length)];
        int first = 0, next = 0;
        foreach (var (mesh, pose) in figures)
        {
            for (int i = 0; i < mesh.Positions.Length; i++)
            {
                Places[first + i] = Vector3.Transform(mesh.Positions[i], pose);
                Normals[first + i] = Vector3.Normalize(Vector3.TransformNormal(mesh.Normals[i], pose));
            }
            mesh.Paints.CopyTo(Paints, first);
            mesh.Openness.CopyTo(Openness, first);
            foreach (ushort corner in mesh.Triangles) Triangles[next++] = first + corner;
            first += mesh.Positions.Length;
        }
    }
}
