namespace Content.Interface;

/// <summary>All icons as small as they are ever seen, and the large pictures.</summary>
static class ArtShowcase
{
    [Showcase("icons")]
    static SceneObject Icons() => Page(8, 120, "Item_", "Icon_", "Ticket_", "Coins_", "Chest", "StarChest", "Avatar_", "Frame_", "Rabbit_",
        "Race_");

    [Showcase("pictures")]
    static SceneObject Pictures() => Page(6, 164, "UI_", "Guide_", "GiftCard", "Challenge_", "Logo", "Back_", "icon_");

    static Widget Page(int columns, float size, params string[] beginnings)
    {
        var page = new Widget(At.Fill(20, 20, 20, 20), "Page") { new Grid(columns, new(size, size), 8) };
        foreach (var art in ArtCatalogue.All)
            if (beginnings.Any(art.Name.StartsWith))
            {
                var drawn = new Drawn(art.Name, At.Group(size, size));
                drawn.Picture.KeepsAspect = true;
                page.Add(drawn);
            }
        return new Widget(At.Fill(), "Art") { new Canvas(), new Image(Kit.Lilac), page };
    }
}
