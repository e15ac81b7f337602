using Brasswick.SpecData.Velmo;
using Brasswick.SpecData.Velmo.Generator;

/// <summary>How often a persona is drawn in each tier of the race.</summary>
[GeneratorSpecData]
public sealed class EventZazuzOzudPersonaMatching : ISheetData
{
    [GeneratorId(nameof(id), typeof(int))] public int id;
    public ePersonaType persona_type;
    public int prop_stage1;
    public int prop_stage2;
    public int prop_stage3;
}
