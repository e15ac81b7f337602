namespace Engine;

/// <summary>The loaded scenes. Objects without a parent go to the active one; the persistent one outlives every change.</summary>
public static class Scenes
{
    static readonly List<Scene> loaded = [];
    static readonly List<SceneLoad> loading = [];

    public static Scene Persistent { get; private set; } = new("Persistent");
    public static Scene Active { get; private set; } = new("Empty");

    static Scenes() => loaded.Add(Active);

    /// <summary>
    /// Loads a scene of the catalogue. It appears with the next frame that its assets allow; alone, or beside the others.
    /// </summary>
    public static SceneLoad Load(string key, bool beside = false)
    {
        var load = new SceneLoad(key, beside);
        loading.Add(load);
        return load;
    }

    public static void Unload(Scene scene)
    {
        loaded.Remove(scene);
        scene.Unload();
        if (scene == Active) Active = loaded.Count > 0 ? loaded[^1] : Open("Empty");
    }

    public static Scene? Find(string name) => loaded.Find(scene => scene.Name == name);

    /// <summary>Makes a loaded scene the one that new objects go to.</summary>
    public static bool Activate(string name)
    {
        if (Find(name) is not { } scene) return false;
        Active = scene;
        return true;
    }

    /// <summary>All living components of a class or interface in all scenes, persistent objects first, in tree order.</summary>
    public static List<T> FindAll<T>(bool includeInactive = false) where T : class
    {
        List<T> found = [];
        foreach (var root in Persistent.Roots) root.CollectBelow(found, includeInactive);
        foreach (var scene in loaded)
            foreach (var root in scene.Roots) root.CollectBelow(found, includeInactive);
        return found;
    }

    /// <summary>The first living object of this name or path in any scene.</summary>
    public static SceneObject? FindObject(string path) => FindObjects(path).FirstOrDefault();

    /// <summary>All of them, in tree order.</summary>
    internal static IEnumerable<SceneObject> FindObjects(string path)
    {
        var (first, rest) = path.IndexOf('/') is var slash and > 0 ? (path[..slash], path[(slash + 1)..]) : (path, null);
        foreach (var transform in FindAll<Transform>())
            if (transform.Object.Name == first && (rest == null ? transform.Object : transform.Object.Find(rest)) is { } found)
                yield return found;
    }

    internal static void ActivateLoaded()
    {
        // What the new scenes load in their turn appears with the next frame.
        for (int i = 0, count = loading.Count; i < count; i++)
            if (loading[i].TryFinish())
            {
                loading.RemoveAt(i--);
                count--;
            }
    }

    internal static Scene Open(string name)
    {
        var scene = new Scene(name);
        loaded.Add(scene);
        return scene;
    }

    internal static void CloseAll()
    {
        foreach (var scene in loaded.ToArray()) scene.Unload();
        loaded.Clear();
    }

    internal static void MakeActive(Scene scene) => Active = scene;

    internal static void Reset()
    {
        loading.Clear();
        CloseAll();
        Persistent.Unload();
        Persistent = new("Persistent");
        Active = Open("Empty");
    }
}

/// <summary>A scene on its way: await it, or watch it.</summary>
public sealed class SceneLoad
{
    readonly string key;
    readonly bool beside;

    internal SceneLoad(string key, bool beside) => (this.key, this.beside) = (key, beside);

    /// <summary>Set to false to hold the scene back when it is ready.</summary>
    public bool MayActivate { get; set; } = true;

    public bool IsDone { get; private set; }

    /// <summary>Gives up a scene that has not appeared yet.</summary>
    public void Cancel() => IsDone = true;

    /// <summary>Null when the load failed.</summary>
    public Scene? Scene { get; private set; }

    /// <summary>Reaches 0.9 when the scene only waits for its permission, 1 when it runs.</summary>
    public float Progress => IsDone ? 1 : .9f;

    public WaitAwaitable GetAwaiter() => Wait.Until(() => IsDone).GetAwaiter();

    internal bool TryFinish()
    {
        if (IsDone) return true;
        if (!MayActivate) return false;
        IsDone = true;
        if (Assets.Get<SceneTemplate>(key) is not { } template)
        {
            Log.Error($"There is no scene \"{key}\".");
            return true;
        }
        try
        {
            var roots = template.Build().ToArray();
            if (!beside) Scenes.CloseAll();
            Scene = Scenes.Open(template.Name);
            if (!beside) Scenes.MakeActive(Scene);
            foreach (var root in roots) Scene.Add(root);
        }
        catch (Exception error) { Log.Exception(error, key); }
        return true;
    }
}
