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

    /// <summary>The same thing with fewer triangles, for shadows, small views and weak machines.</summary>
    public MeshData? Coarser { get; init; }
}
