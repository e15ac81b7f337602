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

    ObjectPool<T>? pool;
    AssetHandle<Template>? handle;
    int maxCapacity = Unlimited, currentCapacity;

    public void Initialize(AssetHandle<Template> loaded, int capacity = Unlimited)
    {
        if (pool is null)
        {
            if (loaded.Result is not { } template || template.Build().Get<T>() is null)
                throw new InvalidOperationException($"{typeof(T).Name} Pool given Prefab does not have {typeof(T).Name}!!");
            handle = loaded;
            pool = new(() => template.Build().Get<T>()!, destroyed: spare => spare.Object.Destroy());
            maxCapacity = currentCapacity = capacity < 1 ? Unlimited : capacity;
        }
        initializeCount++;
    }

    /// <summary>An active instance below a parent, or in the active scene; null when the pool is empty or gone.</summary>
    public T? Get(Transform? parent = null)
    {
        if (pool is null || currentCapacity <= 0) return null;
        currentCapacity--;
        var instance = pool.Take();
        instance.Object.Place(parent?.Object).Active = true;
        return instance;
    }

    public void Return(T instance)
    {
        if (!instance) return;
        if (pool is null || currentCapacity >= maxCapacity)
        {
            instance.Object.Destroy();
            return;
        }
        pool.Return(instance);
        currentCapacity++;
        instance.Object.Active = false;
        instance.Transform.SetParent(PoolTransformProvider.Inst.PoolTr, keepWorldPose: false);
    }

    public override bool ReleasePool()
    {
        if (--initializeCount > 0) return false;
        initializeCount = 0;
        pool?.Clear();
        handle?.Release();
        (pool, handle) = (null, null);
        return true;
    }
}
