using SkiaSharp;

namespace Server;

/// <summary>A dozen drawn faces for invented players, and for those whose own picture cannot be had.</summary>
static class Portraits
{
    const int Size = 256;

    static readonly Lazy<byte[]>[] drawn = [.. Enumerable.Range(0, 12).Select(index => new Lazy<byte[]>(() => Paint(index)))];

    /// <summary>The ids under which they are found in the picture store.</summary>
    public static IReadOnlyList<string> Ids { get; } = [.. Enumerable.Range(0, drawn.Length).Select(index => $"portrait{index + 1:00}")];

    public static Picture Draw(int index) => new("image/png", drawn[index].Value);

    public static Picture? Find(string id) => Ids.ToList().IndexOf(id) is >= 0 and var index ? Draw(index) : null;

    static byte[] Paint(int index)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Size, Size));
        new Face(index).Draw(surface.Canvas);
        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }
}
