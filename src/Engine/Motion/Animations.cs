namespace Engine;

/// <summary>Animators, timelines and particles.</summary>
static class Animations
{
    internal static void Advance() { }
}
