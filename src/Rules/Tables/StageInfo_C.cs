using Brasswick.SpecData.Velmo.Generator;

/// <summary>The stages as players of group C play them.</summary>
[GeneratorSpecData]
public sealed class StageInfo_C : StageRow;
