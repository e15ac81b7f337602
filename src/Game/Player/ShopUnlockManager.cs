/*
 * CheckAll walks the shop table and unlocks each product that is still locked and whose condition
 * the player's records meet. UnlockShopProduct does the unlocking and doesn't look at the
 * condition itself, so a direct call skips it.
 */
using Zanth.Pattern;

/// <summary>Unlocks the product cards whose condition has come true.</summary>
public sealed class ShopUnlockManager : Singleton<ShopUnlockManager>
{
    public void CheckAll()
    {
        foreach (var shop in Facade.Spec.TShopInfo.All)
            if (!PDManager.Data.Shop.IsUnlocked(shop.id) && IsEarned(shop)) UnlockShopProduct(shop.id);
    }

    public void UnlockShopProduct(int id)
    {
        // A product without a period type stays locked even when its condition is met.
        if (Facade.Spec.TShopInfo.Get(id) is not { period_type: not ePurchasePeriodType.NONE } shop) return;
        PDManager.Data.Shop.Unlock(id);
        // The time to buy runs from the moment at which the offer appears.
        if (shop.period_type == ePurchasePeriodType.TIME_DEAL)
            PDManager.Data.Periodic.AddData(id, ePeriodicKey.SHOP_TIME_DEAL, shop.time_deal_sec, autoRemove: true);
    }

    /// <summary>
    /// A STAGE_CLEAR value of 20 is met from ClearedStage 20 on. For the two purchase conditions
    /// the value selects whose purchases are counted, and one is enough.
    /// </summary>
    static bool IsEarned(TShopInfo shop) => shop.unlock_condition switch
    {
        ePurchaseUnlockType.STAGE_CLEAR => PDManager.Data.Stage.ClearedStage >= shop.unlock_condition_value,
        ePurchaseUnlockType.BUY_SHOP_DAY => PDManager.Data.Shop.GetInstantBuyCount(shop.unlock_condition_value) > 0,
        ePurchaseUnlockType.BUY_SHOP_TOTAL => PDManager.Data.Shop.GetPermanentBuyCount(shop.unlock_condition_value) > 0,
        _ => false,
    };
}
