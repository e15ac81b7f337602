using System.Numerics;
using Raylib_cs;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A picture for drawing, its colours multiplied by their opacity. It can be made on any thread and goes to the graphics card when it is first
/// drawn. Without a window it is blank but has its size.
/// </summary>
public class Texture : IDisposable
{
    byte[]? pixels;
    private protected uint id;
    readonly bool mipMaps;
    bool repeats;

    /// <param name="pixels">Four bytes a pixel (red, green, blue, opacity), the top row first.</param>
    /// <param name="mipMaps">Keeps smaller versions, for pictures that are drawn at less than half their size.</param>
    public Texture(int width, int height, byte[] pixels, bool mipMaps = false) : this(width, height)
    {
        if (pixels.Length != width * height * 4) throw new ArgumentException($"{width} × {height} pixels don't have {pixels.Length} bytes.");
        this.mipMaps = mipMaps;
        if (Host.HasWindow) this.pixels = pixels;
    }

    public Texture(SKImage picture, bool mipMaps = false) : this(picture.Width, picture.Height)
    {
        this.mipMaps = mipMaps;
        if (Host.HasWindow) pixels = Read(picture);
    }

    private protected Texture(int width, int height) => (Width, Height) = (width, height);

    ~Texture() => Release();

    public static Texture White { get; } = new(1, 1, [255, 255, 255, 255]);

    public int Width { get; }
    public int Height { get; }
    public Vector2 Size => new(Width, Height);

    /// <summary>Whether the picture goes on beyond its edges, for printed floors.</summary>
    public bool Repeats
    {
        get => repeats;
        init => repeats = value;
    }

    /// <summary>Whether the card holds the lowest row first, as it does for what cameras have drawn.</summary>
    internal virtual bool LowestRowFirst => false;

    /// <summary>The texture's name on the graphics card. Only for the main thread, with a window.</summary>
    internal uint Id
    {
        get
        {
            if (pixels != null) Upload();
            return id;
        }
    }

    /// <summary>Exchanges the picture for another of the same size.</summary>
    public void Replace(SKImage picture)
    {
        if (picture.Width != Width || picture.Height != Height)
            throw new ArgumentException($"{picture.Width} × {picture.Height} does not replace {Width} × {Height}.");
        if (Host.HasWindow) pixels = Read(picture);
    }

    public void Dispose()
    {
        Release();
        GC.SuppressFinalize(this);
    }

    private protected virtual void Release()
    {
        GpuRubbish.Texture(id);
        id = 0;
        pixels = null;
    }

    unsafe void Upload()
    {
        const PixelFormat format = PixelFormat.UncompressedR8G8B8A8;
        fixed (byte* data = pixels)
            if (id == 0) id = Rlgl.LoadTexture(data, Width, Height, format, 1);
            else Rlgl.UpdateTexture(id, 0, 0, Width, Height, format, data);
        pixels = null;
        int levels = 1;
        if (mipMaps) Rlgl.GenTextureMipmaps(id, Width, Height, format, &levels);
        SetFilter(mipMaps);
    }

    private protected void SetFilter(bool withMipMaps)
    {
        int edge = repeats ? Rlgl.TEXTURE_WRAP_REPEAT : Rlgl.TEXTURE_WRAP_CLAMP;
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, edge);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, edge);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, withMipMaps ? Rlgl.TEXTURE_FILTER_MIP_LINEAR : Rlgl.TEXTURE_FILTER_LINEAR);
    }

    static unsafe byte[] Read(SKImage picture)
    {
        var format = new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        var pixels = new byte[format.BytesSize];
        fixed (byte* data = pixels)
            if (!picture.ReadPixels(format, (nint)data, format.RowBytes, 0, 0)) throw new ArgumentException("The picture can't be read.");
        return pixels;
    }
}
