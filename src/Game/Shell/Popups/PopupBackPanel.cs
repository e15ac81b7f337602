using Engine;

/// <summary>
/// Closes its popup when it is tapped. On the darkened screen around a window: a tap beside the window closes it, unless a lesson plays.
/// </summary>
public sealed class PopupBackPanel : Component, ITouchTarget
{
    /// <summary>By default the popup that this panel lies in.</summary>
    public PopupBase? _popup;

    public void OnTouchClick(Touch touch)
    {
        if (InputManager.IsTutorialPlaying?.Invoke() != true) _popup.OrNull()?.Hide();
    }

    protected override void OnStart() => _popup ??= Object.Parent?.GetAbove<PopupBase>();
}
