using Engine;

/// <summary>Fills spawn pools before they are needed.</summary>
public static class PoolExtension
{
    public static void Preload(this SpawnPool pool, string name, int count) => pool.Preload(name, count);
}
