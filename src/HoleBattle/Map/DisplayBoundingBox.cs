using System.Numerics;
using Content.Modelling;
using Dunnick.InGame;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>Draws the box around a mesh: blue on the object's own axes, black on those of the world.</summary>
sealed class DisplayBoundingBox : Component
{
    const float Thick = .12f;

    protected override void OnEnable()
    {
        if (Get<MeshRenderer>()?.Mesh is not { } mesh)
        {
            Log.Info("You need a mesh");
            return;
        }
        Draw(mesh.Bounds, Transform.World, Colour.Rgb(0x0000FF), Thick);
        Draw(mesh.Bounds.Moved(Transform.World), Matrix4x4.Identity, Colour.Black, Thick / 2);
    }

    void Draw(Bounds box, Matrix4x4 pose, Colour colour, float thick)
    {
        var edges = SceneryMesh.Of("Bar", () => Forms.Block(.5f, .5f, .5f, .05f, Paint.Matte(0xFFFFFF)), 8, castsShadow: false);
        var renderer = edges.Get<MeshRenderer>()!;
        renderer.Tint = colour;
        renderer.Poses = [.. Edges(box, thick).Select(edge => edge * pose)];
        Object.Parent!.Add(edges);
        Life.Register(edges.Destroy);
    }

    static IEnumerable<Matrix4x4> Edges(Bounds box, float thick)
    {
        for (int along = 0; along < 3; along++)
            for (int corner = 0; corner < 4; corner++)
            {
                Vector3 size = new(thick), middle = box.Centre;
                size[along] += box.Size[along];
                int second = (along + 1) % 3, third = (along + 2) % 3;
                middle[second] = (corner & 1) == 0 ? box.Min[second] : box.Max[second];
                middle[third] = (corner & 2) == 0 ? box.Min[third] : box.Max[third];
                yield return Matrix4x4.CreateScale(size) * Matrix4x4.CreateTranslation(middle);
            }
    }
}
