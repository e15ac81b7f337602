namespace Dunnick.Pool;

/// <summary>The effects that a stage uses again and again.</summary>
public enum GameObjectPoolType
{
    InGamePropMerger,
    InGameWindBlower,
    InGameContinueCleaner,
    InGameContinueTimeBooster,
    InGameTimeObject,
}
