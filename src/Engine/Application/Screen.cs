using System.Numerics;

namespace Engine;

/// <summary>
/// The game area: the whole window when its shape lies between 9:16 and 9:22, else the largest such part in its middle. Everything called
/// pixel or touch position refers to it; the origin is its bottom left corner.
/// </summary>
public static class Screen
{
    const float Widest = 9 / 16f, Narrowest = 9 / 22f;

    /// <summary>The area's place in the window, in pixels from the window's bottom left.</summary>
    public static Rect Area { get; private set; } = new(0, 0, 1080, 1920);

    public static int Width => (int)Area.Width;
    public static int Height => (int)Area.Height;

    /// <summary>The part that no notch covers. On a desktop it is all of the area.</summary>
    public static Rect SafeArea { get => safeArea ?? new(0, 0, Area.Width, Area.Height); set => safeArea = value; }
    static Rect? safeArea;

    /// <summary>Dots per inch; 0 when unknown.</summary>
    public static float DotsPerInch { get; set; }

    /// <summary>Raised after the area has changed.</summary>
    public static event Action? Resized;

    internal static void SetWindow(int width, int height)
    {
        float shape = (float)width / height;
        float areaWidth = shape > Widest ? MathF.Round(height * Widest) : width;
        float areaHeight = shape < Narrowest ? MathF.Round(width / Narrowest) : height;
        var area = new Rect(MathF.Floor((width - areaWidth) / 2), MathF.Floor((height - areaHeight) / 2), areaWidth, areaHeight);
        if (area == Area) return;
        Area = area;
        Resized.Raise();
    }

    /// <summary>From the window's top left, where the system counts from, into the area.</summary>
    internal static Vector2 FromWindow(Vector2 point, int windowHeight) => new(point.X - Area.X, windowHeight - point.Y - Area.Y);

    internal static void Reset()
    {
        Resized = null;
        safeArea = null;
        DotsPerInch = 0;
        Area = new(0, 0, 1080, 1920);
    }
}
