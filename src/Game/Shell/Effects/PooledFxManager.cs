using Engine;
using Zanth.Pattern;

/// <summary>What the managers of pooled things share: each thing that is out is on a list, and goes back after its time, on demand, or with its layer.</summary>
public abstract class PooledFxManager<T> : SingletonBehaviour<T>, IManager where T : PooledFxManager<T>
{
    /// <summary>How lasting a thing is: a flush takes its level and everything below.</summary>
    public enum eFXLayerLevel { SHALLOW = 1, DEEP }

    readonly record struct FXRun(Transform fx, Run? run, eFXLayerLevel layerLevel);

    readonly Dictionary<int, FXRun> dicRun = [];
    protected SpawnPool? pool;

    private protected abstract ePoolType PoolType { get; }

    public override bool IsDontDestroy => true;
    public bool IsInitialized { get; private set; }

    public virtual bool Initialize()
    {
        ManagerController.Inst.Add(this);
        pool = SpawnPool.Named(PoolType.ToString());
        return IsInitialized = true;
    }

    public virtual void Dispose()
    {
        ManagerController.Inst.Remove(this);
        Return(eFXLayerLevel.DEEP);
        pool = null;
        IsInitialized = false;
    }

    /// <summary>Takes a thing back, at once or after so many seconds of game time. Things that nobody has spawned here are left alone.</summary>
    public static void Despawn(Transform fx, float delay = -1)
    {
        if (!IsInstantiated || !Inst.dicRun.Remove(fx.InstanceId, out var record)) return;
        record.run?.Abort();
        if (delay > 0) Inst.Record(fx, delay, record.layerLevel);
        else if (!fx.IsGone) Inst.pool?.Return(fx.Object);
    }

    /// <summary>Takes back everything up to a level.</summary>
    public static void Flush(eFXLayerLevel layerLevel)
    {
        if (IsInstantiated) Inst.Return(layerLevel);
    }

    private protected SceneObject? Take(string template, SceneObject parent, float removeTime, eFXLayerLevel layerLevel)
    {
        var taken = pool?.Spawn(template, parent, active: false);
        if (taken == null) return null;
        taken.Transform.LocalScale = new(1);
        Record(taken.Transform, removeTime, layerLevel);
        return taken;
    }

    /// <summary>From now on nothing that is out goes back by itself.</summary>
    private protected void Forget()
    {
        foreach (var record in dicRun.Values) record.run?.Abort();
        dicRun.Clear();
    }

    void Record(Transform fx, float removeTime, eFXLayerLevel layerLevel) =>
        dicRun.TryAdd(fx.InstanceId, new(fx, removeTime > -1 ? Run.After(removeTime, () => Despawn(fx)) : null, layerLevel));

    void Return(eFXLayerLevel layerLevel)
    {
        foreach (var record in dicRun.Values.ToArray())
            if (record.layerLevel <= layerLevel) Despawn(record.fx);
    }
}
