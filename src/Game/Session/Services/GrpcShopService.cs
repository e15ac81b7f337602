using System.Globalization;
using Brasswick.gRPC;
using Radu.Velmo.V1;

namespace KR315.gRPC.Velmo;

/// <summary>Buys products.</summary>
[GrpcService(typeof(ShopService.ShopServiceClient))]
public sealed class GrpcShopService : GrpcShopServiceCore
{
    /// <summary>Buys a product for items, for an advert or for nothing. A refusal of the server is the answer, too.</summary>
    public Task<ShopPurchaseResponse> PurchaseAsync(ServerShop serverShop, string at, string atDetail) =>
        PredictAndWait(new ShopPurchaseRequest { Id = serverShop.Id }, PurchaseAsync, changes =>
        {
            foreach (var cost in serverShop.ConsumesToData.OfType<ServerShopConsume>())
                changes.Take((eItem)cost.ItemId, (uint)cost.ItemCount, at, atDetail);
            foreach (var reward in serverShop.RewardsToData.OfType<ServerShopReward>())
                changes.Grant((eItem)reward.ItemId, (uint)reward.ItemCount, at, atDetail);
        });

    /// <summary>Brings a payment to the store before the server, which delivers the goods.</summary>
    public Task<ShopPurchaseWithIapResponse> PurchaseWithIapAsync(
        string shopId, string receipt, string orderId, double currencyPrice, string currencyCode) =>
        PurchaseWithIapAsync(new ShopPurchaseWithIapRequest
        {
            Id = shopId,
            Store = (uint)GrpcManager.CurrentStore,
            Receipt = receipt,
            OrderId = orderId,
            CurrencyPrice = currencyPrice.ToString(CultureInfo.InvariantCulture),
            CurrencyCode = currencyCode,
        });
}
