using Engine;

namespace Zanth.Module;

/// <summary>One pool: a key, the template its objects are made from, and the objects.</summary>
/// <param name="key">Empty for the template's name.</param>
public sealed class GOPoolData(string key, Template prefab)
{
    readonly HashSet<IGOPoolItem> _outside = new(ReferenceEqualityComparer.Instance);
    readonly ObjectPool<IGOPoolItem> _pool = new(() => Make(prefab), item => item.OnGetItem(), item => item.OnReleaseItem(), item =>
    {
        item.OnDestroyItem();
        item.GO.Destroy();
    });

    public string Key { get; } = key == "" ? prefab.Name : key;
    public Template Prefab => prefab;

    public IGOPoolItem Get()
    {
        var item = _pool.Take();
        item.PoolData = this;
        _outside.Add(item);
        return item;
    }

    /// <exception cref="InvalidOperationException">It lies in the pool already.</exception>
    public void Release(IGOPoolItem item)
    {
        _pool.Return(item);
        _outside.Remove(item);
    }

    /// <summary>Destroys all its objects, those in use included.</summary>
    public void Clear()
    {
        foreach (var item in _outside)
            if (item is not LiveObject { IsGone: true }) _pool.Return(item);
        _outside.Clear();
        _pool.Clear();
    }

    static IGOPoolItem Make(Template prefab)
    {
        var made = prefab.Instantiate();
        return made.Get<IGOPoolItem>() ?? made.Add<GOPoolItem>();
    }
}
