using System.Numerics;

namespace Engine;

/// <summary>
/// Softens all that lies below it. Once it hides that completely and nothing has happened for a while, the picture behind it stands still: what is
/// below isn't drawn until something happens or the blur begins to fade.
/// </summary>
/// <param name="radius">Canvas units.</param>
public sealed class Blur(float radius) : Graphic
{
    /// <summary>
    /// Seconds after a touch and after a canvas has come or gone. In that time a page finishes its entry, a popup that makes way is gone, and another
    /// language has reached all texts.
    /// </summary>
    const float Settling = 1;

    /// <summary>The uppermost one that hid everything below it in the last picture.</summary>
    static Blur? hiding;

    /// <summary>The one whose picture stands still now.</summary>
    static Blur? still;

    static double lastTouch;

    readonly BlurPicture picture = new();
    Rect area;

    /// <summary>Called before each picture. Answers the canvas below which nobody sees anything; null: everything is seen.</summary>
    internal static Canvas? FindCurtain()
    {
        if (Touches.Current.Count > 0) lastTouch = Time.Real;
        bool holds = hiding is { IsRunning: true } blur && blur.area == Screen.Area && blur.Colour.Faded(CanvasGroup.OpacityOf(blur.Object)).A == 255
            && Time.Real - Math.Max(Canvas.LastChange, lastTouch) > Settling;
        still = holds ? hiding : null;
        hiding = null;
        var canvas = still?.Object.GetAbove<Canvas>();
        while (canvas is { IsSeparate: false }) canvas = canvas.Outer;
        return canvas;
    }

    public override void Draw(QuadBatch batch, float opacity)
    {
        if (still != this)
        {
            batch.Soften(picture, radius * Canvas.PixelsPerUnit);
            area = Screen.Area;
        }
        batch.InPixels = true;
        bool isWhole = batch is { Camera: null, Clip: null, Mask: null };
        var tint = Colour.Faded(opacity);
        batch.Draw(picture.Done!, Matrix4x4.Identity, new(0, 0, batch.ViewSize.X, batch.ViewSize.Y), new(0, 0, 1, 1), tint);
        if (tint.A == 255 && isWhole && Painting.AllReady) hiding = this;
    }

    protected override void OnDisable() => picture.Dispose();
}
