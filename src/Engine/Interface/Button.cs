namespace Engine;

/// <summary>Answers a tap.</summary>
public class Button : Component, ITouchTarget
{
    public Button() { }
    public Button(Action clicked) => Clicked.Add(clicked);

    /// <summary>Called in the order of adding.</summary>
    public Relay Clicked { get; } = new();

    /// <summary>Tells how the button should look: pressed or not.</summary>
    public Relay<bool> Pressed { get; } = new();

    public bool Interactable { get; set; } = true;

    public virtual void OnTouchDown(Touch touch) => Pressed.Dispatch(Interactable);
    public virtual void OnTouchUp(Touch touch) => Pressed.Dispatch(false);
    public virtual void OnTouchLeave(Touch touch) => Pressed.Dispatch(false);

    public virtual void OnTouchClick(Touch touch)
    {
        if (Interactable) Clicked.Dispatch();
    }
}
