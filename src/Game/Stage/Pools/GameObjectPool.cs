using Engine;

namespace Dunnick.Pool;

/// <summary>A pool, whatever it holds.</summary>
public abstract class GameObjectPool
{
    public virtual bool IsInitialized => initializeCount > 0;
    private protected int initializeCount;

    public virtual async Task WaitForInitialize() => await Wait.Until(() => IsInitialized);

    /// <summary>Answers whether this was the last user.</summary>
    public abstract bool ReleasePool();
}

/// <summary>Copies of one template, handed out by their component and taken back.</summary>
public sealed class GameObjectPool<T> : GameObjectPool where T : Component
{
    public const int Unlimited = (1 << 30) - 1;

    readonly Stack<T> idle = [];
    AssetHandle<Template>? handle;
    int maxCapacity = Unlimited, currentCapacity;

    public void Initialize(AssetHandle<Template> loaded, int capacity = Unlimited)
    {
        if (initializeCount > 0)
        {
            initializeCount++;
            return;
        }
        if (loaded.Result is not { } template || template.Build().Get<T>() is null)
            throw new InvalidOperationException($"{typeof(T).Name} Pool given Prefab does not have {typeof(T).Name}!!");
        handle = loaded;
        maxCapacity = currentCapacity = capacity < 1 ? Unlimited : capacity;
        initializeCount = 1;
    }

    /// <summary>An active instance below a parent, or in the active scene; null when the pool is empty or gone.</summary>
    public T? Get(Transform? parent = null)
    {
        if (!IsInitialized || currentCapacity <= 0) return null;
        currentCapacity--;
        while (idle.TryPop(out var waiting))
        {
            if (!waiting) continue; // destroyed elsewhere
            if (parent) waiting.Transform.SetParent(parent, keepWorldPose: false);
            else Scenes.Active.Add(waiting.Object);
            waiting.Object.Active = true;
            return waiting;
        }
        return handle!.Result!.Instantiate(parent?.Object).Get<T>();
    }

    public void Return(T instance)
    {
        if (!instance) return;
        if (!IsInitialized || currentCapacity >= maxCapacity)
        {
            instance.Object.Destroy();
            return;
        }
        if (idle.Contains(instance)) throw new InvalidOperationException($"{instance} was returned twice.");
        currentCapacity++;
        instance.Object.Active = false;
        instance.Transform.SetParent(PoolTransformProvider.Inst.PoolTr, keepWorldPose: false);
        idle.Push(instance);
    }

    public override bool ReleasePool()
    {
        if (--initializeCount > 0) return false;
        initializeCount = 0;
        foreach (var waiting in idle)
            if (waiting) waiting.Object.Destroy();
        idle.Clear();
        (maxCapacity, currentCapacity) = (Unlimited, 0);
        handle?.Release();
        handle = null;
        return true;
    }
}
