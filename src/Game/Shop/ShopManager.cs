using Engine;
using KR315.gRPC.Velmo;
using Zanth.Pattern;

namespace Vov;

/// <summary>Sells whatever the shop's rows offer.</summary>
public sealed class ShopManager : Singleton<ShopManager>
{
    /// <summary>What a product costs.</summary>
    public IReadOnlyList<(ServerItem Item, uint Count)> GetPrice(string shopId) =>
        [.. (Row(shopId)?.ConsumesToData ?? []).OfType<ServerShopConsume>().Select(line => (Item(line.ItemId), (uint)line.ItemCount))];

    /// <summary>What a product brings.</summary>
    public IReadOnlyList<(ServerItem Item, uint Count)> GetReward(string shopId) =>
        [.. (Row(shopId)?.RewardsToData ?? []).OfType<ServerShopReward>().Select(line => (Item(line.ItemId), (uint)line.ItemCount))];

    /// <summary>The player has all that a product costs.</summary>
    public bool CanPay(string shopId) => GetPrice(shopId).All(line => ItemSystem.GetAmount(line.Item) >= line.Count);

    /// <summary>Buys a product for items, for an advert or for nothing. A player whom the server refuses it is told why.</summary>
    public async Task<bool> PurchaseAsync(string shopId)
    {
        if (Row(shopId) is not { } product || !CanPay(shopId)) return false;
        var response = await GrpcManager.Instance.Shop.PurchaseAsync(product, "ShopPurchase", $"Shop_{shopId}");
        if (response.IsError)
        {
            PopupManager.ShowToast(GrpcManager.Instance.ResponseStatusCode.GetMessageKey(response.Status!.Code).Localize()).RunAlone();
            return false;
        }
        ItemSystem.CatchInventoryFlowResponse(response.InventoryFlow);
        PurchaseDone(shopId);
        return true;
    }

    /// <summary>Notes a purchase on its product card, if it has one.</summary>
    static void PurchaseDone(string shopId)
    {
        if (Facade.Spec.TShopInfo.GetByShopId(shopId) is not { } card) return;
        SoundManager.PlaySFX("sfx_coin_use");
        if (card.period_type != ePurchasePeriodType.NONE) PDManager.Data.Shop.AddBuyCount(card.id);
        PDManager.SaveImmediately();
        RedDotManager.Inst.AddRequest(eRedDotFlag.SHOP);
    }

    static ServerShop? Row(string shopId) => Facade.Spec.ServerShop.Get(shopId);
    static ServerItem Item(int id) => Facade.Spec.ServerItem.Get(id)!;
}
