using ZazuzOzud;

/// <summary>Where a racer is at one moment.</summary>
/// <param name="ElapsedTime">Seconds since the race started.</param>
/// <param name="Rank">0 for the first; racers on the same level share a place.</param>
public readonly record struct ZazuzOzudSnapshot(float ElapsedTime, float Distance, ZazuzOzudProgressTracker Tracker, int Rank = 0)
{
    /// <summary>Whole levels; opponents drive on behind the finish.</summary>
    public int Level => new CalculationResult(Distance).Level;

    public int Index => Tracker.Index;
    public ZazuzOzudOwnerType OwnerType => Tracker.OwnerType;
}
