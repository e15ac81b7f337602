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
    static readonly SortedDictionary<string, Func<SceneObject?>> all = new(StringComparer.Ordinal);

    public static IEnumerable<string> Names => all.Keys;

    public static void Discover(Assembly part)
    {
        foreach (var method in part.GetTypes().SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)))
            if (method.GetCustomAttribute<ShowcaseAttribute>() is { } showcase)
                Add(showcase.Name, () => method.Invoke(null, BindingFlags.DoNotWrapExceptions, null, null, null) as SceneObject);
    }

    /// <param name="show">Answers nothing, or the root of what it shows.</param>
    public static void Add(string name, Func<SceneObject?> show) => all.Add(name, show);

    /// <summary>False when there is none of this name.</summary>
    public static bool Open(string name)
    {
        if (!all.TryGetValue(name, out var show)) return false;
        if (show() is { Scene: null } root) root.Place();
        return true;
    }
}
