namespace ZazuzOzud;

/// <summary>How far a racer has come.</summary>
public readonly record struct CalculationResult(float Distance)
{
    public int Level => (int)MathF.Floor(Distance / ZazuzOzudConstants.DistancePerLevel);
}
