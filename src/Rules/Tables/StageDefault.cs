/*
 * Chains the stages through NextStageId; rows are keyed by Id, not by StageId.
 */
using Brasswick.SpecData.Velmo;
using Brasswick.SpecData.Velmo.Generator;

/// <summary>The order of the stages.</summary>
[GeneratorSpecData]
public sealed class StageDefault : ISheetData
{
    [GeneratorId(nameof(Id), typeof(int))] public int Id;
    public int StageId;
    public int NextStageId;
}
