using System.Numerics;

namespace Content.Interface;

/// <summary>Three hundred rows of which only the visible ones exist.</summary>
static class ListShowcase
{
    [Showcase("rows")]
    static SceneObject Build()
    {
        ListView list = null!;
        var page = new Widget(At.Fill(), "Page")
        {
            new Canvas(),
            new Image(Kit.Table),
            new Drawn(Panels.Name(Tone.Violet), At.Fill(60, 160, 60, 300))
            {
                new Widget(At.Fill(40, 40, 40, 50), "Window")
                {
                    new Image(Colour.Clear), new Mask(), new ScrollView(),
                    new Widget(At.AcrossTop(0), "Rows") { (list = new ListView(new(860, 160), Fill) { Padding = 10 }) },
                },
            },
            new ToyButton(Tone.Green, At.Bottom(420, 130, y: 90), new Button(() => list.SnapTo(149)), "To row 150"),
        };
        page.Place();
        list.SetCount(300);
        return page;
    }

    static Widget Fill(ListView list, int index)
    {
        var row = list.Cell("Row", () => new Drawn(Panels.Card(Tone.Cream), At.Centre(840, 146))
        {
            new Words("", Kit.Title.At(50), At.Left(200, 100, 30)),
            new Words("", Kit.Body, At.Fill(240, 20, 40, 30), TextAlign.Left),
        });
        var labels = row.GetAllBelow<Label>();
        labels[0].Text = $"{index + 1}";
        labels[1].Text = $"{Tone.All[index % Tone.All.Count].Name} toys in box {index * 37 % 100}";
        return row;
    }
}
