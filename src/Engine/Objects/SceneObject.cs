using System.Collections;

namespace Engine;

/// <summary>
/// A named place in a scene that carries components and children. A tree is written down first, as nested initialisers, and comes to life
/// when its root joins a scene or a living parent; until then nothing in it runs.
/// </summary>
public class SceneObject : LiveObject, IEnumerable<SceneObject>
{
    readonly List<Component> components = [];
    bool active = true;

    public SceneObject(string name = "Object") : this(name, new Transform()) { }

    protected SceneObject(string name, Transform transform)
    {
        Name = name;
        Transform = transform;
        transform.Attach(this);
        components.Add(transform);
    }

    public string Name { get; set; }
    public Transform Transform { get; }

    /// <summary>The scene this object lives in; null before it joined one and after it ended.</summary>
    public Scene? Scene { get; private set; }

    public SceneObject? Parent => Transform.Parent?.Object;
    public IReadOnlyList<Component> Components => components;

    /// <summary>The object's own switch. It runs only when all its ancestors are switched on too: see <see cref="IsActive"/>.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value) return;
            active = value;
            RefreshActivity();
        }
    }

    /// <summary>In a scene and switched on, with all ancestors.</summary>
    public bool IsActive { get; private set; }

    /// <summary>Which cameras draw the object and what it collides with; numbers come from <see cref="Layers"/>.</summary>
    public int Layer { get; set; }

    /// <summary>Puts this object and everything below it on one layer.</summary>
    public void SetLayerOfBranch(int to)
    {
        Layer = to;
        foreach (var child in Transform.Children) child.Object.SetLayerOfBranch(to);
    }

    // ---- building -----------------------------------------------------------------------------------------------

    /// <summary>Makes an empty object that lives at once, in the active scene or below a parent.</summary>
    public static SceneObject Create(string name, SceneObject? parent = null)
    {
        var made = new SceneObject(name);
        made.Place(parent);
        return made;
    }

    /// <summary>Brings the tree to life: below a parent, or as a root of the active scene.</summary>
    public SceneObject Place(SceneObject? parent = null)
    {
        if (parent) parent.Add(this);
        else Scenes.Active.Add(this);
        return this;
    }

    public void Add(SceneObject? child) => child?.Transform.SetParent(Transform, keepWorldPose: false);

    /// <summary>Adds a component. On a living object its created and enabled callbacks run inside this call.</summary>
    public void Add(Component component)
    {
        component.Attach(this);
        components.Add(component);
        if (!BornOnce) return;
        component.Create();
        component.FollowSwitches();
    }

    public T Add<T>() where T : Component, new()
    {
        var made = new T();
        Add(made);
        return made;
    }

    internal void Remove(Component component) => components.Remove(component);

    // ---- finding ------------------------------------------------------------------------------------------------

    /// <summary>The first living component of a class or interface on this object.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found && !component.IsGone) return found;
        return null;
    }

    public IEnumerable<T> GetAll<T>() where T : class => components.Where(c => !c.IsGone).OfType<T>();

    /// <summary>The nearest one on this object or its ancestors.</summary>
    public T? GetAbove<T>(bool includeSelf = true) where T : class
    {
        for (var at = includeSelf ? this : Parent; at != null; at = at.Parent)
            if (at.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>The first one on this object or its descendants, depth first.</summary>
    public T? GetBelow<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !active) return null;
        if (Get<T>() is { } found) return found;
        foreach (var child in Transform.Children)
            if (child.Object.GetBelow<T>(includeInactive) is { } deeper) return deeper;
        return null;
    }

    /// <summary>Collects all on this object and its descendants, depth first, without making garbage.</summary>
    public void CollectBelow<T>(List<T> into, bool includeInactive = false) where T : class
    {
        if (!includeInactive && !active) return;
        foreach (var component in components)
            if (component is T found && !component.IsGone) into.Add(found);
        foreach (var child in Transform.Children) child.Object.CollectBelow(into, includeInactive);
    }

    public List<T> GetAllBelow<T>(bool includeInactive = false) where T : class
    {
        List<T> found = [];
        CollectBelow(found, includeInactive);
        return found;
    }

    /// <summary>The descendant at a path of names separated by "/".</summary>
    public SceneObject? Find(string path) => Transform.Find(path)?.Object;

    public IEnumerator<SceneObject> GetEnumerator() => Transform.Children.Select(child => child.Object).GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    // ---- life ---------------------------------------------------------------------------------------------------

    /// <summary>An object that starts switched off is created at its first activation.</summary>
    bool BornOnce { get; set; }

    /// <summary>Moves the object, a root from now on, where scene changes don't reach it.</summary>
    public void KeepAcrossScenes()
    {
        Transform.SetParent(null);
        Scenes.Persistent.Add(this);
    }

    public override void DestroyNow()
    {
        if (IsGone) return;
        DisableBranch();
        EndBranch();
        if (Transform.Parent != null) Transform.Leave();
        else Scene?.Forget(this);
        Scene = null;
    }

    void DisableBranch()
    {
        IsActive = false;
        for (int i = 0; i < components.Count; i++) components[i].Disable();
        for (int i = 0; i < Transform.Children.Count; i++) Transform.Children[i].Object.DisableBranch();
    }

    void EndBranch()
    {
        for (int i = components.Count - 1; i > 0; i--) components[i].End();
        foreach (var child in Transform.Children.ToArray()) child.Object.EndBranch();
        Transform.End();
        IsGone = true;
    }

    /// <summary>Called when the object has joined a scene, left it, or found another parent.</summary>
    internal void Enter(Scene? scene)
    {
        if (Scene != scene) SpreadScene(scene);
        RefreshActivity();
    }

    void SpreadScene(Scene? scene)
    {
        Scene = scene;
        foreach (var child in Transform.Children) child.Object.SpreadScene(scene);
    }

    internal void RefreshActivity()
    {
        if (IsGone) return;
        bool now = active && Scene != null && Parent is not { IsActive: false };
        if (now)
        {
            MarkActive();
            CreateBranch();
        }
        SpreadActivity(now);
    }

    /// <summary>Comes first, so that a created callback may already start routines and bring children to life.</summary>
    void MarkActive()
    {
        if (!active || IsGone) return;
        IsActive = true;
        for (int i = 0; i < Transform.Children.Count; i++) Transform.Children[i].Object.MarkActive();
    }

    /// <summary>First everything new in the branch is created, then all of it enabled: enabled callbacks may rely on their neighbours.</summary>
    void CreateBranch()
    {
        if (!IsActive || IsGone) return;
        BornOnce = true;
        for (int i = 0; i < components.Count; i++) components[i].Create();
        for (int i = 0; i < Transform.Children.Count; i++) Transform.Children[i].Object.CreateBranch();
    }

    void SpreadActivity(bool parentRuns)
    {
        bool now = parentRuns && active && BornOnce && !IsGone;
        if (now == IsActive && !now) return;
        IsActive = now;
        for (int i = 0; i < components.Count; i++) components[i].FollowSwitches();
        // A callback above may have switched this object: then its own call has already dealt with the children.
        for (int i = 0; i < Transform.Children.Count && IsActive == now; i++) Transform.Children[i].Object.SpreadActivity(now);
    }

    public override string ToString() => Name;
}

/// <summary>Chaining for trees written as one expression.</summary>
public static class SceneObjectExtensions
{
    /// <summary>Adds components and returns the object.</summary>
    public static T With<T>(this T target, params ReadOnlySpan<Component> components) where T : SceneObject
    {
        foreach (var component in components) target.Add(component);
        return target;
    }
}
