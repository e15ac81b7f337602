using Engine;
using Zanth.Pattern;
using Zanth.Utils;

namespace Zanth.Module;

/// <summary>Keeps objects to use them again, in pools known by a key. A key without a pool stands for the built-in template of that name.</summary>
public sealed class PoolSystem : SingletonBehaviour<PoolSystem>
{
    readonly Dictionary<string, GOPoolData> _moldTable = [];

    /// <summary>What goes back later, and the game time that it stays out for: it goes with the frame after.</summary>
    readonly Dictionary<IGOPoolItem, double> _releaseQueue = new(ReferenceEqualityComparer.Instance);

    public override bool IsDontDestroy => true;

    [StartHook(StartMoment.BeforeFirstScene)]
    static void OnBeforeSceneLoad()
    {
        foreach (var entry in GOPoolConfig.Inst.Items) Inst._moldTable.TryAdd(entry.Key, entry);
    }

    /// <summary>Makes pools of built-in templates, each known by the last part of its path.</summary>
    public static void RegisterBuiltIn(params string[]? paths)
    {
        foreach (var path in paths ?? [])
            Register(Path.GetFileNameWithoutExtension(path) is { Length: > 0 } name ? name : path, BuiltIn.Template(path));
    }

    /// <summary>The first template of a key stays.</summary>
    public static void Register(string key, Template? template)
    {
        if (template != null) Inst._moldTable.TryAdd(key, new(key, template));
    }

    public static bool IsRegisted(string key) => Inst._moldTable.ContainsKey(key);

    /// <summary>Destroys a pool with all its objects, those in use included.</summary>
    public static void Unregister(string key)
    {
        if (!Inst._moldTable.Remove(key, out var pool)) return;
        pool.Clear();
        Assets.ForgetUnused();
    }

    /// <summary>Takes an object out; null when there is neither a pool nor a template for the key.</summary>
    public static SceneObject? Get(string key, Transform? parent = null)
    {
        if (!IsRegisted(key)) Register(key, BuiltIn.Template(key));
        if (!Inst._moldTable.TryGetValue(key, out var pool)) return null;
        var taken = pool.Get().GO;
        taken.Transform.SetParent(parent);
        return taken;
    }

    public static T? Get<T>(string key, Transform? parent = null) where T : class => Get(key, parent)?.Get<T>();

    /// <summary>Takes an object back, at once or after seconds of game time. A new delay replaces the one under way.</summary>
    public static void Release(SceneObject? item, float delay = 0)
    {
        if (item && item.Get<IGOPoolItem>() is { } pooled) Inst.Release(pooled, delay);
    }

    public static void Release<T>(T? item, float delay = 0) where T : Component
    {
        if (item) Release(item.Object, delay);
    }

    public static void Clear() => Inst.ClearAll();

    /// <summary>Fills a pool over several frames, so that none of them takes long.</summary>
    public static async Task Preload(string key, int count)
    {
        if (!IsRegisted(key)) return;
        var home = CachedTransform.FindTransform(key) ?? SceneObject.Create(key, CachedTransform?.Object).Transform;
        List<SceneObject> made = [];
        for (var since = Time.Clock.Seconds; made.Count < count && Get(key, home) is { } spare;)
        {
            spare.Active = false;
            made.Add(spare);
            if (Time.Clock.Seconds - since < 1.0 / Application.TargetFrameRate) continue;
            await Wait.NextFrame();
            since = Time.Clock.Seconds;
        }
        foreach (var spare in made) Release(spare);
    }

    protected override void OnUpdate()
    {
        if (_releaseQueue.Count == 0) return;
        foreach (var (item, due) in _releaseQueue.ToArray())
            if (item is LiveObject { IsGone: true }) _releaseQueue.Remove(item);
            else if (Time.Scaled - Time.Delta >= due) Release(item, 0);
    }

    protected override void OnFireDestroy() => ClearAll();

    void Release(IGOPoolItem item, float delay)
    {
        if (delay > 0) _releaseQueue[item] = Time.Scaled + delay;
        else
        {
            _releaseQueue.Remove(item);
            item.PoolData?.Release(item);
        }
    }

    void ClearAll()
    {
        _releaseQueue.Clear();
        foreach (var pool in _moldTable.Values) pool.Clear();
        _moldTable.Clear();
        Assets.ForgetUnused();
    }
}
