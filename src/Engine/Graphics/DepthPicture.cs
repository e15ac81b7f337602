using Raylib_cs;

namespace Engine;

/// <summary>A picture that holds only how far things are.</summary>
/// <param name="compares">Shaders read from it whether a thing is hidden, blended from the four nearest answers, in place of a distance.</param>
sealed class DepthPicture(int width, int height, bool compares = false) : IDisposable
{
    const int Texture2D = 0x0DE1, CompareMode = 0x884C, CompareWithTexture = 0x884E;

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
        if (compares) Compare();
        framebuffer = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(framebuffer, Texture, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        if (Rlgl.FramebufferComplete(framebuffer)) return;
        // Some drivers insist on colours, though nobody looks at them.
        colours = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.FramebufferAttach(framebuffer, colours, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        if (!Rlgl.FramebufferComplete(framebuffer)) throw new StartException("This graphics card can't draw into a depth texture.");
    }

    /// <summary>Raylib has no call for this, so it comes from OpenGL itself.</summary>
    unsafe void Compare()
    {
        Rlgl.TextureParameters(Texture, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(Texture, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.EnableTexture(Texture);
        ((delegate* unmanaged<int, int, int, void>)Window.Function("glTexParameteri"))(Texture2D, CompareMode, CompareWithTexture);
        Rlgl.DisableTexture();
    }
}
