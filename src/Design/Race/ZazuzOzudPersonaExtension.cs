/*
 * Turns a persona row into the simulation's data, changing percentages to fractions and drawing
 * the entry delay from the seed. In a call written on a row, the row's own method of the same
 * signature takes precedence.
 */
namespace ZazuzOzud;

public static class ZazuzOzudPersonaExtension
{
    /// <summary>The opponent as the race simulation takes it; the seed decides how late it starts.</summary>
    public static ZazuzOzudPersonaData ConvertToPersonaData(this EventZazuzOzudPersona row, int tier, int seed)
    {
        // Only progress triggers hold a percentage, so 60 becomes 0.6; level gaps and seconds pass
        // unchanged.
        var isShare = row.trigger_type is ePersonaTriggerType.PLAYER_CLEAR_PER or ePersonaTriggerType.AI_CLEAR_PER;
        // The trigger is cast by number, so both enums must keep equal values.
        return new ZazuzOzudPersonaData
        {
            TotalLevelsForRace = ZazuzOzudConstants.GetTierMaxLevelCount(tier),
            BaseSpeed = row.base_speed,
            TriggerType = (ZazuzOzudPersonaTriggerType)row.trigger_type,
            EntryDelayMin = row.enter_delay_min,
            EntryDelayMax = row.enter_delay_max,
            TriggerVariableValue = isShare ? row.trigger_value / 100 : row.trigger_value,
            TriggerDuration = row.trigger_duration,
            SpeedChangeRate = row.speed_multiplier / 100,
        }.WithCalculatedEntryDelay(seed);
    }
}
