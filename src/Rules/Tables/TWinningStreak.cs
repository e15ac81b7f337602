using Brasswick.SpecData.Velmo;
using Brasswick.SpecData.Velmo.Generator;

/// <summary>A special prop that a winning streak brings into the stage.</summary>
[GeneratorSpecData]
public sealed class TWinningStreak : ISheetData
{
    [GeneratorId(nameof(id), typeof(int))] public int id;
    /// <summary>The length of the streak.</summary>
    public int count;
    public eSpecialProp prop_type;
    public float prop_count;
}
