using System.Numerics;
using Content.Interface;
using Content.Modelling;
using Content.Scenery;
using Engine;
using static Dunnick.InGame.StageLayout;

namespace Dunnick.InGame;

/// <summary>The tray that the toys lie in, on its table.</summary>
static class TrayScenery
{
    const int TrayFloor = 0xC3CCF2;
    static readonly int[] balls = [0xE8372F, 0xFFD02E, 0x45B649, 0x55C4F5];

    public static SceneObject Build()
    {
        var tray = new SceneObject("Tray")
        {
            Flat("Table", 40, Colour.Rgb(0xE2E3FF), -.3f, new Material { Print = SceneryPrint.Of(Prints.Cloth), PrintSize = 3.6f }),
            Flat("Floor", 1, Colour.Rgb(TrayFloor), 0, null),
        };
        tray.Find("Floor")!.Transform.LocalScale = new(HalfWidth + .2f, 1, HalfDepth + .2f);
        float x = HalfWidth + RimThickness, z = HalfDepth + RimThickness, y = RimHeight / 2 - .1f;
        tray.Add(At(SceneryMesh.Of("Rim_Long", () => StageSet.RimPlank(HalfWidth + .5f, RimHeight), 48), new(0, y, z)));
        tray.Add(At(SceneryMesh.Of("Rim_Long", () => StageSet.RimPlank(HalfWidth + .5f, RimHeight), 48), new(0, y, -z), 180));
        tray.Add(At(SceneryMesh.Of("Rim_Side", () => StageSet.RimPlank(HalfDepth + .5f, RimHeight), 48), new(x, y, 0), 90));
        tray.Add(At(SceneryMesh.Of("Rim_Side", () => StageSet.RimPlank(HalfDepth + .5f, RimHeight), 48), new(-x, y, 0), -90));
        for (int i = 0; i < balls.Length; i++)
        {
            int colour = balls[i];
            tray.Add(At(SceneryMesh.Of($"Post_{i}", () => StageSet.CornerPost(colour, RimHeight), 22), new(i % 2 == 0 ? -x : x, y, i < 2 ? z : -z)));
        }
        return tray;
    }

    static SceneObject At(SceneObject thing, Vector3 place, float yaw = 0)
    {
        thing.Transform.LocalPosition = place;
        thing.Transform.LocalAngles = new(0, yaw, 0);
        return thing;
    }

    static SceneObject Flat(string name, float half, Colour colour, float height, Material? material)
    {
        var paint = new Paint(colour.R << 16 | colour.G << 8 | colour.B, Finish.Satin);
        var mesh = new Mesh(ToyMesh.Floor(half, half, paint).Mirrored(p => p with { Z = -p.Z }).ToMeshData());
        return At(new SceneObject(name) { new MeshRenderer { Mesh = mesh, CastsShadow = false, Material = material } }, new(0, height, 0));
    }
}
