namespace Content.Interface;

/// <summary>Three hundred rows, every fifth of them higher, and as many toys side by side. Only the visible ones exist.</summary>
static class ListShowcase
{
    const int Count = 300;

    [Showcase("rows")]
    static SceneObject Build()
    {
        ListView list = null!, strip = null!;
        var page = new Widget(At.Fill(), "Page")
        {
            new Canvas(),
            new Image(Kit.Table),
            new Widget(At.AcrossTop(190, 60, 60), "Strip")
            {
                new Image(Colour.Clear), new Mask(), new ScrollView { Horizontal = true, Vertical = false },
                new Widget(At.Left(0, 190), "Cells") { (strip = new ListView(new(190, 190), Cell) { IsHorizontal = true }) },
            },
            new Drawn(Panels.Name(Tone.Violet), At.Fill(60, 280, 60, 300))
            {
                new Widget(At.Fill(40, 40, 40, 50), "Window")
                {
                    new Image(Colour.Clear), new Mask(), new ScrollView(),
                    new Widget(At.AcrossTop(0), "Rows") { (list = new ListView(new(860, 160), Row) { Padding = 10, RowLength = Length }) },
                },
            },
            new ToyButton(Tone.Green, At.Bottom(420, 130, y: 90), new Button(() => list.SnapTo(149)), "To row 150"),
        };
        page.Place();
        list.SetCount(Count);
        strip.SetCount(Count);
        return page;
    }

    static float Length(int row) => row % 5 == 0 ? 260 : 160;

    static Widget Cell(ListView strip, int index)
    {
        var cell = strip.Cell("Cell", () => new Drawn(Cells.Name(Tone.Cream), At.Centre(176, 176)) { new Words("", Kit.Title.At(60), At.Fill()) });
        cell.GetBelow<Label>()!.Text = $"{index + 1}";
        return cell;
    }

    static Widget Row(ListView list, int index)
    {
        var row = list.Cell("Row", () => new Drawn(Panels.Card(Tone.Cream), At.Centre(840, 146))
        {
            new Words("", Kit.Title.At(50), At.Left(200, 100, 30)),
            new Words("", Kit.Body, At.Fill(240, 20, 40, 30), TextAlign.Left),
        });
        row.Rect.Size = new(840, Length(index) - 14);
        var labels = row.GetAllBelow<Label>();
        labels[0].Text = $"{index + 1}";
        labels[1].Text = $"{Tone.All[index % Tone.All.Count].Name} toys in box {index * 37 % 100}";
        return row;
    }
}
