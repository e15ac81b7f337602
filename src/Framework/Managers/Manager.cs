using Engine;
using Zanth.Utils;

namespace Zanth.Module;

/// <summary>
/// A manager in a tree of objects. The root initialises all those below it, then itself; only from the start step on may they ask for one another.
/// </summary>
public abstract class Manager : Component, IDisposable
{
    bool _isInitializing;
    Manager? _parent;

    /// <summary>For a root: all the others on its object and below.</summary>
    readonly List<Manager> _managers = [];

    public bool Initialized { get; private set; }

    /// <param name="parent">The root, when this is not the root itself.</param>
    public void Initialize(Manager? parent)
    {
        if (!Begin(parent)) return;
        foreach (var manager in _managers) manager.Initialize(this);
        OnInitialize();
        (_isInitializing, Initialized) = (false, true);
        foreach (var manager in _managers) manager.OnFireStart();
        if (!parent) OnFireStart();
    }

    /// <summary>Initialises with steps that take their time, one after the other.</summary>
    public async Task InitializeAsync(Manager? parent)
    {
        if (!Begin(parent)) return;
        foreach (var manager in _managers) await manager.InitializeAsync(this);
        await OnInitializeAsync();
        (_isInitializing, Initialized) = (false, true);
        foreach (var manager in _managers) await manager.OnFireStartAsync();
        if (!parent) await OnFireStartAsync();
    }

    /// <summary>The manager of this type in the tree, or null.</summary>
    public new T? Get<T>() where T : Manager
    {
        if (_isInitializing)
        {
            Log.Error("[Mangaer] Get : Do not refer to other managers during initialization.", this);
            return null;
        }
        return this as T ?? (_parent ? _parent.Get<T>() : _managers.OfType<T>().FirstOrDefault());
    }

    public virtual void Dispose()
    {
        if (!Initialized) return;
        foreach (var manager in _managers) manager.Dispose();
        OnDispose();
        Initialized = false;
    }

    protected virtual void OnInitialize() { }
    protected virtual void OnFireStart() { }
    protected virtual async Task OnInitializeAsync() => await Wait.NextFrame();
    protected virtual async Task OnFireStartAsync() => await Wait.NextFrame();
    protected virtual void OnDispose() { }

    /// <summary>False when there is nothing to do.</summary>
    bool Begin(Manager? parent)
    {
        if (Initialized) return false;
        _parent = parent;
        _isInitializing = true;
        if (!parent)
            Transform.ForEachChildIncludeSelf(place =>
            {
                foreach (var manager in place.Object.GetAll<Manager>())
                    if (manager != this) _managers.AddUnique(manager);
            }, recursively: true);
        return true;
    }
}
