using MessagePack;

namespace Vov;

/// <summary>How often a product card has been bought.</summary>
[MessagePackObject]
public sealed class BuyCount
{
    [Key("shopId")] public int ShopId { get; set; }
    [Key("buyCount")] public int Count { get; set; }
}
