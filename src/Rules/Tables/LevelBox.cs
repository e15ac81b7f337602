using Brasswick.SpecData.Velmo;
using Brasswick.SpecData.Velmo.Generator;

/// <summary>One way to open a step of the level box: plainly or after an advert.</summary>
[GeneratorSpecData]
public sealed class LevelBox : ISheetData
{
    [GeneratorId(nameof(id), typeof(int))] public int id;
    public int box_step;
    public int next_step;
    public int need_asset_value;
    public bool is_ad;
    /// <summary>A product, in spite of the name.</summary>
    [GeneratorIdToData(nameof(ItemId), typeof(ServerShop))] public string ItemId = "";
    public int ItemCount;

    public ServerShop? ItemIdToData { get; internal set; }
}
