namespace Engine;

/// <summary>Fingers and the mouse, seen frame by frame.</summary>
public static class Touches
{
    internal static void Advance() { }
}
