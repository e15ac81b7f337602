using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Renderbuffers with several samples a pixel, for edges without steps, and the way to bring them down to one. Raylib has no call for them, so they
/// come from OpenGL itself.
/// </summary>
static unsafe partial class Samples
{
    const uint Renderbuffer = 0x8D41, ReadFramebuffer = 0x8CA8, DrawFramebuffer = 0x8CA9;
    const int ColourBit = 0x4000, DepthBit = 0x100;
    public const uint Colours = 0x8058, Depth = 0x81A6; // 8 bits for each part, 24 bits

    static readonly delegate* unmanaged<int, uint*, void> generate = (delegate* unmanaged<int, uint*, void>)Window.Function("glGenRenderbuffers");
    static readonly delegate* unmanaged<int, uint*, void> delete = (delegate* unmanaged<int, uint*, void>)Window.Function("glDeleteRenderbuffers");
    static readonly delegate* unmanaged<uint, uint, void> bind = (delegate* unmanaged<uint, uint, void>)Window.Function("glBindRenderbuffer");
    static readonly delegate* unmanaged<uint, int, uint, int, int, void> reserve =
        (delegate* unmanaged<uint, int, uint, int, int, void>)Window.Function("glRenderbufferStorageMultisample");

    public static uint Load(int width, int height, uint format, int samples)
    {
        uint id;
        generate(1, &id);
        bind(Renderbuffer, id);
        reserve(Renderbuffer, samples, format, width, height);
        bind(Renderbuffer, 0);
        return id;
    }

    public static void Unload(uint id) => delete(1, &id);

    /// <summary>Copies colours from one framebuffer to another. Several samples become one where the other has no more.</summary>
    /// <param name="withDepths">Both framebuffers must be of one kind.</param>
    public static void Copy(uint from, int fromX, int fromY, uint to, int x, int y, int width, int height, bool withDepths = false)
    {
        Rlgl.BindFramebuffer(ReadFramebuffer, from);
        Rlgl.BindFramebuffer(DrawFramebuffer, to);
        Blit(fromX, fromY, fromX + width, fromY + height, x, y, x + width, y + height, withDepths ? ColourBit | DepthBit : ColourBit);
        Rlgl.EnableFramebuffer(to);
    }

    /// <summary>The name of the graphics card, the version of OpenGL and the largest side of a texture.</summary>
    public static (string Name, string Version, int LargestTexture) Describe()
    {
        var text = (delegate* unmanaged<uint, byte*>)Window.Function("glGetString");
        int largest;
        ((delegate* unmanaged<uint, int*, void>)Window.Function("glGetIntegerv"))(0x0D33, &largest);
        return (Marshal.PtrToStringUTF8((nint)text(0x1F01)) ?? "", Marshal.PtrToStringUTF8((nint)text(0x1F02)) ?? "", largest);
    }

    [LibraryImport("raylib", EntryPoint = "rlBlitFramebuffer")]
    private static partial void Blit(int fromLeft, int fromBottom, int fromRight, int fromTop, int left, int bottom, int right, int top, int parts);
}
