using System.Numerics;

namespace Dunnick.InGame.Touch;

/// <summary>Something in the scene that fingers can touch. Positions are pixels.</summary>
public interface ITouchListener
{
    /// <summary>The name by which blockers judge it.</summary>
    string ListenerName { get; }
    int TouchPriority { get; }
    bool TouchBegan(Vector3 touchPos);
    bool TouchMoved(Vector3 startTouchPos, Vector3 touchPos, Vector3 deltaPos);
    bool TouchEnded(Vector3 startTouchPos, Vector3 touchPos);

    /// <summary>The finger has gone to something else.</summary>
    void TouchCanceled();
}
