using Engine;

namespace Dunnick.InGame.UI;

/// <summary>The four boosters below the rack. Each keeps its place, also when it comes in front of the others.</summary>
static class BoosterBar
{
    const float Step = BoosterNode.Width + 32, Wide = 1000, Up = 78;

    public static Widget Build(out BoosterNode[] nodes)
    {
        var bar = new Widget(At.Bottom(Wide, BoosterNode.Height, Up), "Boosters");
        nodes = [.. BoosterKind.All.Select((kind, i) =>
        {
            bar.Add(BoosterNode.Build(kind, (i - 1.5f) * Step, out var node));
            return node;
        })];
        return bar;
    }
}
