using SkiaSharp;

namespace Content.Pictures;

/// <summary>Baked pictures. They cost a tenth of a second and more, so each is made once and then kept as a file.</summary>
public static class PictureStore
{
    /// <summary>Where they are kept; without it every picture is made anew each time.</summary>
    public static RecipeCache? Cache { get; set; }

    [StartHook(StartMoment.BeforeEverything)]
    static void Open()
    {
        Cache = new(AppPaths.Cache, "art");
        Task.Run(Cache.RemoveOldEditions);
    }

    public static SKImage Get(string name, Func<SKBitmap> make)
    {
        if (Cache?.Read(name + ".png") is { } file && SKImage.FromEncodedData(file) is { } known) return known;
        var made = make();
        made.SetImmutable();
        var image = SKImage.FromBitmap(made);
        if (Cache != null)
        {
            using var data = image.Encode(SKEncodedImageFormat.Png, 90);
            Cache.Write(name + ".png", data.AsSpan());
        }
        return image;
    }
}
