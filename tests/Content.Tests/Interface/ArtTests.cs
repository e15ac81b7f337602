using Content.Interface;
using SkiaSharp;

namespace Content.Tests.Interface;

public sealed class ArtTests
{
    [Fact]
    public void EveryPictureStaysInsideItsBleed()
    {
        foreach (var art in ArtCatalogue.All)
        {
            using var picture = art.Draw(.5f);
            bool empty = true;
            for (int y = 0; y < picture.Height; y++)
                for (int x = 0; x < picture.Width; x++)
                {
                    byte alpha = picture.GetPixel(x, y).Alpha;
                    empty &= alpha == 0;
                    bool cut = x == 0 && art.Bleed.Left > 0 || y == 0 && art.Bleed.Top > 0
                        || x == picture.Width - 1 && art.Bleed.Right > 0 || y == picture.Height - 1 && art.Bleed.Bottom > 0;
                    Assert.False(cut && alpha > 8, $"{art.Name} is cut off at {x}, {y} of {picture.Width} × {picture.Height}");
                }
            Assert.False(empty, art.Name + " is empty");
        }
    }

    /// <summary>What is stretched sideways must be the same in every column, or it smears.</summary>
    [Fact]
    public void StretchedColumnsAreAlike()
    {
        List<string> smeared = [];
        foreach (var art in ArtCatalogue.All.Where(art => art.Slice.Left > 0))
        {
            using var picture = art.Draw(2);
            int first = (int)MathF.Ceiling((art.Bleed.Left + art.Slice.Left) * 2);
            int last = (int)((art.Bleed.Left + art.Width - art.Slice.Right) * 2) - 1;
            int worst = Enumerable.Range(0, picture.Height)
                .Max(y => Enumerable.Range(first, last + 1 - first).Max(x => Difference(picture.GetPixel(first, y), picture.GetPixel(x, y))));
            if (worst > 8) smeared.Add($"{art.Name} by {worst}");
        }
        Assert.Empty(smeared);
    }

    static int Difference(SKColor a, SKColor b) => Math.Abs(a.Alpha - b.Alpha) + Math.Max(Math.Abs(a.Red * a.Alpha - b.Red * b.Alpha),
        Math.Max(Math.Abs(a.Green * a.Alpha - b.Green * b.Alpha), Math.Abs(a.Blue * a.Alpha - b.Blue * b.Alpha))) / 255;
}
