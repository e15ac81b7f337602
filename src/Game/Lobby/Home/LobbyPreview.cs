using Engine;

namespace Dunnick.UI;

public sealed partial class LobbyPreview
{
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

    void Fit()
    {
        cam.Target?.Dispose();
        raw.Sprite = cam.Target = RenderTexture.ForScreen();
    }
}
