namespace Dunnick.InGame.Touch;

/// <summary>May refuse touches to a listener.</summary>
public interface ITouchBlocker
{
    bool IsAllowListener(string listenerName);

    /// <summary>A touch has ended on this listener.</summary>
    void OnClicked(string listenerName);
}
