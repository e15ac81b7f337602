using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>A floor of any outline: toys stand on it, and it opens for the hole.</summary>
sealed class GroundMesh : Component
{
    protected override void OnCreate() => Object.Layer = Layers.Number("Ground");

    /// <summary>Takes the place of the outline before.</summary>
    /// <param name="triangles">Its upper face, as the numbers of three vertices each.</param>
    /// <param name="depth">How thick the floor is.</param>
    public void Set(IReadOnlyList<Vector3> vertices, IEnumerable<int> triangles, float depth)
    {
        foreach (var old in Object.Components.OfType<HullCollider>().ToArray()) old.DestroyNow();
        foreach (var corners in triangles.Chunk(3))
        {
            Vector3[] top = [.. corners.Select(corner => vertices[corner])];
            Object.Add(new HullCollider([.. top, .. top.Select(place => place - depth * Vector3.UnitY)]) { CanOpen = true });
        }
    }
}
