using Engine;
using Zanth.Utils;

/// <summary>Effects and small pieces that lie over the whole interface. Whoever spawns one gives it its place.</summary>
[SingletonPrefab(nameof(UIFxManager))]
public sealed class UIFxManager : PooledFxManager<UIFxManager>
{
    const int Order = 9_998;

    /// <summary>What everything spawned here hangs on.</summary>
    public Widget trRootCanvas = null!;

    private protected override ePoolType PoolType => ePoolType.UI;

    [Template(nameof(UIFxManager))]
    internal static SceneObject Build()
    {
        var manager = new UIFxManager();
        return new SceneObject(nameof(UIFxManager))
        {
            manager, (manager.trRootCanvas = new Widget(At.Fill(), "Effects") { new Canvas { Order = Order, TakesTouches = false } }),
        };
    }

    public override bool Initialize()
    {
        base.Initialize();
        PreLoad();
        return true;
    }

    public override void Dispose()
    {
        base.Dispose();
        Forget();
    }

    /// <summary>Makes ahead what is needed by the dozen.</summary>
    public void PreLoad() => pool!.Preload(nameof(ePoolUi.DroppedItem), 50);

    /// <inheritdoc cref="FxManager.Spawn"/>
    public static Transform? Spawn(ePoolUi ui, float removeTime = -1, eFXLayerLevel layerLevel = eFXLayerLevel.SHALLOW)
    {
        if (Inst is not { } manager || manager.Take(ui.ToString(), manager.trRootCanvas, removeTime, layerLevel) is not { } spawned) return null;
        spawned.Active = true;
        return spawned.Transform;
    }

    /// <summary>What is out stays out and is forgotten.</summary>
    public static void AllStop()
    {
        if (IsInstantiated) Inst.Forget();
    }
}
