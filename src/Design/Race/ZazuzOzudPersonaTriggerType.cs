namespace ZazuzOzud;

/// <summary>What changes an opponent's speed; the numbers are those of <see cref="ePersonaTriggerType"/>.</summary>
public enum ZazuzOzudPersonaTriggerType
{
    None = 0,
    RaceStart = 1,
    WhenSlowerThanPlayer = 2,
    WhenPlayerProgressReached = 3,
    WhenAIProgressReached = 4,
    JitterInterval = 5,
}
