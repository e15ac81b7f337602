using Brasswick.SpecData.Velmo.Generator;

/// <summary>The stages as players of group B play them.</summary>
[GeneratorSpecData]
public sealed class StageInfo_B : StageRow;
