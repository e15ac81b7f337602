using Engine;
using SkiaSharp;

/// <summary>Writes a drawing as the file from which Windows takes a program's icon.</summary>
static class WindowsIcon
{
    /// <summary>In pixels: what the desktop, lists and the taskbar ask for at the usual scales of a screen.</summary>
    static readonly int[] sizes = [16, 20, 24, 32, 40, 48, 64, 256];

    public static void Write(string path, Art art)
    {
        const short icon = 1, planes = 1, bitsPerPixel = 32;
        const int header = 6, entry = 16;
        byte[][] pictures = [.. sizes.Select(size => Png(art, size))];
        using var file = new BinaryWriter(File.Create(path));
        file.Write((short)0);
        file.Write(icon);
        file.Write((short)sizes.Length);
        int place = header + entry * sizes.Length;
        foreach (var (size, picture) in sizes.Zip(pictures))
        {
            byte side = (byte)size; // 256 is written as 0
            file.Write(side);
            file.Write(side);
            file.Write((short)0);
            file.Write(planes);
            file.Write(bitsPerPixel);
            file.Write(picture.Length);
            file.Write(place);
            place += picture.Length;
        }
        foreach (byte[] picture in pictures) file.Write(picture);
    }

    static byte[] Png(Art art, int size)
    {
        using var drawn = art.Draw(size / art.Width);
        using var png = drawn.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }
}
