using Content.Scenery;
using Engine;

namespace Dunnick.HoleBattle;

public sealed class TileTests : BattleTest
{
    /// <summary>However ways meet, exactly one piece fits; so no rule hides another and no tile stays bare.</summary>
    [Fact]
    public void Every_surrounding_has_its_piece()
    {
        var way = Assets.Get<Template>(TileTemplates.Way(TownTheme.Street))!;
        var rules = way.Build().Get<RuleTile3D>()!.ruleTile.rules;
        for (int surrounding = 0; surrounding < 256; surrounding++)
        {
            bool[] neighbours = [.. Enumerable.Range(0, 8).Select(i => (surrounding >> i & 1) == 1)];
            Assert.Single(rules, rule => rule.Fits(neighbours));
        }
    }
}
