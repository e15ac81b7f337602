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
    const int FieldDetail = 32, PlainDetail = 20;

    public static PropModel Of(PropKind kind)
    {
        var solid = kind.Recipe();
        var mesh = MeshOf(kind, solid, FieldDetail);
        return new(mesh, MeshOf(kind, solid, PlainDetail, borderRounds: 0), BodyOf(kind, mesh));
    }

    /// <summary>A mesh of any fineness: 56 for close views, 88 for pictures.</summary>
    public static ToyMesh MeshOf(PropKind kind, int detail) => MeshOf(kind, kind.Recipe(), detail);

    static ToyMesh MeshOf(PropKind kind, Solid solid, int detail, int borderRounds = 1)
    {
        // Recipes stand upright and face +z. Exchanging y and z lays them on their back, the face up and the top away from the player.
        Func<Vector3, Vector3> place = kind.Pose == PropPose.Upright ? p => p with { Z = -p.Z } : p => new(p.X, p.Z, p.Y);
        return Mesher.Build(solid, detail, borderRounds).FitLongest(kind.Size.Length()).Mirrored(place);
    }

    static ColliderFit BodyOf(PropKind kind, ToyMesh mesh) =>
        ColliderFit.To(mesh, kind.Collider, axis: kind.Pose == PropPose.Diagonal ? 2 : 1);

    public MeshData ToMeshData() => Mesh.ToMeshData(Plain);

    public void Write(BinaryWriter to)
    {
        Mesh.Write(to);
        Plain.Write(to);
    }

    public static PropModel Read(PropKind kind, BinaryReader from)
    {
        var mesh = ToyMesh.Read(from);
        return new(mesh, ToyMesh.Read(from), BodyOf(kind, mesh));
    }
}
