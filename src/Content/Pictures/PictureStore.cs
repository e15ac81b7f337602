using SkiaSharp;

namespace Content.Pictures;

/// <summary>Baked pictures. They cost a tenth of a second and more, so each is made once and then kept as a file.</summary>
public static class PictureStore
{
    public static RecipeCache Cache { get; set; } = new(null, "art");

    [StartHook(StartMoment.BeforeEverything)]
    static void Open()
    {
        Cache = new(AppPaths.Cache, "art");
        Task.Run(Cache.RemoveOldEditions);
    }

    public static SKImage Get(string name, Func<SKBitmap> make) => Cache.Get(name + ".png",
        () =>
        {
            var made = make();
            made.SetImmutable();
            return SKImage.FromBitmap(made);
        },
        reader => SKImage.FromEncodedData(reader.BaseStream) ?? throw new InvalidDataException("This is no picture."),
        (image, writer) =>
        {
            using var data = image.Encode(SKEncodedImageFormat.Png, 90);
            writer.Write(data.AsSpan());
        });
}
