using Engine;

namespace Zanth.Module.Sample;

/// <summary>Takes discs out of a pool and puts them back.</summary>
static class PoolSystemSample
{
    [Template("Circle")]
    static SceneObject Circle() => new Widget(At.Group(80, 80), "Circle").With(new Image(Colour.Rgb(0xF2A541)), new GOPoolItem());

    [Showcase("pools")]
    static SceneObject Open()
    {
        List<SceneObject> taken = [];
        var shelf = new Widget(At.Group(800, 500)).With(new Grid(8, new(80, 80), gap: 20));
        PoolSystem.Register("Circle", Assets.Get<Template>("Circle" + TemplateAttribute.Suffix));
        PoolSystem.Preload("Circle", 10).RunAlone();
        return Page.Build("Pools", Colour.Rgb(0x3B4A6B),
            Page.Button("Circle Get", () =>
            {
                if (PoolSystem.Get("Circle", shelf.Transform) is not { } circle) return;
                circle.Transform.LocalScale = new(1);
                taken.Add(circle);
            }),
            Page.Button("Circle Release", () => Release(1)),
            Page.Button("Circle Release in 1 s", () => Release(1, 1)),
            Page.Button("[RELEASE ALL]", () => Release(taken.Count)),
            shelf);

        void Release(int count, float delay = 0)
        {
            foreach (var circle in taken[Math.Max(taken.Count - count, 0)..]) PoolSystem.Release(circle, delay);
            taken.RemoveRange(Math.Max(taken.Count - count, 0), Math.Min(count, taken.Count));
        }
    }
}
