using Brasswick.SpecData.Velmo.Generator;

/// <summary>The stages as players of group A play them.</summary>
[GeneratorSpecData]
public sealed class StageInfo_A : StageRow;
