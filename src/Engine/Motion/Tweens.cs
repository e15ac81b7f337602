namespace Engine;

static class Tweens
{
    internal static void Advance() { }
}
