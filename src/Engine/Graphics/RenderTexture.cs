using System.Numerics;
using Raylib_cs;
using SkiaSharp;

namespace Engine;

/// <summary>A texture that cameras draw into. It can be shown like any other, also while it changes.</summary>
/// <param name="smooth">Draws edges without steps.</param>
public sealed class RenderTexture(int width, int height, bool smooth = false) : Texture(width, height)
{
    const int SamplesWhenSmooth = 4;

    uint framebuffer, sampled, colours;

    /// <summary>
    /// A new one for a picture that is shown at this size, in pixels, without steps at its edges. Where the processor draws, more pixels are cheaper
    /// than several samples of each.
    /// </summary>
    public static RenderTexture ShownAt(Vector2 size) =>
        Window.IsDrawnBySoftware ? new((int)(size.X * 1.5f), (int)(size.Y * 1.5f)) : new((int)size.X, (int)size.Y, smooth: true);

    /// <summary>The camera whose last picture it holds, as long as nobody else has drawn into it.</summary>
    internal Camera? Holds { get; set; }

    internal override bool LowestRowFirst => true;

    /// <summary>What cameras draw into.</summary>
    uint Drawn => smooth ? sampled : framebuffer;

    /// <summary>Makes it the target of all that is drawn next.</summary>
    internal void Open()
    {
        if (framebuffer == 0) Load();
        Rlgl.EnableFramebuffer(Drawn);
        Rlgl.Viewport(0, 0, Width, Height);
    }

    /// <summary>Brings what has been drawn into its final form.</summary>
    internal void Finish()
    {
        if (smooth) Samples.Copy(sampled, 0, 0, framebuffer, 0, 0, Width, Height);
    }

    /// <summary>Puts the finished picture into the window, at this place from its bottom left.</summary>
    internal void Show(int x, int y) => Samples.Copy(framebuffer, 0, 0, 0, x, y, Width, Height);

    /// <summary>Takes over a part of another picture, given by its framebuffer.</summary>
    internal void CopyFrom(uint other, int x, int y)
    {
        if (framebuffer == 0) Load();
        Samples.Copy(other, x, y, framebuffer, 0, 0, Width, Height);
    }

    /// <summary>An empty one that can <see cref="TakeOver">take over</see> what is drawn into this one.</summary>
    internal RenderTexture MakeTwin() => new(Width, Height, smooth: smooth);

    /// <summary>Becomes the target and gets all that has been drawn into a twin: colours and depths, in every sample.</summary>
    internal void TakeOver(RenderTexture twin)
    {
        Open();
        Samples.Copy(twin.Drawn, 0, 0, Drawn, 0, 0, Width, Height, withDepths: true);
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
        GpuRubbish.Framebuffer(framebuffer); // their depths go with them
        GpuRubbish.Framebuffer(sampled);
        GpuRubbish.Samples(colours);
        framebuffer = sampled = colours = 0;
        Holds = null;
    }

    unsafe void Load()
    {
        id = Rlgl.LoadTexture(null, Width, Height, PixelFormat.UncompressedR8G8B8A8, 1);
        SetFilter(withMipMaps: false);
        framebuffer = Rlgl.LoadFramebuffer();
        Attach(framebuffer, id, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D);
        if (smooth)
        {
            sampled = Rlgl.LoadFramebuffer();
            colours = Samples.Load(Width, Height, Samples.Colours, SamplesWhenSmooth);
            Attach(sampled, colours, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Renderbuffer);
            Attach(sampled, Samples.Load(Width, Height, Samples.Depth, SamplesWhenSmooth), FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer);
            smooth = Rlgl.FramebufferComplete(sampled); // better steps at the edges than no picture
        }
        if (!smooth) Attach(framebuffer, Rlgl.LoadTextureDepth(Width, Height, true), FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer);
        if (!Rlgl.FramebufferComplete(Drawn))
            throw new StartException($"This graphics card can't draw a picture of {Width} × {Height} pixels.");

        static void Attach(uint framebuffer, uint part, FramebufferAttachType place, FramebufferAttachTextureType kind) =>
            Rlgl.FramebufferAttach(framebuffer, part, place, kind, 0);
    }
}
