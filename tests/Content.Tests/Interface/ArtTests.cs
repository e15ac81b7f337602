using System.Collections.Concurrent;
using Content.Interface;
using SkiaSharp;

namespace Content.Tests.Interface;

public sealed class ArtTests
{
    /// <summary>Toys take long to photograph: of those pictures a few of each kind stand for all.</summary>
    static readonly string[] Photographed = ["Item_", "Icon_", "Ticket_", "Coins_", "Chest", "StarChest", "Avatar_", "UI_", "Rabbit_",
        "Guide_", "Back_", "Logo", "Challenge", "Race_"];
    static readonly string[] Chosen = ["Item_HeartInf", "Avatar_1003", "UI_Pack_Misc", "UI_Streak_3", "Back_Lobby"];

    [Fact]
    public void Pictures_show_something_and_stay_inside_their_bleed()
    {
        ConcurrentBag<string> faults = [];
        Parallel.ForEach(ArtCatalogue.All.Where(art => Chosen.Contains(art.Name) || !Photographed.Any(art.Name.StartsWith)), art =>
        {
            using var picture = art.Draw(.5f);
            int right = picture.Width - 1, bottom = picture.Height - 1, most = 0, cut = 0;
            for (int y = 0; y <= bottom; y++)
                for (int x = 0; x <= right; x++)
                {
                    int alpha = picture.GetPixel(x, y).Alpha;
                    most = Math.Max(most, alpha);
                    if (x == 0 && art.Bleed.Left > 0 || x == right && art.Bleed.Right > 0
                        || y == 0 && art.Bleed.Top > 0 || y == bottom && art.Bleed.Bottom > 0) cut = Math.Max(cut, alpha);
                }
            if (most < 100) faults.Add(art.Name + " is empty");
            if (cut > 8) faults.Add(art.Name + " is cut off");
        });
        Assert.Empty(faults);
    }

    /// <summary>Names the design tables use.</summary>
    [Fact]
    public void Every_item_avatar_frame_and_pack_has_its_picture()
    {
        string[] items = ["Gold", "Heart", "Fan", "Spring", "IceGun", "Vacuum", "Sandglass", "Rocket", "HeartInf", "SandglassInf",
            "RocketInf",
            "TicketX2", "HeartCap", "Box1", "Box2", "Box3", "Pass", "NoAds", "SkipAds", "Info"];
        string[] packs = ["WholeFood", "Fruits", "SweetHome", "Drinks", "ToyCastle", "Foods_Dessert", "SportsActivity", "Foods_FastFood",
            "FashionNBeauty", "Vegetables", "Electronics", "Toys", "Misc"];
        IEnumerable<string> names = [.. packs.Select(pack => "UI_Pack_" + pack), .. items.Select(item => "Item_" + item),
            .. Enumerable.Range(1000, 17).Select(id => $"Avatar_{id}"),
            .. Enumerable.Range(2001, 8).Select(id => $"Frame_{id}")];
        Assert.All(names, name => Assert.NotNull(ArtCatalogue.Find(name)));
    }

    /// <summary>What is stretched sideways must be the same in every column, or it smears.</summary>
    [Fact]
    public void Stretched_columns_are_alike()
    {
        List<string> smeared = [];
        foreach (var art in ArtCatalogue.All.Where(art => art.Slice.Left > 0))
        {
            using var picture = art.Draw(2);
            int first = (int)MathF.Ceiling((art.Bleed.Left + art.Slice.Left) * 2);
            int last = (int)((art.Bleed.Left + art.Width - art.Slice.Right) * 2) - 1;
            int worst = Enumerable.Range(0, picture.Height)
                .Max(y => Enumerable.Range(first, last + 1 - first)
                    .Max(x => Difference(picture.GetPixel(first, y), picture.GetPixel(x, y))));
            if (worst > 8) smeared.Add($"{art.Name} by {worst}");
        }
        Assert.Empty(smeared);
    }

    static int Difference(SKColor a, SKColor b) => Math.Abs(a.Alpha - b.Alpha) + Math.Max(Math.Abs(a.Red * a.Alpha - b.Red * b.Alpha),
        Math.Max(Math.Abs(a.Green * a.Alpha - b.Green * b.Alpha), Math.Abs(a.Blue * a.Alpha - b.Blue * b.Alpha))) / 255;
}
