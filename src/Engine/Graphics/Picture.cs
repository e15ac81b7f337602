namespace Engine;

static class Picture
{
    internal static void Draw() { }
}
