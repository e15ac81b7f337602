using MessagePack;
using Zanth.Utils;

namespace Vov;

/// <summary>What the player has bought and may buy.</summary>
[MessagePackObject(AllowPrivate = true)]
public sealed partial class PlayerShop : IPlayerDataBase
{
    /// <summary>Store purchases that the server has not confirmed yet.</summary>
    [Key("_lastProductIdToShopIds")] List<ProductCache> OpenPurchases { get; set; } = [];
    /// <summary>Purchases of each card in its current period.</summary>
    [Key("_instantBuyCounts")] List<BuyCount> InstantBuyCounts { get; set; } = [];
    /// <summary>Purchases of each card, ever.</summary>
    [Key("_permanentBuyCounts")] List<BuyCount> PermanentBuyCounts { get; set; } = [];
    [Key("_unlockedShopIds")] List<int> UnlockedShopIds { get; set; } = [];
    /// <summary>Purchases with real money.</summary>
    [Key("_payCount")] public int PayCount { get; private set; }
    /// <summary>What they cost together, in cents.</summary>
    [Key("_totalPayPrice")] public float TotalPayPrice { get; private set; }

    // Both are written once more under these names, and never read.
    [Key("PayCount")] int PayCountCopy => PayCount;
    [Key("TotalPayPrice")] float TotalPayPriceCopy => TotalPayPrice;

    // ---- purchases on their way through the store -----------------------------------------------------------------------

    public void SetLastPurchaseIdToShopId(string productId, string shopId)
    {
        if (FindOpenPurchase(productId)?.ShopId == shopId) return;
        OpenPurchases.Add(new ProductCache { ProductId = productId, ShopId = shopId });
        SaveNow();
    }

    public bool HasOpenPurchase(string productId) => FindOpenPurchase(productId) != null;

    /// <summary>What a store product was bought as. Without a note the first product sold under that id is meant.</summary>
    public string? GetLastPurchaseIdToShopId(string productId) =>
        FindOpenPurchase(productId) is { ShopId: { Length: > 0 } shopId } ? shopId
        : Facade.Spec.ServerShop.All.FirstOrDefault(shop => shop.ProductId == productId)?.Id;

    public void DeleteLastPurchaseId(string productId)
    {
        if (FindOpenPurchase(productId) is not { } purchase) return;
        OpenPurchases.Remove(purchase);
        SaveNow();
    }

    ProductCache? FindOpenPurchase(string productId) => OpenPurchases.Find(purchase => purchase.ProductId == productId);

    // ---- how often ----------------------------------------------------------------------------------------------------

    public int GetInstantBuyCount(int shopId) => Find(InstantBuyCounts, shopId)?.Count ?? 0;

    public int GetPermanentBuyCount(int shopId) => Find(PermanentBuyCounts, shopId)?.Count ?? 0;

    /// <summary>Counts a purchase. It may unlock other cards.</summary>
    public void AddBuyCount(int shopId)
    {
        FindOrAdd(InstantBuyCounts, shopId).Count++;
        FindOrAdd(PermanentBuyCounts, shopId).Count++;
        ShopUnlockManager.Inst.CheckAll();
        SaveNow();
    }

    public void ResetInstantBuyCount(int shopId)
    {
        FindOrAdd(InstantBuyCounts, shopId).Count = 0;
        SaveNow();
    }

    public void ResetAllBuyCount()
    {
        InstantBuyCounts.Clear();
        PermanentBuyCounts.Clear();
        SaveNow();
    }

    static BuyCount? Find(List<BuyCount> counts, int shopId) => counts.Find(count => count.ShopId == shopId);

    static BuyCount FindOrAdd(List<BuyCount> counts, int shopId)
    {
        if (Find(counts, shopId) is { } known) return known;
        var made = new BuyCount { ShopId = shopId };
        counts.Add(made);
        return made;
    }

    // ---- locks --------------------------------------------------------------------------------------------------------

    public bool IsUnlocked(int shopId) => UnlockedShopIds.Contains(shopId);

    public void Unlock(int shopId)
    {
        if (UnlockedShopIds.AddUnique(shopId)) SaveNow();
    }

    /// <summary>Locks the cards of a kind again; cards that are no longer sold go, too. The caller saves.</summary>
    public void ResetUnlock(eShopUnlockType type) =>
        UnlockedShopIds.RemoveAll(shopId => Facade.Spec.TShopInfo.Get(shopId) is not { } shop || shop.unlock_type == type);

    // ---- real money ---------------------------------------------------------------------------------------------------

    public void AddTotalPurchasePrice(float priceDollar)
    {
        TotalPayPrice += (int)Math.Round(Math.Round((double)priceDollar, 2) * 100);
        Save();
    }

    public double GetTotalPurchasePrice() => Math.Round(TotalPayPrice / 100.0, 2);

    public void AddPurchaseCount()
    {
        zanth.Log("Add Purchase Count!");
        PayCount++;
        Save();
    }

    static void Save() => PDManager.RequestSave(eUserData.Shop);

    static void SaveNow()
    {
        Save();
        PDManager.SaveImmediately();
    }
}
