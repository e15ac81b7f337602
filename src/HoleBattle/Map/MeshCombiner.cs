using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>Joins many still meshes of one material into a few large ones: each of those is as quickly drawn as a single tile.</summary>
static class MeshCombiner
{
    public const int VertexLimit = 65000;

    /// <summary>Adds what has been joined to an object, in parts of little more than the limit.</summary>
    public static void CombineMeshes(SceneObject to, string name, Material? material, IEnumerable<(MeshData Mesh, Matrix4x4 Place)> sources)
    {
        foreach (var part in Split(sources))
        {
            var combined = SceneObject.Create($"SubCombined - {name} Tiles", to);
            foreach (var mesh in MeshData.Join(part)) combined.Add(new MeshRenderer { Mesh = new(mesh), Material = material, CastsShadow = false });
        }
    }

    /// <summary>The mesh that passes the limit still belongs to its part.</summary>
    static IEnumerable<List<(MeshData Mesh, Matrix4x4 Place)>> Split(IEnumerable<(MeshData Mesh, Matrix4x4 Place)> sources)
    {
        List<(MeshData Mesh, Matrix4x4 Place)> part = [];
        int vertices = 0;
        foreach (var source in sources)
        {
            part.Add(source);
            vertices += source.Mesh.Positions.Length;
            if (vertices <= VertexLimit) continue;
            yield return part;
            (part, vertices) = ([], 0);
        }
        if (part.Count > 0) yield return part;
    }
}
