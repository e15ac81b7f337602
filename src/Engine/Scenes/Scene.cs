namespace Engine;

/// <summary>A set of root objects that come and go together.</summary>
public sealed class Scene(string name)
{
    readonly List<SceneObject> roots = [];

    public string Name { get; } = name;
    public IReadOnlyList<SceneObject> Roots => roots;
    public bool IsLoaded { get; private set; } = true;

    /// <summary>Whether its canvases answer fingers.</summary>
    public bool TakesTouches { get; set; } = true;

    /// <summary>Brings a tree to life as a root of this scene, or moves a living one over.</summary>
    public void Add(SceneObject root)
    {
        if (!MainThread.IsCurrent) throw new InvalidOperationException($"{root} joins the scene {Name} from another thread.");
        if (!IsLoaded) throw new InvalidOperationException($"The scene {Name} is gone.");
        if (root.Parent != null) root.Transform.Leave();
        else root.Scene?.Forget(root);
        roots.Add(root);
        root.Enter(this);
    }

    internal void Forget(SceneObject root) => roots.Remove(root);
    internal int IndexOf(SceneObject root) => roots.IndexOf(root);

    internal void Move(SceneObject root, int index)
    {
        roots.Remove(root);
        roots.Insert(Math.Clamp(index, 0, roots.Count), root);
    }

    internal void Unload()
    {
        while (roots.Count > 0) roots[^1].DestroyNow();
        IsLoaded = false;
    }

    public override string ToString() => Name;
}
