namespace Dunnick.HoleBattle;

enum eSpecialBoost
{
    CLOCK = 0,
    LIGHTNING = 1,
    SIZEUP = 2,
    MAGNET = 3,
    NAVIGATION = 4,
    STOPWATCH = 5,

    /// <summary>Makes toys small.</summary>
    SMALLIZE = 6,

    SPEEDUP = 7,
}
