using Brasswick.SpecData.Velmo;
using Brasswick.SpecData.Velmo.Generator;
using ZazuzOzud;

/// <summary>A simulated race opponent.</summary>
[GeneratorSpecData]
public sealed class EventZazuzOzudPersona : ISheetData
{
    [GeneratorId(nameof(id), typeof(int))] public int id;
    public ePersonaType persona_type;
    public float base_speed;
    public ePersonaTriggerType trigger_type;
    /// <summary>The trigger's operand; a percentage for the two triggers that look at progress.</summary>
    public float trigger_value;
    /// <summary>The change of speed in percent.</summary>
    public float speed_multiplier;
    public float trigger_duration;
    public int enter_delay_min;
    public int enter_delay_max;
    public int prop_stage1;
    public int prop_stage2;
    public int prop_stage3;

    /// <summary>The opponent as the race simulation takes it; the seed decides how late it starts.</summary>
    public ZazuzOzudPersonaData ConvertToPersonaData(int tier, int seed)
    {
        var isShare = trigger_type is ePersonaTriggerType.PLAYER_CLEAR_PER or ePersonaTriggerType.AI_CLEAR_PER;
        return new ZazuzOzudPersonaData
        {
            TotalLevelsForRace = ZazuzOzudConstants.GetTierMaxLevelCount(tier),
            BaseSpeed = base_speed,
            TriggerType = (ZazuzOzudPersonaTriggerType)trigger_type,
            EntryDelayMin = enter_delay_min,
            EntryDelayMax = enter_delay_max,
            TriggerVariableValue = isShare ? trigger_value / 100 : trigger_value,
            TriggerDuration = trigger_duration,
            SpeedChangeRate = speed_multiplier / 100,
        }.WithCalculatedEntryDelay(seed);
    }
}
