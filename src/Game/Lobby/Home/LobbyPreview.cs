using Engine;

namespace Dunnick.UI;

public sealed partial class LobbyPreview
{
    const int Height = 2048;

    protected override void OnEnable()
    {
        Screen.Resized += Fit;
        Fit();
    }

    /// <summary>Nobody looks at it from another page.</summary>
    protected override void OnUpdate() => cam.Enabled = raw.Object.GetAbove<Canvas>()!.IsVisible;

    protected override void OnDisable()
    {
        Screen.Resized -= Fit;
        cam.Target?.Dispose();
    }

    /// <summary>Always of the same height, so that the cart is sharp on every screen.</summary>
    void Fit()
    {
        cam.Target?.Dispose();
        int width = (int)MathF.Round((float)Screen.Width * Height / Screen.Height);
        raw.Sprite = cam.Target = new RenderTexture(width, Height, mipMaps: true, smooth: true);
    }
}
