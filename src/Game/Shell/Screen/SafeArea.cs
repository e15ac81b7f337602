using Engine;

namespace Dunnick.Common;

/// <summary>Fits an element between the notches of the screen, on the sides that it follows. Above and below it may reach into them a little.</summary>
public sealed class SafeArea : Component
{
    public bool isControlTop { private get; init; } = true;
    public bool isControlBottom { private get; init; } = true;
    public bool isControlLeft { private get; init; } = true;
    public bool isControlRight { private get; init; } = true;

    /// <summary>How much of each inset is kept free.</summary>
    public static (float Left, float Right, float Top, float Bottom) MarginRatio => (1, 1, .7f, .5f);

    /// <summary>What to keep free along the upper and the lower edge, in canvas units.</summary>
    internal static float TopMargin => (Screen.Height - Screen.SafeArea.Y - Screen.SafeArea.Height) / Canvas.PixelsPerUnit * MarginRatio.Top;
    internal static float BottomMargin => Screen.SafeArea.Y / Canvas.PixelsPerUnit * MarginRatio.Bottom;

    protected override void OnStart()
    {
        var rect = (UIRect)Transform;
        var (free, ratio) = (Screen.SafeArea, MarginRatio);
        var (min, max) = (rect.AnchorMin, rect.AnchorMax);
        if (isControlLeft) min.X = free.X / Screen.Width * ratio.Left;
        if (isControlBottom) min.Y = free.Y / Screen.Height * ratio.Bottom;
        if (isControlRight) max.X = 1 - (1 - (free.X + free.Width) / Screen.Width) * ratio.Right;
        if (isControlTop) max.Y = 1 - (1 - (free.Y + free.Height) / Screen.Height) * ratio.Top;
        (rect.AnchorMin, rect.AnchorMax) = (min, max);
    }
}
