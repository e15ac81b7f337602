using Content.Interface;
using Content.Scenery;
using SkiaSharp;

namespace Content.Tests.Scenery;

public class TownTilesTests
{
    [Theory]
    [InlineData(TownTheme.Street)]
    [InlineData(TownTheme.Garden)]
    [InlineData(TownTheme.Beach)]
    [InlineData(TownTheme.Winter)]
    public void A_way_leaves_its_tile_just_where_it_goes_on(TownTheme theme)
    {
        using var island = Draw(TileSides.None);
        int last = island.Width - 2, middle = island.Width / 2;
        (TileSides Side, int X, int Y)[] edges =
            [(TileSides.Far, middle, last), (TileSides.Right, last, middle), (TileSides.Near, middle, 1), (TileSides.Left, 1, middle)];
        for (var sides = TileSides.None; sides <= TileSides.All; sides++)
        {
            using var way = Draw(sides);
            foreach (var (side, x, y) in edges)
                Assert.Equal((sides, side, sides.HasFlag(side)), (sides, side, way.GetPixel(x, y) != island.GetPixel(x, y)));
        }

        SKBitmap Draw(TileSides sides) => ArtCatalogue.Find(TownTiles.Way(theme, sides))!.Draw();
    }
}
