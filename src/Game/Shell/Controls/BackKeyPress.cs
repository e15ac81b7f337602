using Engine;

/// <summary>The back key presses the button that this stands on, as a finger would: only where it lies free.</summary>
public sealed class BackKeyPress : Component
{
    protected override void OnEnable() => InputManager.AddEscapeStack(Object, Press);
    protected override void OnDisable() => InputManager.RemoveEscapeStack(Object);

    void Press()
    {
        var (button, middle) = (Get<Button>()!, ((UIRect)Transform).WorldCentre);
        if (Pointer.HitAt(new(middle.X, middle.Y))?.GetAbove<Button>() == button) button.Clicked.Dispatch();
    }
}
