using System.Numerics;
using System.Text.Json.Nodes;
using Content.Interface;
using Content.Modelling;
using Content.Scenery;

namespace Content.Props;

/// <summary>
/// All props page by page, in the light of the stage: large as they face the player from the rack, and small as they tumble in the heap.
/// </summary>
static class PropShowcase
{
    const int Columns = 4, Rows = 8, PageSize = Columns * Rows;
    const float CellWidth = 266, CellHeight = 212, Unit = 100;      // canvas units, and how many of them make a unit of the world
    const float Large = 1.38f, Small = .6f;

    static readonly Vector3[] tumbled = [new(0, 20, 0), new(90, 15, 0), new(-80, 0, 10), new(180, 20, 0), new(15, 0, 85)];
    static readonly PropWorkshop workshop = new(AppPaths.Cache);

    [Showcase("props")]
    static SceneObject Build()
    {
        var camera = new Camera
        {
            OrthographicSize = Canvas.LeastHeight / 2 / Unit, Far = 30, Background = Colour.Rgb(0xC3CCF2),
            Lighting = StageSet.Daylight with { ShadowReach = Canvas.LeastHeight / 2 / Unit },
        };
        var eye = new SceneObject("Camera") { camera };
        eye.Transform.LocalAngles = new(90, 0, 0);
        eye.Transform.LocalPosition = new(0, 20, 0);

        var ground = ToyMesh.Floor(10, 20, 0xC3CCF2).Mirrored(p => p with { Z = -p.Z }).ToMeshData();
        var floor = new SceneObject("Floor") { new MeshRenderer { Mesh = new(ground) } };
        floor.Transform.LocalPosition = new(0, -1, 0);
        var shelf = new SceneObject("Shelf");
        var names = new Widget(At.Top(Columns * CellWidth, Rows * CellHeight, y: 20), "Names");
        var label = new Label("", Kit.Count);
        var search = new TextField { Placeholder = "Search", Longest = 500 };
        PropKind[] found = [.. PropCatalogue.All];
        int page = 0, shown = 0;
        search.Edited.Add(text =>
        {
            string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            bool Fits(PropKind kind) => words.Any(word => kind.Object == word || kind.Name.StartsWith(word, StringComparison.Ordinal));
            found = [.. PropCatalogue.All.Where(kind => words.Length == 0 || Fits(kind))];
            Turn(-page);
        });
        Dump.Member("props", () =>
            new JsonObject { ["page"] = page, ["ready"] = shown == Math.Min(PageSize, found.Length - page * PageSize) });
        Turn(0);
        return new SceneObject("Props")
        {
            eye, floor, shelf,
            new Widget(At.Fill(), "Page")
            {
                new Canvas(), names,
                new ToyButton(Tone.Violet, At.BottomLeft(200, 100, 30, 30), new Button(() => Turn(-1)), "Back"),
                new ToyButton(Tone.Violet, At.BottomRight(200, 100, 30, 30), new Button(() => Turn(1)), "Next"),
                new Drawn(Cells.Name(Tone.Cream), At.Bottom(380, 100, y: 30, x: -60), catchesTouches: true)
                {
                    search, new Mask(), new Widget(At.Fill(20, 10, 20, 20), "Search") { new Label("", Kit.Body, TextAlign.Left) },
                },
                new Widget(At.Bottom(120, 100, y: 30, x: 210), "Number") { label },
            },
        };

        void Turn(int by)
        {
            int pages = Math.Max((found.Length + PageSize - 1) / PageSize, 1);
            page = (page + by + pages) % pages;
            label.Text = $"{page + 1}/{pages}";
            foreach (var old in shelf.Concat(names).ToArray()) old.Destroy();
            shown = 0;
            foreach (var (i, kind) in found.Skip(page * PageSize).Take(PageSize).Index()) Show(kind, i, page).RunAlone();
        }

        async Task Show(PropKind kind, int place, int on)
        {
            float left = place % Columns * CellWidth, top = place / Columns * CellHeight;
            names.Add(new Words(kind.Name, Kit.Caption.At(20), At.TopLeft(CellWidth, 24, left, top + CellHeight - 30)));
            var mesh = new Mesh((await workshop.Get(kind.Number)).ToMeshData());
            if (on != page) return;
            Add(80, 90, Large, kind.Pose.Facing());
            for (int i = 0; i < tumbled.Length; i++) Add(i < 3 ? 190 : 238, 36 + i % 3 * 58, Small, tumbled[i]);
            shown++;

            void Add(float x, float y, float length, Vector3 angles)
            {
                var toy = new SceneObject(kind.Name) { new MeshRenderer { Mesh = mesh } };
                toy.Transform.LocalPosition = new((left + x - Columns * CellWidth / 2) / Unit, 0,
                    (Canvas.LeastHeight / 2 - 20 - top - y) / Unit);
                toy.Transform.LocalAngles = angles;
                toy.Transform.LocalScale = new(length / kind.Size.Length());
                shelf.Add(toy);
            }
        }
    }
}
