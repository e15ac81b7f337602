namespace Engine;

static class Layout
{
    internal static void Refresh() { }
}
