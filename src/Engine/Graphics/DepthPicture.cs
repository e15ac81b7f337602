using Raylib_cs;

namespace Engine;

/// <summary>A picture that holds only how far things are.</summary>
sealed class DepthPicture(int width, int height) : IDisposable
{
    uint framebuffer, colours;

    public int Width => width;
    public int Height => height;
    public uint Texture { get; private set; }

    /// <summary>Makes it the empty target of all that is drawn next.</summary>
    public void Open()
    {
        if (framebuffer == 0) Load();
        Rlgl.EnableFramebuffer(framebuffer);
        Rlgl.Viewport(0, 0, width, height);
        Rlgl.EnableDepthMask();
        Rlgl.EnableDepthTest();
        Rlgl.ClearScreenBuffers();
    }

    public void Dispose()
    {
        GpuRubbish.Framebuffer(framebuffer); // its texture goes with it
        GpuRubbish.Texture(colours);
        framebuffer = colours = 0;
    }

    unsafe void Load()
    {
        Texture = Rlgl.LoadTextureDepth(width, height, false);
        framebuffer = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(framebuffer, Texture, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        if (Rlgl.FramebufferComplete(framebuffer)) return;
        // Some drivers insist on colours, though nobody looks at them.
        colours = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.FramebufferAttach(framebuffer, colours, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        if (!Rlgl.FramebufferComplete(framebuffer)) throw new InvalidOperationException("This graphics card can't draw into a depth texture.");
    }
}
