using System.Numerics;

namespace Engine;

/// <summary>What a finger did since the last frame.</summary>
public enum TouchPhase { Began, Moved, Stationary, Ended, Cancelled }

/// <summary>A finger on the screen, or the mouse with its left button down. Positions are pixels of the game area.</summary>
/// <param name="Moment">When that happened, in seconds of <see cref="Time.Clock"/>: it may lie well before the frame that tells of it.</param>
public readonly record struct Touch(int Id, TouchPhase Phase, Vector2 Position, Vector2 Delta, Vector2 Start, double Moment = 0)
{
    public bool IsOver => Phase is TouchPhase.Ended or TouchPhase.Cancelled;

    /// <summary>The finger was lifted in the same frame, which is told after this.</summary>
    internal bool IsPast { get; init; }
}
