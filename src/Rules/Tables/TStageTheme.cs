using Brasswick.SpecData.Velmo;
using Brasswick.SpecData.Velmo.Generator;

/// <summary>A pack: a run of stages with one theme.</summary>
[GeneratorSpecData]
public sealed class TStageTheme : ISheetData
{
    [GeneratorId(nameof(id), typeof(int))] public int id;
    public eLevelTheme theme;
    /// <summary>1: announced, not yet playable.</summary>
    public int coming_soon;
    public int stage_start;
    public int stage_end;
}
