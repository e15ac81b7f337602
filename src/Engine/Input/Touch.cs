using System.Numerics;

namespace Engine;

/// <summary>What a finger did since the last frame.</summary>
public enum TouchPhase { Began, Moved, Stationary, Ended, Cancelled }

/// <summary>A finger on the screen, or the mouse with its left button down. Positions are pixels of the game area.</summary>
public readonly record struct Touch(int Id, TouchPhase Phase, Vector2 Position, Vector2 Delta, Vector2 Start)
{
    public bool IsOver => Phase is TouchPhase.Ended or TouchPhase.Cancelled;
}
