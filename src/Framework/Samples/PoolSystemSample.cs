using Engine;

namespace Zanth.Module.Sample;

/// <summary>Takes things out of pools and puts them back.</summary>
static class PoolSystemSample
{
    [Template("Circle"), Template("PreLoadCircle")]
    static SceneObject BuildCircle() => new Widget(At.Group(80, 80)).With(new Image(Colour.Rgb(0xF2A541)), new Circle());

    [Template("Prefabs/BuiltIn_0"), Template("Prefabs/BuiltIn_1"), Template("BuiltIn_2")]
    static SceneObject BuildBuiltIn() => new Widget(At.Group(80, 80)).With(new Image(Colour.Rgb(0x6FC3DF)), new BuiltIn());

    [Showcase("pools")]
    static SceneObject Open()
    {
        PoolSystem.RegisterBuiltIn("Prefabs/BuiltIn_0", "Prefabs/BuiltIn_1", "PreLoadCircle");
        PoolSystem.Preload("PreLoadCircle", 10).RunAlone();

        List<(string Key, SceneObject Thing)> taken = [];
        var buttons = new Widget(At.Group(880, 700)).With(new Grid(2, new(430, 100), gap: 20));
        var ofCircle = new Widget(At.Fill()).With(new Grid(2, new(430, 100), gap: 20));
        var shelf = new Widget(At.Group(880, 280)).With(new Grid(8, new(80, 80), gap: 20));

        Add(buttons, "[RELEASE ALL]", () => Release(taken));
        Add(buttons, "Release all in 1 s", () => Release(taken, delay: 1));
        foreach (var key in (string[])["PreLoadCircle", "BuiltIn_0", "BuiltIn_1", "BuiltIn_2"]) AddPair(buttons, key);
        Add(buttons, "Circle Register", () =>
        {
            PoolSystem.Register("Circle", Assets.Get<Template>("Circle" + TemplateAttribute.Suffix));
            ofCircle.Active = true;
        });
        Add(ofCircle, "Circle Unregister", () =>
        {
            PoolSystem.Unregister("Circle"); // with all that was taken out of it
            taken.RemoveAll(one => one.Key == "Circle");
            ofCircle.Active = false;
        });
        AddPair(ofCircle, "Circle");
        ofCircle.Active = PoolSystem.IsRegisted("Circle");
        return Page.Build("Pools", Colour.Rgb(0x3B4A6B), buttons, new Widget(At.Group(880, 220)) { ofCircle }, shelf);

        static void Add(Widget group, string text, Action clicked) => group.Add(Page.Button(text, clicked, size: 34));

        void AddPair(Widget group, string key)
        {
            Add(group, $"{key} Get", () => Get(key));
            Add(group, $"{key} Release", () => Release(taken.Where(one => one.Key == key).TakeLast(1)));
        }

        void Get(string key)
        {
            // Of the built-in ones one is enough.
            if (taken.Exists(one => one.Key == key && one.Thing.Get<BuiltIn>()) || PoolSystem.Get(key, shelf.Transform) is not { } thing) return;
            thing.Transform.LocalScale = new(1);
            taken.Add((key, thing));
        }

        void Release(IEnumerable<(string, SceneObject Thing)> things, float delay = 0)
        {
            foreach (var one in things.ToArray())
            {
                PoolSystem.Release(one.Thing, delay);
                taken.Remove(one);
            }
        }
    }
}

/// <summary>Brings along what pools ask of their things.</summary>
sealed class Circle : GOPoolItem;

/// <summary>Knows nothing of pools: they add what they need.</summary>
sealed class BuiltIn : Component;
