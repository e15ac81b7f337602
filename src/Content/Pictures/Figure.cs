using System.Numerics;
using Content.Modelling;

namespace Content.Pictures;

/// <summary>One toy in a picture and where it stands.</summary>
public readonly record struct Figure(ToyMesh Mesh, Matrix4x4 Pose)
{
    public bool CastsShadow { get; init; } = true;

    /// <summary>Stands on a place, fitted to an optical size and turned to its left by degrees.</summary>
    public static Figure Standing(Solid toy, Vector3 place, float size, float yaw = 0, int detail = 64)
    {
        var mesh = Mesher.Build(toy, detail).Fit(size);
        return new(mesh, Matrix4x4.CreateRotationY(yaw * MathF.PI / 180)
            * Matrix4x4.CreateTranslation(place with { Y = place.Y - mesh.Low.Y }));
    }
}
