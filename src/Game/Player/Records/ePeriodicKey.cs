/// <summary>Groups of timed entries. The names are part of the stored data.</summary>
public enum ePeriodicKey
{
    NONE = 0,
    HEART_REGEN = 1,
    TIMEBOOST = 2,
    SHOP_TIME_DEAL = 3,
    /// <summary>What a player may do so many times a day.</summary>
    DUNNICK_CUSTOM = 4,
    END = 99,
}
