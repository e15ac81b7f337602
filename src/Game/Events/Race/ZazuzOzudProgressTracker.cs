using Vov;
using ZazuzOzud;

/// <summary>One who takes part in a race. Where he is follows from the time.</summary>
public abstract class ZazuzOzudProgressTracker
{
    /// <summary>Counted from 1.</summary>
    public required int Tier { get; init; }

    /// <summary>The player is 0, the opponents follow as the server has named them.</summary>
    public int Index { get; init; }

    public abstract RaceProfileInfo ProfileData { get; }

    public int MaxLevel => ZazuzOzudConstants.GetTierMaxLevelCount(Tier);

    public ZazuzOzudOwnerType OwnerType => Index == 0 ? ZazuzOzudOwnerType.Owner : ZazuzOzudOwnerType.AI;
}
