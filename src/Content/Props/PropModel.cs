using System.Numerics;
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
        var plain = MeshOf(kind, solid, PlainDetail, borderRounds: 0);
        // All props of a size get about as many corners: a ball can do with large ones, a whisk needs small ones.
        float corners = kind.Size switch { PropSize.S => 2800, PropSize.M => 3300, _ => 4000 };
        int detail = Math.Clamp((int)(PlainDetail * MathF.Sqrt(corners / plain.Positions.Length)), Coarsest, Finest);
        var mesh = MeshOf(kind, solid, detail);
        return new(mesh, plain, ColliderFit.To(mesh, kind.Collider, axis: kind.Pose == PropPose.Diagonal ? 2 : 1));
    }

    /// <summary>A mesh of any fineness: 56 for close views, 88 for pictures.</summary>
    public static ToyMesh MeshOf(PropKind kind, int detail) => MeshOf(kind, kind.Recipe(), detail);

    static ToyMesh MeshOf(PropKind kind, Solid solid, int detail, int borderRounds = 1)
    {
        // Recipes stand upright and face +z. Exchanging y and z lays them on their back, the face up and the top away from the player.
        Func<Vector3, Vector3> place = kind.Pose == PropPose.Upright ? p => p with { Z = -p.Z } : p => new(p.X, p.Z, p.Y);
        return Mesher.Build(solid, detail, borderRounds).FitLongest(kind.Size.Length()).Mirrored(place);
    }

    public MeshData ToMeshData() => Mesh.ToMeshData(Plain);

    public void Write(BinaryWriter to)
    {
        Mesh.Write(to);
        Plain.Write(to);
        Body.Write(to);
    }

    public static PropModel Read(BinaryReader from) => new(ToyMesh.Read(from), ToyMesh.Read(from), ColliderFit.Read(from));
}
