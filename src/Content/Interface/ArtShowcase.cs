namespace Content.Interface;

/// <summary>
/// All drawn pictures, page by page. What can grow is shown half as wide again as drawn, so that a bad slice catches the eye.
/// </summary>
static class ArtShowcase
{
    const int Columns = 5, Rows = 8;
    const float CellWidth = 212, CellHeight = 216, Largest = 176;

    [Showcase("art")]
    static SceneObject Build()
    {
        Widget cells = null!;
        var browser = new Browser<Art>([.. ArtCatalogue.All], art => art.Name, Columns * Rows, Show, out cells);
        browser.Search("");
        return new Widget(At.Fill(), "Art") { new Canvas { Order = -1 }, new Image(Kit.Lilac), browser };

        Task Show(Art art, int place, CancellationToken left)
        {
            float width = art.Slice == default ? art.Width : art.Width * 1.5f, scale = MathF.Min(Largest / MathF.Max(width, art.Height), 1);
            // Only what is cut into nine keeps the size of its corners; the rest is drawn as small as it is shown.
            bool isScaled = art.Slice is { Top: > 0 } or { Bottom: > 0 };
            float drawn = isScaled ? 1 : scale;
            var picture = new Drawn(art.Name, At.Centre(width * drawn, art.Height * drawn, y: 14));
            if (isScaled) picture.Rect.LocalScale = new(scale);
            cells.Add(new Widget(At.TopLeft(CellWidth, CellHeight, place % Columns * CellWidth, place / Columns * CellHeight), art.Name)
            {
                picture,
                new Words(art.Name, Kit.Caption.At(19), At.Bottom(CellWidth, 24)),
            });
            return Task.CompletedTask;
        }
    }
}
