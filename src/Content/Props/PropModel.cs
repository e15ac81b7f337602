using Content.Modelling;
using Engine;

namespace Content.Props;

/// <summary>
/// A prop ready for the field, in the game's axes (x right, y up, z away from the player): the mesh to look at, a plainer one for
/// shadows and small views, and the body for the physics.
/// </summary>
public sealed record PropModel(ToyMesh Mesh, ToyMesh Plain, ColliderFit Body)
{
    const int PlainDetail = 20, Coarsest = 25, Finest = 44;

    public static PropModel Of(PropKind kind)
    {
        var solid = kind.Recipe();
        var plain = Mesher.Build(solid, PlainDetail, borderRounds: 0);
        // All props of a size get about as many corners: a ball can do with large ones, a whisk needs small ones.
        float corners = kind.Size switch { PropSize.S => 2800, PropSize.M => 3300, _ => 4000 };
        int detail = Math.Clamp((int)(PlainDetail * MathF.Sqrt(corners / plain.Positions.Length)), Coarsest, Finest);
        var mesh = Mesher.Build(solid, detail);
        float scale = kind.Size.Scale(mesh);
        mesh = Laid(mesh.Centred(scale), kind.Pose);
        return new(mesh, Laid(plain.Centred(scale), kind.Pose), ColliderFit.To(mesh, kind.Collider, axis: kind.Pose == PropPose.Diagonal ? 2 : 1));
    }

    // Recipes stand upright and face +z. Exchanging y and z lays them on their back, the face up and the top away from the player.
    static ToyMesh Laid(ToyMesh mesh, PropPose pose) =>
        mesh.Mirrored(pose == PropPose.Upright ? p => p with { Z = -p.Z } : p => new(p.X, p.Z, p.Y));

    public MeshData ToMeshData() => Mesh.ToMeshData(Plain);

    public void Write(BinaryWriter to)
    {
        Mesh.Write(to);
        Plain.Write(to);
        Body.Write(to);
    }

    public static PropModel Read(BinaryReader from) => new(ToyMesh.Read(from), ToyMesh.Read(from), ColliderFit.Read(from));
}
