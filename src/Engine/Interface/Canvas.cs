using System.Numerics;

namespace Engine;

/// <summary>Where a canvas is drawn.</summary>
public enum CanvasMode
{
    /// <summary>Over everything that cameras draw.</summary>
    Overlay,

    /// <summary>In the picture of one camera: what has a higher order, and later cameras, lie over it.</summary>
    Camera,

    /// <summary>Standing in the scene, seen by every camera that sees its layer.</summary>
    World,
}

/// <summary>
/// Draws a tree of widgets in one go. On overlay and camera canvases a unit of the world is a pixel of the game area, counted from its bottom
/// left: switching between the two shows no jump. The tree itself is laid out on a canvas 1080 wide and at least 1920 high.
/// </summary>
public sealed class Canvas : Component, ISorted
{
    public const float Width = 1080, LeastHeight = 1920;

    static readonly List<Canvas> running = [];
    static int appearances;
    CanvasMode mode;

    /// <summary>Pixels to a canvas unit.</summary>
    public static float PixelsPerUnit => MathF.Min(Screen.Width / Width, Screen.Height / LeastHeight);

    public static Vector2 FullSize => Screen.Area.Size / PixelsPerUnit;

    public CanvasMode Mode
    {
        get => mode;
        set
        {
            mode = value;
            Fit();
        }
    }

    /// <summary>The camera in whose picture a canvas of that mode is drawn.</summary>
    public Camera? Camera { get; set; }

    public int SortingLayer { get; set; }

    /// <summary>The higher one lies above. A canvas inside another without an order of its own is drawn in its place.</summary>
    public int Order { get; set; }

    /// <summary>False for a nested canvas that keeps its place among the widgets around it.</summary>
    public bool HasOwnOrder { get; set; } = true;

    /// <summary>Stops the drawing, also of canvases inside, while all objects stay active.</summary>
    public bool IsVisible { get; set; } = true;

    /// <summary>Lets touches through when false.</summary>
    public bool TakesTouches { get; set; } = true;

    public Canvas? Outer => Object.Parent?.GetAbove<Canvas>();

    /// <summary>The canvas that says where and how this one is drawn.</summary>
    public Canvas Root => Outer?.Root ?? this;

    internal static IReadOnlyList<Canvas> Running => running;

    /// <summary>When the last one came or went, in real time.</summary>
    internal static double LastChange { get; private set; }

    /// <summary>Of two canvases with the same order the one that has appeared later lies above.</summary>
    internal int Appearance { get; private set; }

    /// <summary>When it has appeared, in real time.</summary>
    internal double Since { get; private set; }

    internal bool IsShown => IsVisible && Outer is not { IsShown: false };

    protected override void OnEnable()
    {
        running.Add(this);
        LastChange = Since = Time.Real;
        Appearance = ++appearances;
        Fit();
        Picture.Add(this);
    }

    protected override void OnDisable()
    {
        running.Remove(this);
        LastChange = Time.Real;
        Picture.Remove(this);
    }

    /// <summary>Lays all canvases out anew after the window has changed.</summary>
    internal static void FollowScreen()
    {
        if (fitted == Screen.Area) return;
        fitted = Screen.Area;
        foreach (var canvas in running) canvas.Fit();
    }

    static Rect fitted;

    /// <summary>Lays a root canvas over the game area.</summary>
    void Fit()
    {
        if (Owner?.Transform is not UIRect rect || Outer != null || mode == CanvasMode.World) return;
        rect.Set(At.Centre(FullSize.X, FullSize.Y));
        rect.LocalScale = new(PixelsPerUnit);
        rect.Position = new(Screen.Area.Size / 2, 0);
    }

    // ---- drawing ------------------------------------------------------------------------------------------------------

    /// <summary>Whether this canvas is drawn by itself, not by the one around it.</summary>
    internal bool IsSeparate => HasOwnOrder || Outer == null;

    bool ISorted.IsSeenBy(Camera? camera)
    {
        if (!IsSeparate || !IsShown) return false;
        var root = Root;
        return root.mode switch
        {
            CanvasMode.Overlay => camera == null,
            CanvasMode.Camera => camera != null && camera == root.Camera,
            _ => camera != null && camera.Sees(Object.Layer),
        };
    }

    float ISorted.DistanceFrom(Camera camera) => Vector3.Distance(camera.Transform.Position, Transform.Position);

    void ISorted.Draw(QuadBatch batch)
    {
        batch.InPixels = Root.mode != CanvasMode.World;
        DrawBranch(Object, batch, CanvasGroup.OpacityOf(Object.Parent), grey: false, isAwaited: false);
    }

    /// <param name="isAwaited">
    /// What it stands on is still being painted. Until then it is not seen either, and only has its own pictures painted: no words float about without
    /// their button.
    /// </param>
    /// <returns>Whether no picture in it is still awaited.</returns>
    bool DrawBranch(SceneObject branch, QuadBatch batch, float opacity, bool grey, bool isAwaited)
    {
        var components = branch.Components;
        Mask? mask = null;
        CanvasGroup? whole = null;
        bool isPainted = true;
        for (int i = 0; i < components.Count; i++)
            if (components[i].IsRunning)
                switch (components[i])
                {
                    case CanvasGroup group:
                        opacity *= group.Alpha;
                        if (group.ComesWhole) whole = group;
                        break;
                    case Mask found: mask = found; break;
                    case Greyed: grey = true; break;
                    case Image { IsAwaited: true }: isPainted = false; break;
                    case Canvas inner when inner != this && (inner.IsSeparate || !inner.IsVisible): return true;
                }
        if (opacity <= 0) return true;
        // The first try is unseen. A frame that finds everything ready shows it at once, so it looks the same however often it is drawn.
        if (whole != null && !isAwaited && !whole.Attempt(DrawBranch(branch, batch, opacity, grey, isAwaited: true))) return false;
        isAwaited |= !isPainted;

        batch.IsGrey = grey;
        for (int i = 0; i < components.Count; i++)
            if (components[i] is ICanvasPart part && components[i].IsRunning) part.Draw(batch, isAwaited ? 0 : opacity);
        batch.IsGrey = false;

        var (clip, through) = (batch.Clip, batch.Mask);
        if (mask != null)
        {
            if (mask.TakesShape)
            {
                if (branch.Get<Image>()?.Shape(batch) is not { } shape) return false; // still being painted
                batch.Mask = shape;
            }
            var own = ((UIRect)branch.Transform).Box(batch.InPixels ? null : batch.Camera);
            batch.Clip = clip is { } outer ? own.Cut(outer) : own;
        }
        var children = branch.Transform.Children;
        for (int i = 0; i < children.Count; i++)
            if (children[i].Object.IsActive) isPainted &= DrawBranch(children[i].Object, batch, opacity, grey, isAwaited);
        if (mask == null) return isPainted;
        batch.Clip = clip;
        if (mask.TakesShape) batch.Mask = through;
        return isPainted;
    }

    internal static void Reset() => running.Clear();
}
