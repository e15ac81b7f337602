using System.Numerics;

namespace Dunnick.HoleBattle;

/// <summary>Figures of toys that are one unit wide.</summary>
public sealed class PatternTests
{
    static readonly Vector3 half = new(.5f);

    static PropPatternData Figure(ePatternType type, float width = 5, float height = 0, float depth = 5, int fill = 0, int py = 0, int lc = 0) =>
        new() { type = (int)type, sz = new(width, height, depth), fill = fill, py = py, lc = lc };

    [Fact]
    public void Figures_hold_as_many_as_fit()
    {
        (PropPatternData Figure, int Count)[] cases =
        [
            (Figure(ePatternType.RECT), 20), (Figure(ePatternType.RECT, fill: 1), 36), (Figure(ePatternType.RECT, width: 0), 6),
            (Figure(ePatternType.RECT, 2, 2, 2, py: 1), 9 + 4 + 1), (Figure(ePatternType.RECT, height: 1), 40),
            (Figure(ePatternType.RECT, 3, 3, 3, py: 1), 16 + 9 + 4 + 1), (Figure(ePatternType.TRIANGLE, 3, depth: 3, fill: 1), 4 + 3 + 2 + 1),
            (Figure(ePatternType.CIRCLE, 0), 1), (Figure(ePatternType.CIRCLE, 2), 6), (Figure(ePatternType.CIRCLE, 2, fill: 1), 7),
            (Figure(ePatternType.TRIANGLE, 2, depth: 2, fill: 1), 3 + 2 + 1), (Figure(ePatternType.SINGLE), 1), (Figure((ePatternType)9), 0),
        ];
        // As many toys of another size fit into a figure that is as much larger or smaller.
        foreach (float size in (float[])[1, .9f])
            Assert.All(cases, one => Assert.Equal(one.Count, PatternLayout.Of(one.Figure with { sz = size * one.Figure.sz }, size * half).Count));
        Assert.Equal(new(0, 2, 0), PatternLayout.Of(cases[3].Figure, half)[^1].Position);
        Assert.Empty(PatternLayout.Of(cases[0].Figure, default));
    }

    /// <summary>Rows look inwards where rings look outwards.</summary>
    [Theory]
    [InlineData((int)ePatternType.RECT, 1, -1)]
    [InlineData((int)ePatternType.RECT, 2, 1)]
    [InlineData((int)ePatternType.CIRCLE, 1, 1)]
    [InlineData((int)ePatternType.CIRCLE, 2, -1)]
    public void All_look_the_same_way_seen_from_the_middle(int type, int lc, float outwards)
    {
        foreach (var (position, rotation, _) in PatternLayout.Of(Figure((ePatternType)type, lc: lc), half))
            Assert.Equal(outwards, Vector3.Dot(Vector3.Transform(Vector3.UnitZ, rotation), Vector3.Normalize(position)), 3);
    }
}
