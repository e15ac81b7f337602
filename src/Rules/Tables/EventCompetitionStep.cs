using Brasswick.SpecData.Velmo;
using Brasswick.SpecData.Velmo.Generator;

/// <summary>How many players are left in the competition after a win.</summary>
[GeneratorSpecData]
public sealed class EventCompetitionStep : ISheetData
{
    [GeneratorId(nameof(Step), typeof(int))] public int Step;
    public int Min;
    public int Max;
}
