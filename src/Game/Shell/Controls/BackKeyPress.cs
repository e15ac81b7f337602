using Engine;

/// <summary>
/// The back key presses the pause button that this stands on, as a finger would: only where it lies free. So does another window that the player turns
/// to, which costs no time then.
/// </summary>
public sealed class BackKeyPress : Component
{
    protected override void OnEnable() => InputManager.AddEscapeStack(Object, Press);
    protected override void OnDisable() => InputManager.RemoveEscapeStack(Object);

    protected override void OnFocus(bool focused)
    {
        if (!focused && !InputManager.IsForbidden) Press();
    }

    void Press()
    {
        var (button, middle) = (Get<Button>()!, ((UIRect)Transform).WorldCentre);
        if (Pointer.HitAt(new(middle.X, middle.Y))?.GetAbove<Button>() == button) button.Clicked.Dispatch();
    }
}
