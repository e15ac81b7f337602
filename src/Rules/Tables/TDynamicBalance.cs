using Brasswick.SpecData.Velmo;
using Brasswick.SpecData.Velmo.Generator;

/// <summary>What becomes easier after repeated failures.</summary>
[GeneratorSpecData]
public sealed class TDynamicBalance : ISheetData
{
    [GeneratorId(nameof(id), typeof(int))] public int id;
    public eDynamicBalanceType type;
    /// <summary>The last stage at which the row holds; 0: every stage.</summary>
    public int apply_stage_max;
    /// <summary>The row holds from this many failures on.</summary>
    public int fail_count;
    public int value;
}
