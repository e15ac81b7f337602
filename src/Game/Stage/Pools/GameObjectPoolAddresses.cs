namespace Dunnick.Pool;

/// <summary>Where the templates of the pools are found.</summary>
public static class GameObjectPoolAddresses
{
    public static string GetAddress(GameObjectPoolType type) => type switch
    {
        GameObjectPoolType.InGamePropMerger => "VFX/Prefabs/Fx_Match.prefab",
        GameObjectPoolType.InGameWindBlower => "VFX/Prefabs/Fx_Windblower.prefab",
        GameObjectPoolType.InGameContinueCleaner => "VFX/Prefabs/gameover_slotclean.prefab",
        GameObjectPoolType.InGameContinueTimeBooster => "VFX/Prefabs/Fx_TimeContinue.prefab",
        GameObjectPoolType.InGameTimeObject => "VFX/Prefabs/FX_TimeReward_01.prefab",
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
    };
}
