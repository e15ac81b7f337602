using System.Numerics;
using Raylib_cs;
using SkiaSharp;

namespace Engine;

/// <summary>The picture of a frame: what every camera draws, by their depth, and the overlay canvases on top.</summary>
public static class Picture
{
    static readonly List<ISorted> things = [];
    static readonly QuadBatch batch = new();
    static readonly ShaderProgram softEdges = new("Screen", "Edges");
    static readonly SortedQueue<ISorted> queue = new();

    /// <summary>What the cameras draw together, before it goes to the window.</summary>
    static RenderTexture? frame;

    /// <summary>Counts the frames and the pictures that were wanted in between.</summary>
    static int round;

    static readonly Comparison<Camera> byDepth = static (a, b) => a.Depth.CompareTo(b.Depth);

    static SolidPainter Solids => field ??= new();

    /// <summary>Fills the window beside the game area.</summary>
    public static Colour Backdrop { get; set; } = Colour.Black;

    /// <summary>From now on the thing is drawn in every frame, by those cameras that see it.</summary>
    public static void Add(ISorted thing) => things.Add(thing);

    public static void Remove(ISorted thing) => things.Remove(thing);

    internal static void Draw()
    {
        if (!Host.HasWindow) return;
        GpuRubbish.TakeAway();
        if (frame?.Size != Screen.Area.Size)
        {
            frame?.Dispose();
            frame = new(Screen.Width, Screen.Height, smooth: !Host.IsLowQuality);
        }
        round++;
        frame.Open();
        Clear(Backdrop);
        var cameras = Camera.Running;
        cameras.Sort(byDepth);
        foreach (var camera in cameras) Draw(camera);
        frame.Finish();

        OpenWindow();
        Clear(Backdrop);
        Show(frame);
        batch.Begin(null, Screen.Area, Matrix4x4.Identity);
        DrawSorted(null);
    }

    /// <summary>Puts the finished frame into the window.</summary>
    static void Show(RenderTexture frame)
    {
        int x = (int)Screen.Area.X, y = (int)Screen.Area.Y;
        if (!Host.IsLowQuality)
        {
            frame.Show(x, y);
            return;
        }
        Rlgl.Viewport(x, y, frame.Width, frame.Height);
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        softEdges.Use();
        softEdges.Set("texel", Vector2.One / frame.Size);
        softEdges.Set("picture", 0, frame.Id);
        ScreenPass.Draw();
        Rlgl.EnableBackfaceCulling();
    }

    internal static void DrawAlone(Camera camera)
    {
        round++;
        Draw(camera);
    }

    static void Draw(Camera camera)
    {
        if ((camera.Target ?? frame) is not { } target) return;
        var solids = Solids;
        solids.Begin(camera, round);
        target.Open();
        Clear(camera);
        solids.Draw();
        batch.Begin(camera, new(0, 0, target.Width, target.Height), camera.View * camera.Projection);
        DrawSorted(camera);
        camera.Target?.Finish();
    }

    /// <summary>Draws a mesh that has a place in the order, over what has been collected so far.</summary>
    internal static void DrawLate(MeshRenderer renderer)
    {
        batch.Flush();
        Solids.DrawLate(renderer);
    }

    static void DrawSorted(Camera? camera)
    {
        queue.Clear();
        foreach (var thing in things)
            if (thing.IsSeenBy(camera)) queue.Add(thing, ISorted.Rank(thing), camera == null ? 0 : thing.DistanceFrom(camera));
        foreach (var thing in queue.InOrder()) batch.Draw(thing);
        batch.Flush();
    }

    static void OpenWindow()
    {
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
    }

    static void Clear(Camera camera)
    {
        if (camera.Clearing == Clearing.Nothing) return;
        bool colours = camera.Clearing == Clearing.Everything;
        Rlgl.ColorMask(colours, colours, colours, colours);
        Clear(camera.Background.Premultiplied);
        Rlgl.ColorMask(true, true, true, true);
    }

    static void Clear(Colour colour)
    {
        Rlgl.EnableDepthMask();
        Rlgl.ClearColor(colour.R, colour.G, colour.B, colour.A);
        Rlgl.ClearScreenBuffers();
    }

    // ---- looking at the result ------------------------------------------------------------------------------------

    /// <summary>Writes the running frame as a PNG as soon as it is finished: all of it, or the part that a widget covers.</summary>
    public static async Task Save(string path, UIRect? part = null)
    {
        await Wait.EndOfFrame();
        using var picture = Read();
        using var cut = part == null ? null : Cut(picture, part.WorldRect);
        using var png = (cut ?? picture).Encode(SKEncodedImageFormat.Png, 100);
        // At once, so that pictures taken one after another show one frame after another.
        File.WriteAllBytes(path, png.ToArray());
    }

    static SKImage Cut(SKImage picture, Rect part)
    {
        part = part.Cut(new(0, 0, picture.Width, picture.Height));
        var rows = new SKRectI((int)part.X, picture.Height - (int)part.Max.Y, (int)part.Max.X, picture.Height - (int)part.Y);
        return picture.Subset(rows) ?? throw new ArgumentException("The widget lies outside the picture.");
    }

    /// <summary>The game area as the finished frame shows it; only for end-of-frame waits. Without a window it is blank.</summary>
    public static unsafe SKImage Read()
    {
        var area = Screen.Area;
        if (!Host.HasWindow) return SKImage.Create(new(Screen.Width, Screen.Height));
        OpenWindow();
        int width = Raylib.GetRenderWidth(), height = Raylib.GetRenderHeight();
        byte* pixels = Rlgl.ReadScreenPixels(width, height);
        try
        {
            using var window = SKImage.FromPixelCopy(new(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque), (nint)pixels);
            int left = (int)area.X, top = height - (int)(area.Y + area.Height);
            return window.Subset(new(left, top, left + Screen.Width, top + Screen.Height));
        }
        finally { Raylib.MemFree(pixels); }
    }
}
