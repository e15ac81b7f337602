using Engine;

namespace Dunnick.InGame.UI;

/// <summary>The four boosters below the rack.</summary>
static class BoosterBar
{
    const float Gap = 32, Wide = 1000, Up = 78;

    public static Widget Build(out BoosterNode[] nodes)
    {
        var bar = new Widget(At.Bottom(Wide, BoosterNode.Height, Up), "Boosters") { new Row(Gap) };
        nodes = [.. BoosterKind.All.Select(kind =>
        {
            bar.Add(BoosterNode.Build(kind, out var node));
            return node;
        })];
        return bar;
    }
}
