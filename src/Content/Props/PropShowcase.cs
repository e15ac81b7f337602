/*
 * Builds a page of up to 32 props on a floor seen straight from above, so that canvas units map to
 * the world's x and z. The browser gets Show as the way to fill a place; Show puts up the name at
 * once, waits for the workshop's model and then adds one large and five small copies to the shelf.
 * Leaving a page empties the shelf, and the token keeps late models off it.
 */
using System.Numerics;
using Content.Interface;
using Content.Modelling;
using Content.Scenery;

namespace Content.Props;

/// <summary>
/// All props page by page, in the light of the stage: large as they face the player from the rack, and small as they tumble in the heap.
/// </summary>
static class PropShowcase
{
    const int Columns = 4, Rows = 8;
    const float CellWidth = 266, CellHeight = 212, Unit = 100;      // canvas units, and how many of them make a unit of the world
    const float Large = 1.38f, Small = .6f, Margin = 20;

    static readonly Vector3[] tumbled = [new(0, 20, 0), new(90, 15, 0), new(-80, 0, 10), new(180, 20, 0), new(15, 0, 85)];
    static readonly PropWorkshop workshop = new(AppPaths.Cache);

    [Showcase("props")]
    static SceneObject Build()
    {
        var camera = new Camera
        {
            OrthographicSize = Canvas.LeastHeight / 2 / Unit, Far = 30,
            Lighting = StageSet.Daylight with { ShadowReach = Canvas.LeastHeight / 2 / Unit },
        };
        var eye = new SceneObject("Camera") { camera };
        eye.Transform.LocalAngles = new(90, 0, 0);
        eye.Transform.LocalPosition = new(0, 20, 0);
        var ground = ToyMesh.Floor(10, 20, 0xC3CCF2).Mirrored(p => p with { Z = -p.Z }).ToMeshData();
        var floor = new SceneObject("Floor") { new MeshRenderer { Mesh = new(ground) } };
        floor.Transform.LocalPosition = new(0, -1, 0);

        var shelf = new SceneObject("Shelf");
        Widget names = null!;
        var browser = new Browser<PropKind>(PropCatalogue.All, kind => kind.Name, Columns * Rows, Show, out names);
        browser.Left.Add(() =>
        {
            // Walks a copy, because destroying a toy may change the shelf meanwhile.
            foreach (var toy in shelf.ToArray()) toy.Destroy();
        });
        browser.Search("");
        return new SceneObject("Props") { eye, floor, shelf, browser };

        async Task Show(PropKind kind, int place, CancellationToken left)
        {
            // Place 5, for example, is column 1, row 1: x 266, y 212.
            float x = place % Columns * CellWidth, y = place / Columns * CellHeight;
            names.Add(new Words(kind.Name, Kit.Caption.At(20), At.TopLeft(CellWidth, 24, x, y + CellHeight - 30)));
            var mesh = new Mesh((await workshop.Get(kind.Number)).ToMeshData());
            // The page may have been left during the wait; its shelf is then already cleared, and
            // these toys would turn up among the next ones.
            if (left.IsCancellationRequested) return;
            var sides = mesh.Bounds.Size;
            float longest = MathF.Max(sides.X, MathF.Max(sides.Y, sides.Z));
            Add(80, 90, Large, kind.Pose.Facing());
            for (int i = 0; i < tumbled.Length; i++) Add(i < 3 ? 190 : 238, 36 + i % 3 * 58, Small, tumbled[i]);

            void Add(float right, float down, float length, Vector3 angles)
            {
                var toy = new SceneObject(kind.Name) { new MeshRenderer { Mesh = mesh } };
                // The canvas counts from its top left corner, the world from the middle with z up
                // the page. In place 0 the large toy gets x = (0 + 80 - 532) / 100 = -4.52.
                toy.Transform.LocalPosition = new((x + right - Columns * CellWidth / 2) / Unit, 0,
                    (Canvas.LeastHeight / 2 - Margin - y - down) / Unit);
                toy.Transform.LocalAngles = angles;
                // Makes the longest side equal to length, so props of all sizes fill their cells
                // alike.
                toy.Transform.LocalScale = new(length / longest);
                shelf.Add(toy);
            }
        }
    }
}
