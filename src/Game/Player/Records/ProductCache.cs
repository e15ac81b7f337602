using MessagePack;

namespace Vov;

/// <summary>What a store product was bought as. The store itself remembers the product alone.</summary>
[MessagePackObject]
public sealed class ProductCache
{
    [Key("productId")] public string? ProductId { get; set; }
    [Key("shopId")] public string? ShopId { get; set; }
}
