using System.Reflection;

namespace Engine;

/// <summary>
/// Marks a static method that sets up a small scene for looking at one thing: <c>--scene NAME</c> opens it. It takes nothing and returns nothing,
/// or the root of what it shows.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ShowcaseAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}

/// <summary>The scenes people click through while they work.</summary>
public static class Showcases
{
    static readonly SortedDictionary<string, MethodInfo> all = new(StringComparer.Ordinal);

    public static IEnumerable<string> Names => all.Keys;

    public static void Discover(Assembly part)
    {
        foreach (var method in part.GetTypes().SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)))
            if (method.GetCustomAttribute<ShowcaseAttribute>() is { } showcase) all.Add(showcase.Name, method);
    }

    /// <summary>False when there is none of this name.</summary>
    public static bool Open(string name)
    {
        if (!all.TryGetValue(name, out var show)) return false;
        if (show.Invoke(null, BindingFlags.DoNotWrapExceptions, null, null, null) is SceneObject { Scene: null } root) root.Place();
        return true;
    }
}
