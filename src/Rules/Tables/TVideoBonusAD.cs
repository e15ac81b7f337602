using Brasswick.SpecData.Velmo;
using Brasswick.SpecData.Velmo.Generator;

/// <summary>A step of the video bonus.</summary>
[GeneratorSpecData]
public sealed class TVideoBonusAD : ISheetData
{
    [GeneratorId(nameof(id), typeof(int))] public int id;
    /// <summary>Counts from 0.</summary>
    public int step;
    /// <summary>The id of the <see cref="ServerShopReward"/> row that the step pays.</summary>
    public string shop_id = "";
    /// <summary>Seconds to wait before this step.</summary>
    public int tim_sec;
}
