namespace ZazuzOzud;

/// <summary>How a simulated opponent races.</summary>
public sealed class ZazuzOzudPersonaData
{
    public float BaseSpeed;
    /// <summary>The opponent starts late by so many seconds, drawn between the two bounds.</summary>
    public float EntryDelay;
    public float EntryDelayMin;
    public float EntryDelayMax;
    public ZazuzOzudPersonaTriggerType TriggerType;
    /// <summary>A gap in levels, a share of the race, or seconds: that depends on the trigger.</summary>
    public float TriggerVariableValue;
    public float TriggerDuration;
    /// <summary>The change of speed while the trigger holds: 0.3 is 30 % faster, -0.5 half as fast.</summary>
    public float SpeedChangeRate;
    public int TotalLevelsForRace;

    /// <summary>Draws the late start; equal seeds draw the same.</summary>
    public ZazuzOzudPersonaData WithCalculatedEntryDelay(int seed)
    {
        EntryDelay = CalculateEntryDelayInternal(EntryDelayMin, EntryDelayMax, TriggerType, seed);
        return this;
    }

    public static float CalculateEntryDelayInternal(float entryDelayMin, float entryDelayMax, ZazuzOzudPersonaTriggerType triggerType, int seed) =>
        entryDelayMin + (entryDelayMax - entryDelayMin) * (float)new Random(seed ^ (int)triggerType << 16).NextDouble();

    /// <summary>A stock opponent of each kind.</summary>
    public static ZazuzOzudPersonaData CreateDefault(ZazuzOzudPersonaTriggerType triggerType, int totalLevelsForRace)
    {
        var (speed, value, duration, change) = triggerType switch
        {
            ZazuzOzudPersonaTriggerType.None => (1, 0, 0, 0),
            ZazuzOzudPersonaTriggerType.RaceStart => (0.8f, 0, 180, 0.3f),
            ZazuzOzudPersonaTriggerType.WhenSlowerThanPlayer => (0.9f, 1, 0, 0.3f),
            ZazuzOzudPersonaTriggerType.WhenPlayerProgressReached => (1.1f, 0.6f, 180, 0.3f),
            ZazuzOzudPersonaTriggerType.WhenAIProgressReached => (1.3f, 0.6f, 120, -0.5f),
            ZazuzOzudPersonaTriggerType.JitterInterval => (1, 600, 60, 0.1f),
            _ => throw new ArgumentException($"지원되지 않는 TriggerType: {(int)triggerType}"),
        };
        return new ZazuzOzudPersonaData
        {
            BaseSpeed = speed,
            EntryDelayMax = 5,
            TriggerType = triggerType,
            TriggerVariableValue = value,
            TriggerDuration = duration,
            SpeedChangeRate = change,
            TotalLevelsForRace = totalLevelsForRace,
        };
    }
}
