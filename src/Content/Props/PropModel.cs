using Content.Modelling;
using Content.Pictures;

namespace Content.Props;

/// <summary>
/// A prop ready for the field, in the game's axes (x right, y up, z away from the player): the mesh to look at, with plainer ones
/// for weak machines, small views and shadows, and the body for the physics.
/// </summary>
public sealed record PropModel(ToyMesh Mesh, ColliderFit Body)
{
    const int PlainDetail = 20, Coarsest = 25, Finest = 44;
    const float Faithful = .935f;      // share of what one sees that the plainer mesh must have in common with the other

    public static PropModel Of(PropKind kind)
    {
        var solid = kind.Recipe();
        var plain = Mesher.Build(solid, PlainDetail, smoothBorders: false);
        // All props of a size get about as many corners: a ball can do with large ones, a whisk needs small ones.
        float corners = kind.Size switch { PropSize.S => 2800, PropSize.M => 3300, _ => 4000 };
        int detail = Math.Clamp((int)(PlainDetail * MathF.Sqrt(corners / plain.Positions.Length)), Coarsest, Finest);
        var mesh = Mesher.Build(solid, detail);
        var look = new Appearance(mesh, mesh.Reach);
        // Thin parts fall to pieces in large cells.
        for (int finer = PlainDetail + 4; finer < detail && new Appearance(plain, mesh.Reach).Overlap(look) < Faithful; finer += 4)
            plain = Mesher.Build(solid, finer, smoothBorders: false);

        float scale = kind.Size.Scale(mesh, look);
        var middle = mesh.Middle;
        mesh = Laid(mesh.WithCoarser(plain).Enlarged(scale, middle), kind.Pose);
        return new(mesh, ColliderFit.To(mesh, kind.Collider, axis: kind.Pose == PropPose.Diagonal ? 2 : 1));
    }

    // Recipes stand upright and face +z. Exchanging y and z lays them on their back, the face up and the top away from the player.
    static ToyMesh Laid(ToyMesh mesh, PropPose pose) =>
        mesh.Mirrored(pose == PropPose.Upright ? p => p with { Z = -p.Z } : p => new(p.X, p.Z, p.Y));

    /// <summary>The mesh with as few triangles as still show its form.</summary>
    public ToyMesh Plain => Mesh.Coarser!;

    public MeshData ToMeshData() => Mesh.ToMeshData();

    public void Write(BinaryWriter to)
    {
        Mesh.Write(to);
        Body.Write(to);
    }

    public static PropModel Read(BinaryReader from) => new(ToyMesh.Read(from), ColliderFit.Read(from));
}
