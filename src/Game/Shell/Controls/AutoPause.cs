using Engine;

/// <summary>
/// Presses the pause button that it stands on, as a finger would: only where it lies free. The back key makes it do so, and so does a player who turns to
/// another window: at once, or as soon as there is something to pause.
/// </summary>
public sealed class AutoPause : Component
{
    /// <summary>The player is away, and play goes on.</summary>
    bool isMissed;

    protected override void OnEnable()
    {
        isMissed = !Application.IsFocused;
        InputManager.AddEscapeStack(Object, Press);
    }

    protected override void OnDisable() => InputManager.RemoveEscapeStack(Object);

    /// <summary>Not with the next frame: there is none when the window has been minimised.</summary>
    protected override void OnFocus(bool focused)
    {
        isMissed = !focused;
        OnUpdate();
    }

    protected override void OnUpdate()
    {
        if (!isMissed || InputManager.IsForbidden) return;
        Press();
        isMissed = !PopupManager.IsOpened(ePopupType.PAUSE);
    }

    void Press()
    {
        var (button, middle) = (Get<Button>()!, ((UIRect)Transform).WorldCentre);
        if (Pointer.HitAt(new(middle.X, middle.Y))?.GetAbove<Button>() == button) button.Clicked.Dispatch();
    }
}
