using System.Numerics;
using Engine;

/// <summary>Effects in the world: <c>FxManager.Spawn(eFx.FX_LevelUp, place, removeTime: 3)</c>.</summary>
public sealed class FxManager : PooledFxManager<FxManager>
{
    private protected override ePoolType PoolType => ePoolType.FX;

    /// <param name="removeTime">Seconds of game time; without them it stays until it is taken back.</param>
    public static Transform? Spawn(eFx fx, Vector3 position, float removeTime = -1, eFXLayerLevel layerLevel = eFXLayerLevel.SHALLOW)
    {
        if (Inst is not { } manager || manager.Take(fx.ToString(), manager.Object, removeTime, layerLevel) is not { } spawned) return null;
        spawned.Transform.Position = position;
        spawned.Active = true;
        spawned.Get<FxLayerConverter>()?.InitParticle();
        return spawned.Transform;
    }

    protected override void OnFireDestroy() => Dispose();
}
