using Engine;

namespace Dunnick.Pool;

/// <summary>The pools of the running stage, one for each type.</summary>
public static class GameObjectPoolManager
{
    static readonly Dictionary<GameObjectPoolType, GameObjectPool> pools = [];

    static GameObjectPoolManager() => StaticState.OnReset(pools.Clear);

    public static Task PreloadPool<T>(GameObjectPoolType type) where T : Component => GetPoolAsync<T>(type);

    /// <summary>The pool, made when there is none. Those who ask meanwhile wait for the same one.</summary>
    public static async Task<GameObjectPool<T>> GetPoolAsync<T>(GameObjectPoolType type) where T : Component
    {
        if (pools.TryGetValue(type, out var known))
        {
            await known.WaitForInitialize();
            if (known is GameObjectPool<T> pool) return pool;
            known.ReleasePool();
        }
        var made = new GameObjectPool<T>();
        pools[type] = made;
        var handle = Assets.Load<Template>(GameObjectPoolAddresses.GetAddress(type));
        await Wait.Until(() => handle.IsDone);
        made.Initialize(handle);
        return made;
    }

    public static GameObjectPool<T> GetPool<T>(GameObjectPoolType type) where T : Component
    {
        if (pools.GetValueOrDefault(type) is GameObjectPool<T> pool) return pool;
        if (pools.Remove(type, out var other)) other.ReleasePool();
        throw new InvalidOperationException($"No pool found for type {typeof(T).Name} with pool type {type}");
    }

    public static async Task ReleasePool(GameObjectPoolType type)
    {
        if (!pools.Remove(type, out var pool)) return;
        await pool.WaitForInitialize();
        pool.ReleasePool();
    }

    /// <summary>Nothing happens when the pool has been released before, as at the end of a stage.</summary>
    public static async Task ReleasePool(GameObjectPool pool)
    {
        foreach (var (type, known) in pools)
            if (known == pool)
            {
                await ReleasePool(type);
                return;
            }
    }

    public static void Clear()
    {
        foreach (var type in pools.Keys.ToArray()) ReleasePool(type).RunAlone();
    }
}
