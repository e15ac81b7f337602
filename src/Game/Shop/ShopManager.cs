using Brasswick.Iap;
using Engine;
using KR315.gRPC.Velmo;
using Radu.Velmo.V1;
using Zanth.Pattern;

namespace Vov;

/// <summary>Knows what the shop's rows offer, who may buy it now, and sells it.</summary>
public sealed class ShopManager : Singleton<ShopManager>, IManager
{
    const string Source = "ShopPurchase", FreeCoins = "SHOP_COIN_FREE", FreeBadge = "SHOP_FREE";

    readonly Dictionary<string, IReadOnlyList<(ServerItem Item, uint Count)>> prices = [], rewards = [];

    public bool IsInitialized { get; private set; }

    /// <summary>The best offer of each group that has one, as of the last <see cref="UpdateRecommendGroup"/>.</summary>
    public IReadOnlyList<TShopInfo> SpecRecommendGroup { get; private set; } = [];

    /// <summary>The first of them that is sold for money. It alone is flagged: a flag on every page would say nothing.</summary>
    public TShopInfo? GoodPick => SpecRecommendGroup.FirstOrDefault(card => card.purchase_type == eShopPurchaseType.IAP);

    public bool Initialize()
    {
        ManagerController.Inst.Add(this);
        RedDotManager.Inst.AddCheck(eRedDotFlag.SHOP, FreeBadge, () => Facade.Spec.TShopInfo.GetByShopId(FreeCoins) is { } card && AblePurchase(card));
        return IsInitialized = true;
    }

    /// <summary>The next start may bring other tables.</summary>
    public void Dispose()
    {
        ManagerController.Inst.Remove(this);
        prices.Clear();
        rewards.Clear();
        SpecRecommendGroup = [];
        IsInitialized = false;
    }

    // ---- what there is ------------------------------------------------------------------------------------------------

    /// <summary>What a product costs. Nothing when it is free, paid with money or unknown.</summary>
    public IReadOnlyList<(ServerItem Item, uint Count)> GetPrice(string shopId) =>
        Lines(prices, shopId, product => product.ConsumesToData.OfType<ServerShopConsume>().Select(line => (line.ItemId, line.ItemCount)));

    /// <summary>What a product brings.</summary>
    public IReadOnlyList<(ServerItem Item, uint Count)> GetReward(string shopId) =>
        Lines(rewards, shopId, product => product.RewardsToData.OfType<ServerShopReward>().Select(line => (line.ItemId, line.ItemCount)));

    static IReadOnlyList<(ServerItem Item, uint Count)> Lines(
        Dictionary<string, IReadOnlyList<(ServerItem Item, uint Count)>> known, string shopId, Func<ServerShop, IEnumerable<(int Item, int Count)>> read)
    {
        if (known.TryGetValue(shopId, out var lines)) return lines;
        if (Facade.Spec.ServerShop.Get(shopId) is not { } product) return [];
        return known[shopId] = [.. read(product).Select(line => (Facade.Spec.ServerItem.Get(line.Item)!, (uint)line.Count))];
    }

    /// <summary>A card is on sale: not bought too often in its period, not too late, and not locked.</summary>
    public static bool AblePurchase(TShopInfo card)
    {
        var player = PDManager.Data;
        if (card.period_type != ePurchasePeriodType.NONE && player.Shop.GetInstantBuyCount(card.id) >= card.puchase_count) return false;
        if (card.period_type == ePurchasePeriodType.TIME_DEAL && !player.Periodic.Exists(card.id, ePeriodicKey.SHOP_TIME_DEAL)) return false;
        return card.unlock_condition == ePurchaseUnlockType.NONE || player.Shop.IsUnlocked(card.id);
    }

    public void UpdateRecommendGroup() => SpecRecommendGroup =
    [
        .. Facade.Spec.TShopInfo.All.GroupBy(card => card.recommend_groupId)
            .Select(group => group.OrderBy(card => card.recommend_priority).FirstOrDefault(AblePurchase)).OfType<TShopInfo>(),
    ];

    // ---- purchases ----------------------------------------------------------------------------------------------------

    /// <summary>The player has all that a product costs.</summary>
    public bool CanPay(string shopId) => GetPrice(shopId).All(line => ItemSystem.GetAmount(line.Item) >= line.Count);

    /// <summary>Buys a product for items, for an advert or for nothing. A player whom the server refuses it is told why.</summary>
    public async Task<bool> PurchaseAsync(string shopId)
    {
        if (Facade.Spec.ServerShop.Get(shopId) is not { } product || !CanPay(shopId)) return false;
        var response = await GrpcManager.Instance.Shop.PurchaseAsync(product, Source, DetailOf(shopId));
        if (response.IsError)
        {
            PopupManager.ShowToast(GrpcManager.Instance.ResponseStatusCode.GetMessageKey(response.Status!.Code).Localize()).RunAlone();
            return false;
        }
        ItemSystem.CatchInventoryFlowResponse(response.InventoryFlow);
        PurchaseDone(shopId);
        return true;
    }

    /// <summary>Has the server deliver what was paid at the store. A payment that it doesn't deliver now stays good.</summary>
    public async Task<Delivery> PurchaseWithIapAsync(string shopId, PurchaseResult payment)
    {
        var response = await GrpcManager.Instance.Shop.PurchaseWithIapAsync(
            shopId, payment.Receipt, payment.OrderId, (double)payment.LocalizedPrice, payment.CurrencyCode);
        if (response.Status?.Code == (uint)ShopErrorCode.ShopDuplicateOrderId)
        {
            // Delivered already, but the game has ended before it heard so.
            await GrpcManager.Instance.PlayerInventoryListAllAsync(true);
            PaidBenefits.Restore();
            if (!PDManager.Data.Shop.HasOpenPurchase(payment.ProductId)) return Delivery.NotedBefore;
        }
        else if (response.IsError) return Delivery.Missing;
        else
        {
            ItemSystem.CatchInventoryFlowResponse(response.InventoryFlow);
            foreach (var reward in response.InventoryFlow.Rewards)
                InventoryUtils.SendItemAppEventEarn((eItem)reward.ItemId, reward.ChangeCount, Source, DetailOf(shopId), isThere: true);
        }
        PDManager.Data.Shop.DeleteLastPurchaseId(payment.ProductId);
        PurchaseDone(shopId);
        return Delivery.Done;
    }

    static string DetailOf(string shopId) => $"Shop_{shopId}";

    /// <summary>Notes a purchase on its product card, if it has one.</summary>
    static void PurchaseDone(string shopId)
    {
        if (Facade.Spec.TShopInfo.GetByShopId(shopId) is not { } card) return;
        SoundManager.PlaySFX("sfx_coin_use");
        if (card.period_type != ePurchasePeriodType.NONE) PDManager.Data.Shop.AddBuyCount(card.id);
        PDManager.SaveImmediately();
        RedDotManager.Inst.AddRequest(eRedDotFlag.SHOP);
    }
}
