namespace Engine;

/// <summary>The bodies of all scenes, moved in equal steps.</summary>
public static class Physics
{
    internal static void Step() { }
}
