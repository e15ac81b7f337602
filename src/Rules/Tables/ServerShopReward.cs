/*
 * Pairs an item with the count that is paid out; ServerShop.Rewards and TVideoBonusAD.shop_id
 * refer to these rows by their Id.
 */
using Brasswick.SpecData.Velmo;
using Brasswick.SpecData.Velmo.Generator;

/// <summary>One reward line of a product.</summary>
[GeneratorSpecData]
public sealed class ServerShopReward : ISheetData
{
    [GeneratorId(nameof(Id), typeof(string))] public string Id = "";
    [GeneratorIdToData(nameof(ItemId), typeof(ServerItem))] public int ItemId;
    public int ItemCount;

    public ServerItem? ItemIdToData { get; internal set; }
}
