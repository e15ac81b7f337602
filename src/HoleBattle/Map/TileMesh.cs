using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>The shape that a piece of floor shows, at hand for joining it with others.</summary>
sealed class TileMesh(MeshData shape) : Component
{
    public MeshData Shape => shape;

    /// <summary>A piece of floor that can be laid any number of times.</summary>
    public static Template Template(string name, MeshData shape, Material? material = null, float height = 0)
    {
        var mesh = new Mesh(shape);
        return new(name, () =>
        {
            var piece = new SceneObject(name) { new MeshRenderer { Mesh = mesh, Material = material, CastsShadow = false }, new TileMesh(shape) };
            piece.Transform.LocalPosition = height * Vector3.UnitY;
            return piece;
        });
    }
}
