using System.Numerics;
using Engine;

namespace Dunnick.UI;

public sealed partial class LobbyPreview
{
    /// <summary>What the cart needs where it stands, in canvas units around the middle of the screen. Driving off, it needs all of it.</summary>
    static readonly Vector2 room = new(800, 960);

    bool showsAll;

    protected override void OnEnable()
    {
        Screen.Resized += Fit;
        Fit();
    }

    protected override void OnUpdate()
    {
        cam.Enabled = raw.Object.GetAbove<Canvas>()!.IsVisible; // nobody looks at it from another page
        if (showsAll != cart.IsClearAnimationRunning) Fit();
    }

    protected override void OnDisable()
    {
        Screen.Resized -= Fit;
        cam.Target?.Dispose();
    }

    void Fit()
    {
        cam.Target?.Dispose();
        showsAll = cart.IsClearAnimationRunning;
        Vector2 screen = Screen.Area.Size, free = showsAll ? default : (screen - room * Canvas.PixelsPerUnit) / 2;
        Vector2 margin = new(MathF.Floor(free.X), MathF.Floor(free.Y)), size = screen - margin * 2; // pixel on pixel
        cam.Part = size / screen;
        raw.Sprite = cam.Target = RenderTexture.ShownAt(size);
        raw.Rect.SizeDelta = margin * -2 / Canvas.PixelsPerUnit;
    }
}
