namespace Engine;

/// <summary>A tree of objects that can be made any number of times.</summary>
public sealed class Template(string name, Func<SceneObject> build)
{
    public string Name { get; } = name;

    /// <summary>Makes the tree without bringing it to life, so that fields can still be set: see <see cref="SceneObject.Place"/>.</summary>
    public SceneObject Build() => build();

    public SceneObject Instantiate(SceneObject? parent = null) => build().Place(parent);
}

/// <summary>What a scene starts with.</summary>
public sealed class SceneTemplate(string name, Func<IEnumerable<SceneObject>> build)
{
    public string Name { get; } = name;
    public IEnumerable<SceneObject> Build() => build();
}

/// <summary>
/// Puts the tree that a static method builds into the catalogue, under the key with ".prefab" behind it. The method may also hand out parts of
/// the tree through <c>out</c> parameters, for callers of its own.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public class TemplateAttribute(string key) : Attribute
{
    public const string Suffix = ".prefab";
    public string Key { get; } = key + Suffix;
    public string Name { get; } = key[(key.LastIndexOf('/') + 1)..];
}

/// <summary>Puts the root objects that a static method builds into the catalogue as a scene, under the key with ".scene" behind it.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class SceneTemplateAttribute(string key) : Attribute
{
    public const string Suffix = ".scene";
    public string Key { get; } = key + Suffix;
    public string Name { get; } = key[(key.LastIndexOf('/') + 1)..];
}

/// <summary>Puts what a static method returns into the catalogue, made at the first request.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class AssetAttribute(string key) : Attribute
{
    public string Key { get; } = key;
}
