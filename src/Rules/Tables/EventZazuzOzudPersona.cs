using Brasswick.SpecData.Velmo;
using Brasswick.SpecData.Velmo.Generator;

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
}
