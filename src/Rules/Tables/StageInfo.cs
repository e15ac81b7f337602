using Brasswick.SpecData.Velmo.Generator;

/// <summary>The stages as the lobby and the fail popup show them.</summary>
[GeneratorSpecData]
public sealed class StageInfo : StageRow;
