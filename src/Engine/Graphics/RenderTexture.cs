using Raylib_cs;
using SkiaSharp;

namespace Engine;

/// <summary>A texture that cameras draw into. It can be shown like any other, also while it changes.</summary>
/// <param name="mipMaps">Keeps smaller versions after each drawing.</param>
/// <param name="smooth">Draws at twice the size and shrinks the picture, for edges without steps.</param>
public sealed class RenderTexture(int width, int height, bool mipMaps = false, bool smooth = false) : Texture(width, height)
{
    uint framebuffer, depth;

    /// <summary>What a camera draws into first when the picture is to be smooth.</summary>
    readonly RenderTexture? large = smooth ? new(width * 2, height * 2) : null;

    internal override bool LowestRowFirst => true;

    internal RenderTexture Drawn => large ?? this;

    /// <summary>Makes it the target of all that is drawn next.</summary>
    internal void Open()
    {
        if (framebuffer == 0) Load();
        Rlgl.EnableFramebuffer(framebuffer);
        Rlgl.Viewport(0, 0, Width, Height);
    }

    /// <summary>Brings the picture into its final form.</summary>
    internal unsafe void Finish(QuadBatch batch)
    {
        if (large != null)
        {
            Open();
            batch.CopyTo(this, large);
        }
        int levels = 1;
        if (mipMaps) Rlgl.GenTextureMipmaps(id, Width, Height, PixelFormat.UncompressedR8G8B8A8, &levels);
    }

    /// <summary>The picture as it is now. Without a window it is blank.</summary>
    public unsafe SKImage Read()
    {
        var format = new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        var pixels = new byte[format.BytesSize];
        if (framebuffer != 0)
        {
            byte* rows = (byte*)Rlgl.ReadTexturePixels(id, Width, Height, PixelFormat.UncompressedR8G8B8A8);
            for (int y = 0; y < Height; y++)
                new Span<byte>(rows + (Height - 1 - y) * format.RowBytes, format.RowBytes).CopyTo(pixels.AsSpan(y * format.RowBytes));
            Raylib.MemFree(rows);
        }
        fixed (byte* data = pixels) return SKImage.FromPixelCopy(format, (nint)data);
    }

    private protected override void Release()
    {
        base.Release();
        large?.Dispose();
        GpuRubbish.Framebuffer(framebuffer); // its depth goes with it
        framebuffer = 0;
    }

    unsafe void Load()
    {
        id = Rlgl.LoadTexture(null, Width, Height, PixelFormat.UncompressedR8G8B8A8, 1);
        SetFilter(mipMaps);
        depth = Rlgl.LoadTextureDepth(Width, Height, true);
        framebuffer = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(framebuffer, id, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.FramebufferAttach(framebuffer, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
        if (!Rlgl.FramebufferComplete(framebuffer)) throw new InvalidOperationException($"This graphics card has no picture of {Width} × {Height}.");
    }
}
