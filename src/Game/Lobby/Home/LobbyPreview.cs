using Engine;

namespace Dunnick.UI;

public sealed partial class LobbyPreview
{
    const int Height = 2048;

    protected override void OnEnable()
    {
        Engine.Screen.Resized += Fit;
        Fit();
    }

    protected override void OnDisable()
    {
        Engine.Screen.Resized -= Fit;
        cam.Target?.Dispose();
    }

    /// <summary>Always of the same height, so that the cart is sharp on every screen.</summary>
    void Fit()
    {
        cam.Target?.Dispose();
        int width = (int)MathF.Round((float)Engine.Screen.Width * Height / Engine.Screen.Height);
        raw.Sprite = cam.Target = new RenderTexture(width, Height, mipMaps: true, smooth: true);
    }
}
