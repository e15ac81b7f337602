/*
 * Packs what the race calculation needs into one value. Create refuses null references, raises a
 * negative time to 0 and looks up the tier's correction; At then copies the value for another
 * moment, so FastestTimeFinder can probe many times without a new lookup. The persona and the
 * records are shared by all copies.
 */
using Engine;

namespace ZazuzOzud;

/// <summary>Everything an opponent's position follows from.</summary>
public readonly record struct CalculationInput
{
    public ZazuzOzudPersonaData PersonaData { get; private init; }
    /// <summary>Seconds since the race started.</summary>
    public float ElapsedTime { get; private init; }
    /// <summary>
    /// The caller's own list, not a copy: records added to it later count in later calculations.
    /// </summary>
    public IReadOnlyList<PlayerLevelRecord> PlayerLevelRecords { get; private init; }
    public int CurrentTier { get; private init; }
    public int StartLevel { get; private init; }
    /// <summary>
    /// Read from the options once, in Create; copies made by At keep it even when the options
    /// change.
    /// </summary>
    public float TierCorrectionValue { get; private init; }
    public int? Identity { get; private init; }

    public static CalculationInput Create(
        ZazuzOzudPersonaData personaData, float elapsedTime, IReadOnlyList<PlayerLevelRecord> playerLevelRecords, int currentTier, int startLevel,
        int? identity = null)
    {
        ArgumentNullException.ThrowIfNull(personaData);
        ArgumentNullException.ThrowIfNull(playerLevelRecords);
        if (elapsedTime < 0) Log.Warning("ElapsedTime이 0보다 작습니다. 0으로 변경합니다.");
        return new CalculationInput
        {
            PersonaData = personaData,
            ElapsedTime = Math.Max(0, elapsedTime),
            PlayerLevelRecords = playerLevelRecords,
            CurrentTier = currentTier,
            StartLevel = startLevel,
            TierCorrectionValue = ZazuzOzudConstants.GetTierCorrectionValue(currentTier),
            Identity = identity,
        };
    }

    /// <summary>The race at another time.</summary>
    public CalculationInput At(float elapsedTime) => this with { ElapsedTime = elapsedTime, Identity = null };
}
