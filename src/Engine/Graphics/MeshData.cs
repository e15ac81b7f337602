using System.Numerics;

namespace Engine;

/// <summary>
/// A triangle mesh as plain arrays, made on any thread. The first four have one entry a corner. Seen from outside, the corners of a triangle run
/// clockwise, so that (b − a) × (c − a) points outwards.
/// </summary>
public sealed class MeshData
{
    public required Vector3[] Positions { get; init; }
    public required Vector3[] Normals { get; init; }

    /// <summary>The alpha says how openly the corner lies: 255 in the open, 0 deep in a fold where little light gets.</summary>
    public required Colour[] Colours { get; init; }
    public required Surface[] Surfaces { get; init; }

    /// <summary>Three numbers of corners each.</summary>
    public required ushort[] Triangles { get; init; }

    /// <summary>Fewer triangles between the same corners, which throw about the same shadow. Empty: it takes all of them.</summary>
    public ushort[] ShadowTriangles { get; init; } = [];

    /// <summary>The mesh with fewer triangles, for shadows, small views and weak machines.</summary>
    public MeshData? Coarser { get; init; }

    /// <summary>Several meshes as one, each moved by its pose. There are more of them when 16 bits can't number all corners.</summary>
    public static IEnumerable<MeshData> Join(IEnumerable<(MeshData Mesh, Matrix4x4 Pose)> parts)
    {
        List<(MeshData Mesh, Matrix4x4 Pose)> together = [];
        int corners = 0;
        foreach (var part in parts)
        {
            if (corners + part.Mesh.Positions.Length > ushort.MaxValue + 1)
            {
                yield return JoinAll(together);
                together.Clear();
                corners = 0;
            }
            together.Add(part);
            corners += part.Mesh.Positions.Length;
        }
        if (together.Count > 0) yield return JoinAll(together);
    }

    static MeshData JoinAll(List<(MeshData Mesh, Matrix4x4 Pose)> parts)
    {
        int first = 0;
        List<ushort> triangles = [];
        foreach (var (mesh, _) in parts)
        {
            foreach (ushort corner in mesh.Triangles) triangles.Add((ushort)(first + corner));
            first += mesh.Positions.Length;
        }
        return new()
        {
            Positions = [.. parts.SelectMany(part => part.Mesh.Positions, (part, place) => Vector3.Transform(place, part.Pose))],
            Normals = [.. parts.SelectMany(part => part.Mesh.Normals, (part, normal) => Vector3.Normalize(Vector3.TransformNormal(normal, part.Pose)))],
            Colours = [.. parts.SelectMany(part => part.Mesh.Colours)],
            Surfaces = [.. parts.SelectMany(part => part.Mesh.Surfaces)],
            Triangles = [.. triangles],
        };
    }
}
