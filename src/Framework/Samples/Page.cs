using Engine;

namespace Zanth.Module.Sample;

/// <summary>What the sample scenes are built from.</summary>
static class Page
{
    /// <summary>The name of what covers the screen.</summary>
    public const string Panel = "Panel";

    static readonly TextLook look = new(44, Colour.White, Colour.White, Colour.Black);

    public static Widget Build(string name, Colour colour, params ReadOnlySpan<SceneObject> parts)
    {
        var column = new Widget(At.Fill(100, 200, 100, 200)).With(new Column { Gap = 24 });
        var page = new Widget(At.Fill(), name) { new Widget(At.Fill(), Panel) { column }.With(new Image(colour)) }.With(new Canvas());
        column.Add(new Widget(At.Group(800, 120)).With(new Label(name, look.At(72))));
        foreach (var part in parts) column.Add(part);
        return page;
    }

    /// <summary>A page that lies over all scenes while they change.</summary>
    public static Widget Cover(Colour colour, SceneObject bar)
    {
        var page = Build("Loading ...", colour, bar);
        page.Get<Canvas>()!.Order = 1000;
        return page;
    }

    public static Widget Button(string text, Action clicked, float size = 44) =>
        new Widget(At.Group(800, 110), text) { new Widget(At.Fill()).With(new Label(text, look.At(size))) }
            .With(new Image(Colour.Rgb(0x2F5D8A)), new Button(clicked));

    /// <summary>A bar that fills from the left.</summary>
    public static Widget Bar(out Image filling)
    {
        filling = new Image(Colour.Rgb(0xFFD54A)) { Filling = Filling.FromLeft, Fill = 0 };
        return new Widget(At.Group(800, 40)) { new Widget(At.Fill()).With(filling) }.With(new Image(Colour.Rgb(0x20303F)));
    }
}
