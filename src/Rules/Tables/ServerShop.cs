using Brasswick.SpecData.Velmo;
using Brasswick.SpecData.Velmo.Generator;

/// <summary>A product: what it costs and what it gives.</summary>
[GeneratorSpecData]
public sealed class ServerShop : ISheetData
{
    [GeneratorId(nameof(Id), typeof(string))] public string Id = "";
    public string Category = "";
    /// <summary>Paid with real money.</summary>
    public bool IsCashCheckRequired;
    /// <summary>The product's id at the store; empty without a store price.</summary>
    [GeneratorIdToData(nameof(ProductId), typeof(ServerPriceTemplate))] public string ProductId = "";
    public string Name = "";
    public string InGameProductId = "";
    [GeneratorIdToData(nameof(Consumes), typeof(ServerShopConsume))] public string[] Consumes = [];
    [GeneratorIdToData(nameof(Rewards), typeof(ServerShopReward))] public string[] Rewards = [];

    public ServerPriceTemplate? ProductIdToData { get; internal set; }
    /// <summary>One entry for each of <see cref="Consumes"/>, none where the row is missing.</summary>
    public ServerShopConsume?[] ConsumesToData { get; internal set; } = [];
    /// <summary>One entry for each of <see cref="Rewards"/>, none where the row is missing.</summary>
    public ServerShopReward?[] RewardsToData { get; internal set; } = [];
}
