namespace Dunnick.Pool;

/// <summary>Effects of a stage that pools can keep for the next use.</summary>
public enum GameObjectPoolType
{
    InGamePropMerger,

    /// <summary>Stays empty: each gust of the fan is made anew.</summary>
    InGameWindBlower,

    InGameContinueCleaner,
    InGameContinueTimeBooster,
    InGameTimeObject,
}
